import { settings } from '@/config/settings'

export interface Manual {
  /** Also the name of its file, without the ending. */
  title: string
  objectKey: string
}

const bucket = 'oss-tolqb-staff-pre'

/** Where a public file lies; every part of its key may hold any character. */
export const fileAddress = (objectKey: string) =>
  [settings.host, bucket, ...objectKey.split('/').map(encodeURIComponent)].join('/')

const filesIn = (folder: string, ending: string, titles: readonly string[]): Manual[] =>
  titles.map((title) => ({ title, objectKey: `${folder}/${title}.${ending}` }))

export const guides = [
  ...filesIn('perm/public/help/pdf', 'pdf', [
    '员工APP油站使用手册v2',
    '管理门户现场培训',
    'Tesso现场培训',
    'Zembra3.0系统必知必会',
  ]),
  ...filesIn('perm/public/pdf', 'pdf', [
    'Stelvane3.0操作手册',
    'Stelvane3.0常见问题处理',
    '加油机油品编号对照说明',
    '加油机油品编号修改指引',
    '银行终端支付超时处理指引',
  ]),
]

export const videos = filesIn('perm/public/video', 'mp4', [
  '如何开启摄像头与扫一扫权限',
  '账号密码错误与人脸识别失败处理方法',
  'QuellinApp-产品简介',
  'QuellinApp-工作台介绍',
  'QuellinApp-查询类功能介绍',
  'QuellinApp-申请与审批功能介绍',
  'Brisvale-升级及使用说明',
  '前庭终端签到的步骤',
  '前庭终端签退的步骤',
  '交接班的步骤',
  '交接班现金盘点的步骤',
  '交接班打印小票的步骤',
  '日结的步骤',
  '日结对账的步骤',
  '日结差异处理的步骤',
  '日结报表查询的步骤',
  '油品接卸的步骤',
  '手工卸油的步骤',
  '卸油单补录的步骤',
  '卸油差异确认的步骤',
  '罐存盘点的步骤',
  '液位仪离线时录入罐存的步骤',
  '离线销售的步骤',
  '离线交易上传的步骤',
  '离线交易核对的步骤',
  '现金收款的步骤',
  '扫码收款的步骤',
  '银行卡收款的步骤',
  '加油卡收款的步骤',
  '混合支付的步骤',
  '整单退款的步骤',
  '部分退款的步骤',
  '挂单与取单的步骤',
  '补打小票的步骤',
  '开具电子发票的步骤',
  '会员识别与积分的步骤',
  '优惠券核销的步骤',
  '便利店商品销售的步骤',
  '便利店商品退货的步骤',
  '商品条码补录的步骤',
  '油枪与油品绑定的步骤',
  '油枪锁定与解锁的步骤',
  '终端打印机设置的步骤',
  '终端扫码枪设置的步骤',
  '终端网络设置的步骤',
  '终端客显屏设置的步骤',
])
