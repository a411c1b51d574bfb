import { BaseService, serviceDecorator } from '@/config/service'

/** Work tickets. */
export default serviceDecorator(
  { namespace: 'task', prefix: 'devicemgtapi', url: 'bc-device/task' },
  class extends BaseService {
    queryTicketOrder = this.post('/ticketOrder/queryTicketOrder')
    deleteTicketOrder = this.post('/ticketOrder/deleteTicketOrder')
    sendAppointTicket = this.post('/ticketOrder/sendAppointTicket')
    auditAppointTicket = this.post('/ticketOrder/auditAppointTicket')
    submitTicketOrder = this.post('/ticketOrder/submitTicketOrder')
    addTicketOrder = this.post('/ticketOrder/addTicketOrder')
    updateTicketOrder = this.post('/ticketOrder/updateTicketOrder')

    queryConfirmTicketOrder = this.post('/ticketConfirm/queryConfirmTicketOrder')
    applyTicketOrderBefore = this.post('/ticketConfirm/applyTicketOrderBefore')
    auditTicketOrderBefore = this.post('/ticketConfirm/auditTicketOrderBefore')
    submitTicketOrderIng = this.post('/ticketConfirm/submitTicketOrderIng')
    backConfirm = this.post('/ticketConfirm/backConfirm')
    checkConfirm = this.post('/ticketConfirm/checkConfirm')

    cancelConfirm = this.post('/ticketCancelClose/cancelConfirm')
    closeConfirm = this.post('/ticketCancelClose/closeConfirm')
    cancelApproval = this.post('/ticketCancelClose/cancelApproval')
    cancelReject = this.post('/ticketCancelClose/cancelReject')
    closeConfirmHeader = this.post('/ticketCancelClose/closeConfirmHeader')
    closeBackHeader = this.post('/ticketCancelClose/closeBackHeader')
    closeConfirmCheck = this.post('/ticketCancelClose/closeConfirmCheck')

    queryTicketCheck = this.post('/ticketCheck/queryTicketCheck')
    queryTicketDict = this.post('/ticketDict/queryTicketDict')
    queryTicketCheckComplement = this.post('/ticketCheckComplement/queryTicketCheckComplement')
    queryExpendContent = this.post('/ticketExpend/queryExpendContent')
    queryExpendTableContent = this.post('/ticketExpendTable/list')
    queryTicketRiskOrder = this.post('/ticketRiskOrder/queryTicketRiskOrder')
    queryTicketWorker = this.post('/ticketWorker/list')
    queryExpendInfoList = this.post('/ticketExpendInfo/list')
    queryRiskDict = this.post('/ticketRiskDict/queryRiskDict')
  },
)
