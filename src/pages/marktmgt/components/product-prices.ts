import Big from 'big.js'
import { service } from '@/service'
import type { Code } from './activities'

type Price = Code | null | undefined

/** A product of an activity, whose record may know no more than its number. */
export interface ActivityProduct {
  productNo: string
  productName?: string
  /** Products that have one have their name too. */
  categoryNo?: string
  price?: Price
  cost?: Price
}

interface Rows<Row> {
  rows?: Row[]
}

/** Whole prices go without decimals, others with two. */
export function formatPrice(price: Price): Price {
  if (!price) return price
  const exact = new Big(price)
  return exact.toFixed(exact.mod(1).eq(0) ? 0 : 2)
}

const isOf = (code: Code, { productNo }: ActivityProduct) => String(code) === String(productNo)
const isKnown = (price: Price) => price != null && price !== ''
const numbersOf = (products: ActivityProduct[]) => products.map(({ productNo }) => productNo)
const unnamed = (products: ActivityProduct[]) => products.filter(({ categoryNo }) => !categoryNo)

/** Completes fuel products with names and prices; the names may arrive later. */
export async function fillOilProductInfo(products: ActivityProduct[], orgCodes: string[]) {
  for (const product of unnamed(products)) nameFuel(product).catch(() => {})
  const [first] = orgCodes
  if (!first) return
  const productNos = numbersOf(products)
  const [guide, costs] = await Promise.all([
    service.commonPriceApi.getProvinceListData<Rows<{
      productNo: Code
      guidePricePerLiter: Price
    }> | null>({
      current: 1,
      size: 1000,
      data: { orgCodeList: orgCodes, productNoList: productNos },
    }),
    service.activity.getDirectDescent<Record<string, Price> | null>({
      provinceCode: provinceOf(first),
      productCodes: productNos,
    }),
  ])
  for (const product of products) {
    const known = guide.data?.rows?.find(({ productNo }) => isOf(productNo, product))
    product.price = formatPrice(known?.guidePricePerLiter)
    product.cost = formatPrice(costs.data?.[product.productNo])
  }
}

async function nameFuel(product: ActivityProduct) {
  const { data } = await service.commonoilApi.getFuelProductListData<Rows<{
    productName: string
  }> | null>({ current: 1, size: 1, data: { productNo: product.productNo } })
  product.productName = data?.rows?.[0]?.productName ?? product.productName
}

/** The head office counts as a province; other organisations lie below one, as in "S-51-0101". */
function provinceOf(orgCode: string) {
  const parts = orgCode.split('-')
  if (parts.length > 1) return parts.slice(0, 2).join('-')
  return orgCode === headOffice ? headOffice : ''
}

const headOffice = '1'

/** Completes shop goods with names, sale prices and the range of their purchase prices. */
export async function fillGoodsProductInfo(products: ActivityProduct[], orgCodes: string[]) {
  await Promise.all([
    nameGoods(unnamed(products)),
    orgCodes.length && priceGoods(products, orgCodes),
  ])
}

async function nameGoods(products: ActivityProduct[]) {
  if (!products.length) return
  const { data } = await service.commonGoodsApi.getProductListData<Rows<{
    pluCode: Code
    pluName: string
  }> | null>({ current: 1, size: 1000, data: { pluCodeList: numbersOf(products) } })
  for (const product of products) {
    const known = data?.rows?.find(({ pluCode }) => isOf(pluCode, product))
    product.productName = known?.pluName ?? product.productName
  }
}

async function priceGoods(products: ActivityProduct[], orgCodeList: string[]) {
  const { msg } = await service.activity.getOrgType({ orgCodeList })
  if (!msg) return
  const [type, code] = msg.split('/')
  const orgCode = code || headOffice
  const pluCodeList = numbersOf(products)
  const [sales, purchases] = await Promise.all([
    service.commonGoodsApi.getPluPrc<{ pluCode: Code; salPrice: Price }[] | null>({
      orgCode,
      pluCodeList,
    }),
    // The head office buys nothing.
    orgCode !== headOffice &&
      service.productCost.getOrgPluMinMaxPurPrice<
        { pluCode: Code; minPurPrice: Price; maxPurPrice: Price }[] | null
      >({
        orgCode,
        orgType: type || '10',
        pluList: pluCodeList.map((pluCode) => ({ pluCode })),
      }),
  ])
  for (const product of products) {
    const sale = sales.data?.find(({ pluCode }) => isOf(pluCode, product))
    const purchase = purchases && purchases.data?.find(({ pluCode }) => isOf(pluCode, product))
    const range = purchase ? [purchase.minPurPrice, purchase.maxPurPrice] : []
    product.price = formatPrice(sale?.salPrice)
    product.cost = range.filter(isKnown).map(formatPrice).join('~')
  }
}
