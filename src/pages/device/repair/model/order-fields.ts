import type { FormField } from '@/pages/device/model/form-fields'
import type { RepairOrder, RepairPlan, Budget } from '@/service/deviceapi/repair'
import { termsOf } from './orders'

const yesOrNo = 'PLEXO_DEVICE_NUMBERBOOLEAN'
const fundChannels = 'PLEXO_DEVICE_WXGZZJQD'

export const applicationFields: readonly FormField<keyof RepairOrder>[] = [
  { text: '维修单号', value: 'repairNumber' },
  { text: '项目名称', value: 'projectName', type: 'input', required: '项目名称不能为空' },
  {
    text: '紧急程度',
    value: 'degreeLevel',
    type: 'select',
    options: 'PLEXO_DEVICE_JWXJJCD',
    required: '紧急程度不能为空',
  },
  {
    text: '是否上传附件',
    value: 'isUpload',
    type: 'select',
    options: yesOrNo,
    required: '是否附件不能为空',
  },
  {
    text: '是否停业',
    value: 'isStop',
    type: 'select',
    options: yesOrNo,
    required: '是否停业不能为空',
  },
  {
    text: '联系电话',
    value: 'telNumber',
    type: 'input',
    rule: { pattern: /^\d{11}$/, message: '电话号码格式不正确' },
  },
  {
    text: '问题来源',
    value: 'proFrom',
    type: 'select',
    options: 'PLEXO_DEVICE_GZWTLY',
    required: '问题来源不能为空',
  },
  { text: '故障日期', value: 'failureDate', type: 'date', required: '故障日期不能为空' },
  {
    text: '要求完成时间',
    value: 'requestFinishTime',
    type: 'date',
    required: '要求完成时间不能为空',
  },
  { text: '申请单位', value: 'deptName' },
  { text: '申请时间', value: 'createTime' },
  { text: '所属分公司', value: 'branch', type: 'input' },
  { text: '单据来源', value: 'orderSource' },
  { text: '申请人', value: 'createByName' },
  { text: '问题描述', value: 'problemInfo', type: 'textarea', required: '问题描述不能为空' },
  {
    text: '整改需求',
    value: 'rectificationRequest',
    type: 'textarea',
    required: '整改要求不能为空',
  },
  {
    text: '应急监控措施',
    value: 'monitorMethod',
    type: 'textarea',
    required: '应急监控措施不能为空',
  },
  { text: '备注', value: 'remark', type: 'textarea' },
]

export const planFields: readonly FormField<keyof RepairPlan>[] = [
  { text: '计划编号', value: 'planCode' },
  { text: '库站名称', value: 'deptName' },
  { text: '资产性质', value: 'assetsNature', options: 'PLEXO_DEVICE_ZCLX' },
  { text: '计划类型', value: 'planType' },
  { text: '开始维修时间', value: 'startDate' },
  { text: '计划维修工期', value: 'planRepairTime' },
]

/** How the repair is organised, paid and classified. What is asked depends on what is chosen. */
export function supplementFields(order: RepairOrder): FormField<keyof RepairOrder>[] {
  const { byContractor, byNobody, hasFixedPrice, removesHazard } = termsOf(order)
  return [
    {
      text: '组织模式',
      value: 'organizationModel',
      type: 'select',
      options: 'PLEXO_DEVICE_ZZMS',
      required: '组织模式不能为空',
    },
    {
      text: '计费方式',
      value: 'calculationModel',
      options: 'PLEXO_DEVICE_JFFS',
      ...(byContractor && { type: 'select', required: '计费方式不能为空' }),
    },
    {
      text: byContractor ? '承包商' : '自建站',
      value: 'contractorName',
      ...(!byNobody && { type: 'popup', required: '自建站不能为空' }),
    },
    {
      text: '项目性质',
      value: 'projectNature',
      type: 'select',
      options: 'PLEXO_DEVICE_XMXZ',
      required: '项目性质不能为空',
    },
    {
      text: '整改方式',
      value: 'rectifyMethod',
      type: 'select',
      options: 'PLEXO_DEVICE_ZGFS',
      required: '整改方式不能为空',
    },
    {
      text: '资金渠道',
      value: 'fundChannel',
      type: 'select',
      options: fundChannels,
      required: '资金渠道不能为空',
    },
    {
      text: '单据类型',
      value: 'orderType',
      type: 'select',
      options: 'PLEXO_DEVICE_DJLX',
      required: '单据类型不能为空',
    },
    {
      text: '问题类别',
      value: 'issueType',
      type: 'select',
      options: 'PLEXO_DEVICE_WTLB',
      required: '问题类别不能为空',
    },
    {
      text: '预估维修总值',
      value: 'estimatedRepairMoney',
      ...(!hasFixedPrice && {
        type: 'input',
        inputType: 'cusnumber',
        required: '预估维修总值不能为空',
      }),
    },
    {
      text: '预估维修天数',
      value: 'estimatedRepairDay',
      type: 'input',
      inputType: 'number',
      required: '预估维修天数不能为空',
    },
    { text: '故障类型', value: 'faultMode', type: 'popup' },
    ...(removesHazard
      ? ([
          {
            text: '隐患等级',
            value: 'faultLevel',
            type: 'select',
            options: 'PLEXO_DEVICE_YHDJ',
            required: '隐患等级不能为空',
          },
        ] as const)
      : []),
  ]
}

export const budgetFields: readonly FormField<keyof Budget>[] = [
  { text: '维修预算总额', value: 'budgetTotal' },
  { text: '已占用预算总额', value: 'occupyBudgetTotal' },
  { text: '已使用预算总额', value: 'usedBudgetTotal' },
  { text: '预算年度', value: 'budgetYear' },
  { text: '预算类别', value: 'budgetType', options: fundChannels },
]
