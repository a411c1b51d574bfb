import { computed, ref } from 'vue'
import type { LevelRightsDetail } from '@/service/membermgtapi/member'
import type { LabelRow } from '@/ui/patterns/label-rows.vue'
import { useLabels } from '@/ui/patterns/labels'
import type { Figure } from '@/utils/format'

interface Benefit {
  title: string
  blocks: { heading?: string; rows: LabelRow[] }[]
}

type Labels = Readonly<Record<string, string>>
const grants: Labels = { 11: '一次性投放', 12: '周期性派发' }
const periods: Labels = { 1: '每日', 2: '每周', 3: '每月' }
const limits: Labels = { 1: '不限量 ', 2: '单人' }
const limitDays: Labels = { 1: '不限', 2: '单日', 3: '单周', 4: '单月' }
const privileges: Labels = { 1: '内容展示', 2: '链接跳转' }

/** Rows whose labels and values stand in turn. */
const rowsOf = (...fields: [label: string, value?: Figure][]): LabelRow[] =>
  fields.map(([label, value]) => ({ label, value }))

/** The labels stand there even where there is nothing to show. */
const blocksOf = <Entry extends object>(
  entries: Entry[] | undefined,
  rows: (entry: Partial<Entry>) => LabelRow[],
) => (entries?.length ? entries : [{}]).map((entry) => ({ rows: rows(entry) }))

/** The benefits as the page shows them, each in one or more blocks. */
export function useBenefits(rule: () => LevelRightsDetail) {
  const { labelOf: channelName } = useLabels('SALES_ACQUISITION_CHANNEL')
  const unfolded = ref(false)

  /** Several channels are summed up by the first one until they are tapped. */
  function channelRows(channels?: Figure[]): LabelRow[] {
    const label = '限定渠道'
    const [first = '', ...others] = (channels ?? []).map(channelName)
    if (!others.length) return [{ label, value: first }]
    return [
      {
        label,
        value: `${first}...`,
        color: '#457AE6',
        icon: unfolded.value ? 'cl-icon-arrow-bottom' : 'cl-icon-arrow-right',
        onTap: () => (unfolded.value = !unfolded.value),
      },
      { label: '', value: [first, ...others].join('、'), color: 'info', when: unfolded.value },
    ]
  }

  function coupons({ rightsCouponList }: LevelRightsDetail): Benefit {
    const blocks = blocksOf(rightsCouponList, (coupon) =>
      rowsOf(
        ['券模板名称', coupon.couponName],
        ['派发类型', grants[String(coupon.rightsGrantType)]],
        ['派发数量', coupon.couponGrantNum],
      ),
    )
    return { title: '电子券权益', blocks }
  }

  function coins({ rightsPersPoints }: LevelRightsDetail): Benefit {
    const ofType = (type: number) =>
      rightsPersPoints?.find(({ poinsType }) => Number(poinsType) === type)
    const upgrade = ofType(11)
    const rows = rowsOf(
      ['长期规则Tamaro币系数', ofType(12)?.pointsMultiple],
      ['升级后一次性投放Tamaro币', upgrade && (upgrade.levelUpgradeGrantNum || '0')],
    )
    return { title: 'Tamaro币权益', blocks: [{ rows }] }
  }

  function discounts({ rightsDiscount: discount = {} }: LevelRightsDetail): Benefit {
    const basics = rowsOf(
      ['折扣权益规则名称', discount.rightsName],
      ['生效周期', periods[String(discount.effectPeriod)]],
      ['生效时间', `${discount.effectTimeStart ?? ''} - ${discount.effectTimeEnd ?? ''}`],
    )
    const categories = blocksOf(discount.discountRightsCategories, (category) =>
      rowsOf(
        ['商品品类编码', category.categoryCode],
        ['品类名称', category.categoryName],
        ['折扣系数', category.discountFactor],
        ['限量类型', limits[String(category.limitType)]],
        ['限量日期', limitDays[String(category.limitDate)]],
        ['限量值', category.limitNum],
      ),
    )
    return {
      title: '会员折扣权益',
      blocks: [
        { heading: '折扣规则基础信息', rows: [...basics, ...channelRows(discount.effectChannels)] },
        ...categories.map((block, place) =>
          place ? block : { ...block, heading: '折扣商品品类' },
        ),
      ],
    }
  }

  function points({ rightsBonusPoints }: LevelRightsDetail): Benefit {
    const bonus = rightsBonusPoints?.[0]
    const rows = rowsOf(
      ['长期规则积分系数', bonus?.pointsMultiple],
      ['升级后一次性投放积分', bonus && (bonus.levelUpgradeGrantNum || '0')],
    )
    return { title: '积分权益权益', blocks: [{ rows }] }
  }

  function others({ rightsOtherIdList }: LevelRightsDetail): Benefit {
    const blocks = blocksOf(rightsOtherIdList, (privilege) =>
      rowsOf(
        ['其他权益名称', privilege.rightsName],
        ['特权类型', privileges[String(privilege.rightsType)]],
        ['组织机构', privilege.orgName],
      ),
    )
    return { title: '其他权益', blocks }
  }

  return computed(() =>
    [coupons, coins, discounts, points, others].map((section) => section(rule())),
  )
}
