import Big from 'big.js'
import { ifAny } from '@/context'
import { service } from '@/service'
import type { ActivityProduct, Code, Price } from '@/service/marktmgtapi/activityapi'
import { isSame } from '@/utils/records'

/** Whole prices go without decimals, others with two. */
function formatPrice(price: Price): Price {
  if (!price) return price
  const exact = new Big(price)
  return exact.toFixed(exact.mod(1).eq(0) ? 0 : 2)
}

const isOf = (code: Code, { productNo }: ActivityProduct) => isSame(code, productNo)
const isKnown = (price: Price) => price !== undefined && price !== ''
const numbersOf = (products: ActivityProduct[]) => products.map(({ productNo }) => productNo)
const unnamed = (products: ActivityProduct[]) => products.filter(({ categoryNo }) => !categoryNo)

/** Completes fuel products with names and prices; the names may arrive later. */
export async function fillOilProductInfo(products: ActivityProduct[], orgCodes: Code[]) {
  for (const product of unnamed(products)) nameFuel(product).catch(() => {})
  const [first] = orgCodes
  if (!first) return
  const productNos = numbersOf(products)
  const [guide, costs] = await Promise.all([
    ifAny(
      service.commonPriceApi.getProvinceListData({
        current: 1,
        size: 1000,
        data: { orgCodeList: orgCodes, productNoList: productNos },
      }),
    ),
    ifAny(
      service.activity.getDirectDescent({
        provinceCode: provinceOf(first),
        productCodes: productNos,
      }),
    ),
  ])
  for (const product of products) {
    const known = guide.data?.rows?.find(({ productNo }) => isOf(productNo, product))
    product.price = formatPrice(known?.guidePricePerLiter)
    product.cost = formatPrice(costs.data?.[product.productNo])
  }
}

async function nameFuel(product: ActivityProduct) {
  const { data } = await service.commonoilApi.getFuelProductListData({
    current: 1,
    size: 1,
    data: { productNo: product.productNo },
  })
  product.productName = data?.rows?.[0]?.productName ?? product.productName
}

/** The head office counts as a province; other organisations lie below one, as in "S-51-0101". */
function provinceOf(orgCode: Code) {
  const parts = String(orgCode).split('-')
  if (parts.length > 1) return parts.slice(0, 2).join('-')
  return parts[0] === headOffice ? headOffice : ''
}

const headOffice = '1'

/** Completes shop goods with names, sale prices and the range of their purchase prices. */
export async function fillGoodsProductInfo(products: ActivityProduct[], orgCodes: Code[]) {
  await Promise.all([
    nameGoods(unnamed(products)),
    orgCodes.length && priceGoods(products, orgCodes),
  ])
}

async function nameGoods(products: ActivityProduct[]) {
  if (!products.length) return
  const { data } = await ifAny(
    service.commonGoodsApi.getProductListData({
      current: 1,
      size: 1000,
      data: { pluCodeList: numbersOf(products) },
    }),
  )
  for (const product of products) {
    const known = data?.rows?.find(({ pluCode }) => isOf(pluCode, product))
    product.productName = known?.pluName ?? product.productName
  }
}

async function priceGoods(products: ActivityProduct[], orgCodeList: Code[]) {
  const { msg } = await ifAny(service.activity.getOrgType({ orgCodeList }))
  if (!msg) return
  const [type, code] = msg.split('/')
  const orgCode = code || headOffice
  const pluCodeList = numbersOf(products)
  const [sales, purchases] = await Promise.all([
    ifAny(service.commonGoodsApi.getPluPrc({ orgCode, pluCodeList })),
    purchasePrices(orgCode, type || '10', pluCodeList),
  ])
  for (const product of products) {
    const sale = sales.data?.find(({ pluCode }) => isOf(pluCode, product))
    const purchase = purchases.find(({ pluCode }) => isOf(pluCode, product))
    const range = purchase ? [purchase.minPurPrice, purchase.maxPurPrice] : []
    product.price = formatPrice(sale?.salPrice)
    product.cost = range.filter(isKnown).map(formatPrice).join('~')
  }
}

/** The head office buys nothing. */
async function purchasePrices(orgCode: string, orgType: string, pluCodes: string[]) {
  if (orgCode === headOffice) return []
  const pluList = pluCodes.map((pluCode) => ({ pluCode }))
  const { data } = await ifAny(
    service.productCost.getOrgPluMinMaxPurPrice({ orgCode, orgType, pluList }),
  )
  return data ?? []
}
