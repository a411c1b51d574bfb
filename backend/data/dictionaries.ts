/** Each dictionary's items in order, "code name" separated by commas. */
export const dictionaries: Record<string, string> = {
  OPERATIONAL_NEWS_TYPE: '1 运营消息,2 风控消息,3 设备消息',
  COMMON_APPROVAL_STATUS: '10 待提交,20 待审批,30 审批中,35 已通过,40 已拒绝,50 已撤回',
  BASE_CENTER:
    'bc-employee 员工中心,bc-stationop 站级运营中心,bc-finventory 油品库存中心,bc-shrinkage 损耗中心,bc-device 设备中心',
}
