/** Each dictionary's items in order, "code name" separated by commas. */
export const dictionaries: Record<string, string> = {
  OPERATIONAL_NEWS_TYPE: '1 运营消息,2 风控消息,3 设备消息',
  CASH_ADDITION_TYPE: '1 正常,2 补缴',
  CASH_DEPOSIT_PURPOSE: '1 零售,3 小额配送,8 充值',
  COMMON_APPROVAL_STATUS: '35 待审批,2 已通过,5 已拒绝',
  BASE_CENTER:
    'bc-employee 员工中心,bc-stationop 站级运营中心,bc-finventory 油品库存中心,bc-shrinkage 损耗中心,bc-device 设备中心',
}
