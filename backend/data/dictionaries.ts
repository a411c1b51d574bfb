/** Each dictionary's items in order, "code name" separated by commas. */
export const dictionaries: Record<string, string> = {
  OPERATIONAL_NEWS_TYPE: '1 运营消息,2 风控消息,3 设备消息',
  CASH_ADDITION_TYPE: '1 正常,2 补缴',
  CASH_DEPOSIT_PURPOSE: '1 零售,3 小额配送,8 充值',
  COMMON_APPROVAL_STATUS: '35 待审批,2 已通过,5 已拒绝',
  BASE_CENTER:
    'bc-employee 员工中心,bc-stationop 站级运营中心,bc-finventory 油品库存中心,bc-shrinkage 损耗中心,bc-device 设备中心',
  NF_ORG_TYPE: '20 省公司,30 地市公司,60 油库,80 加油站',
  NF_PRODUCT_WAREHOUSE_TYPE: '1 便利店仓,2 退货仓',
  NF_REC_TYPE: '1 配送收货,2 直送收货',
  NF_CHK_PLN_TYPE: '0 周期盘点,1 临时盘点',
  NF_CHK_STATUS: '0 未启动,1 已启动,2 已汇总,3 复盘中,4 记账中,5 已记账,6 已作废,7 记账失败',
  NF_ACC_STK_FLOW_BIZ_TYPE: '31301 调拨申请,31539 报损申请,20402 门店退货申请',
}
