import { service } from '@/service'

const { dryopapi } = service

/** The plans about which stores are warned, by the folder of their pages. */
export const planWarnings = {
  purchasingPlan: {
    page: dryopapi.purchasePlan,
    detail: dryopapi.purchasePlanPlanDetail,
    submit: dryopapi.purchasePlanPlanSubmit,
    askPermission: false,
  },
  salesWarning: {
    page: dryopapi.salesPlanPage,
    detail: dryopapi.salesPlanDetail,
    submit: dryopapi.salesPlanSubmit,
    askPermission: true,
  },
}

export type WarnedPlan = keyof typeof planWarnings

export const planWarningPage = (plan: WarnedPlan, page: 'index' | 'detail') =>
  `/pages/nonfuel/supervisoryManagement/${plan}/${page}`
