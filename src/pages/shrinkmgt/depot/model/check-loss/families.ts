/*
 * Describes the daily and the monthly check of losses under the same keys: filter fields, the
 * period they stand for, a row's title, the calls that list and save, and the page for the reason.
 * Code that holds one of the two keys can thus treat both alike. The handover beside them carries
 * a loss's id to another page, with the query that found it but without isConfirm.
 */
import { defineHandover } from '@/context'
import type { FilterItem, FilterValues } from '@/pages/shrinkmgt/components/filter-bar.vue'
import { service } from '@/service'
import type { CheckLossQuery, CheckLossRow } from '@/service/shrinkmgtapi/dailyMonthlyLoss'
import { words } from '@/utils/format'

const { dailyMonthlyLoss } = service

/** The loss whose reason is asked for, and the query that has found it. */
export const explainedLoss = defineHandover<
  Pick<CheckLossRow, 'id'> & { query: Omit<CheckLossQuery, 'isConfirm'> }
>('loss')

const term: FilterItem = { type: 'term', title: '油库' }
const gas: FilterItem = { type: 'gas', title: '油品' }

/** Where stock-takes of a day and of a month differ. */
export const lossFamilies = {
  daily: {
    byMonth: false,
    filters: [
      term,
      { type: 'date', title: '记账开始日期' },
      { type: 'endDate', title: '记账结束日期' },
      gas,
    ] as FilterItem[],
    // The two dates of the filter bar bound the period unchanged, unlike in the monthly family,
    // which has one field for both ends.
    period: ({ date, endDate }: FilterValues) => ({
      startTimeHorizon: date,
      endTimeHorizon: endDate,
    }),
    title: ({ businessDate }: CheckLossRow) => words`记账日期 ${businessDate}`,
    accumulated: 'overLossAmount',
    list: dailyMonthlyLoss.lotbselosslargereasonList,
    save: dailyMonthlyLoss.savelargereasonExceptionConfirm,
    reasonPage: '/pages/shrinkmgt/depot/dailyCheckLoss/reasonSubmit',
  },
  monthly: {
    byMonth: true,
    filters: [term, { type: 'date', title: '盘点月份' }, gas] as FilterItem[],
    period: ({ date }: FilterValues) => {
      // The first seven characters of a date written year first are its year and month, so the day
      // has no influence. Start and end get the same text, and the period is that one month.
      const month = date.slice(0, 7)
      return { startTimeHorizon: month, endTimeHorizon: month }
    },
    title: ({ businessMonth }: CheckLossRow) => words`盘点年月 ${businessMonth}`,
    accumulated: 'approvalLossAmount',
    list: dailyMonthlyLoss.lotbselossmonthreasonList,
    save: dailyMonthlyLoss.savemonthreasonExceptionConfirm,
    reasonPage: '/pages/shrinkmgt/depot/monthlyCheckLoss/reasonSubmit',
  },
} as const
/**
 * Follows the keys above, so a family added there is accepted here at once.
 */
export type LossFamily = keyof typeof lossFamilies
