import { ifAny } from '@/context'
import { service } from '@/service'
import type { NewPrices, PricedGoods, PriceTerms } from '@/service/fuelsalesapi/addChangePrice'
import { useStore } from '@/store'
import { formatDate } from '@/utils/format'
import { isSame } from '@/utils/records'
import type { Figure } from '../components/goods-figures.vue'
import { priceText } from './statuses'

type Price = number | string

/** A product with its new prices as they are typed. */
export interface Goods extends PricedGoods {
  newListedPrice: string
  newSelfServicePrice: string
}

/** The first step's entries, as they arrive in the second one's address. */
type ChangeQuery = Partial<Record<string, string>>

interface PriceRules {
  load: (query: ChangeQuery) => Promise<PricedGoods[]>
  prices: { field: 'newListedPrice' | 'newSelfServicePrice'; name: string }[]
  bounds: (goods: Goods) => [Price | undefined, Price | undefined]
  outside: string
  figures: (goods: Goods) => Figure[]
  notes: (goods: Goods) => string[]
  /** Said when the last product is to be removed, where one has to stay. */
  lastStays?: string
  /** What is sent of a product, and of the application, beside what both kinds send. */
  goodsFields: (goods: Goods) => Partial<NewPrices>
  applicationFields: (query: ChangeQuery) => Partial<PriceTerms>
}

const amount = (price?: Price) => priceText(price, '— —')

const oil: PriceRules = {
  async load({ id }) {
    const { data } = await service.AddChangePrice.getDetailById({ id: id! })
    return (data?.detailList ?? []).filter(
      ({ guidePriceProductStatusName }) => guidePriceProductStatusName === '生效中',
    )
  },
  prices: [
    { field: 'newListedPrice', name: '新挂牌价' },
    { field: 'newSelfServicePrice', name: '新自助价' },
  ],
  bounds: ({ guidePriceMin, guidePriceMax }) => [guidePriceMin, guidePriceMax],
  outside: '价格超出指导价范围，请重新输入',
  figures: (goods) => [
    { label: '指导价上限(元/升)', value: amount(goods.guidePriceMax) },
    { label: '指导价下限(元/升)', value: amount(goods.guidePriceMin) },
    { label: '现行挂牌价(元/升)', value: amount(goods.guidePricePerLiter) },
    { label: '现行自助价(元/升)', value: amount(goods.guidePriceOfSelfService) },
  ],
  notes: () => [],
  goodsFields: (goods) => ({
    guidePriceMax: goods.guidePriceMax,
    guidePriceMin: goods.guidePriceMin,
    newSelfServicePrice: goods.newSelfServicePrice,
    oldListedPrice: goods.oldListedPrice ?? '',
    oldSelfServicePrice: goods.oldSelfServicePrice ?? '',
  }),
  applicationFields: ({ guidePriceNo }) => ({ guidePriceNo }),
}

const gas: PriceRules = {
  async load() {
    const { orgCode, orgType } = useStore().user.info
    const { data } = await service.AddChangePriceFuelopapi.getNormalByParams({
      orgCode,
      effectDate: formatDate(new Date()),
      orgType,
      category: '4',
    })
    if (!data?.length) return []
    const { data: prices } = await ifAny(
      service.AddChangePrice.listNewestListPrice({
        productNoList: data.map(({ productNo }) => productNo),
        stationCode: orgCode,
      }),
    )
    return data.map((goods) => ({
      ...goods,
      ...prices?.filter(({ productNo }) => isSame(productNo, goods.productNo)).at(-1),
    }))
  },
  prices: [{ field: 'newListedPrice', name: '新挂牌价' }],
  bounds: () => [2, 15],
  outside: '价格超出范围，请输入范围在2-15之间的数值',
  figures: () => [],
  notes: ({ unitName, listedPrice }) => [
    `（销售单位：${unitName ?? ''}）`,
    `原挂牌价：${listedPrice ?? '--,--'}（元/升）`,
  ],
  lastStays: '变价信息商品不能为空',
  goodsFields: ({ unitCode, unitName }) => ({
    newSelfServicePrice: '',
    newSelfServicePriceValue: '',
    unitCode,
    unitName,
  }),
  applicationFields: ({ imageList }) => ({
    orgList: useStore().user.info.orgCode,
    skipGuidPriceCheck: true,
    // Every application has one entry; this one stands for no photo.
    attachmentList: [imageList || 'undefined'],
  }),
}

export const priceRules = { oil, gas }

/** What is wrong with a typed price. */
export function priceProblem(price: string, goods: Goods, { bounds, outside }: PriceRules) {
  if (!price) return '价格不能为空'
  const [least, most] = bounds(goods).map(Number)
  return Number(price) < least! || Number(price) > most! ? outside : undefined
}
