import { BaseService, serviceDecorator } from '@/request'

/** A record of another terminal, to which pictures are added here. */
interface Voucher {
  /** The scanned code's id. */
  qrCode: string
  stationCode: string
  voucherNo: string
}

export interface VoucherAttachment {
  objectKey: string
  receiptStatus: number
}

/** Files sent from another device by scanning a code. */
export default serviceDecorator(
  { namespace: 'UploadFuelrunApi', prefix: 'fuelrunapi', url: 'bc-finventory/fileUpload' },
  class extends BaseService {
    bindObsKey = this.post<Voucher & { obsKeys: string[] }>('/bindObsKey')
    listObsKey = this.post<Voucher, VoucherAttachment[] | undefined>('/listObsKey')
    /** Answers what the upload page is opened with, as JSON text. */
    getQrCodeParam = this.postForm<{ voucherNo?: string }, string>('/getQrCodeParam')
  },
)
