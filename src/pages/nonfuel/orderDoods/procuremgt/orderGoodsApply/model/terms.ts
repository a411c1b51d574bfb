import { totalFixed, totalFixedTwo } from '@/pages/nonfuel/orderDoods/model/number-util'
import type { OrderTerms } from '@/service/nonfuel/orderDoods/cstoreop/orderGoodsApply'
import type { OrderLine } from './order'
import { clearQuantities } from './quantities'

const purchase = (terms: OrderTerms) => ({
  purType: terms.sourceOfGoods,
  disAttr: terms.disAttr,
  isPurRtn: terms.isPurRtn,
  packName: terms.packName,
  packetId: terms.packetId,
  packRate: terms.packRate,
  cntId: terms.purCntId,
  cntCode: terms.purCntCode,
  cntName: terms.purCntName,
  orderUnPurPrice: terms.purPrcExTaxPrice,
  prcPackName: terms.purPrcPackName,
  prcPacketId: terms.purPrcPacketId,
  taxCode: terms.purTaxesCode,
  purPrcMode: terms.purPrcMode,
  purPrcRate: terms.purPrcRate,
})

/** What the maker delivers is ordered under the agreement that buys it. */
const direct = (terms: OrderTerms) => ({
  disType: '3',
  ordCntId: terms.purCntId,
  ordCntCode: terms.purCntCode,
  ordCntName: terms.purCntName,
  ordInPrice: terms.purPrcInTaxPrice,
  ordExPrice: terms.purPrcExTaxPrice,
  ordTaxesCode: terms.purTaxesCode,
  supOrgId: terms.purSupplierOrgId,
  supOrgCode: terms.purSupplierOrgCode,
  supOrgName: terms.purSupplierOrgName,
  moq: terms.purMoq,
  moqRule: terms.purMoqRule,
  ordMaxOrdNum: terms.purMaxOrdNum,
  prcMode: terms.purPrcMode,
  prcRate: terms.purPrcRate,
})

const distributed = (terms: OrderTerms) => ({
  disType: terms.disAttr || '1',
  ordCntId: terms.disCntId,
  ordCntCode: terms.disCntCode,
  ordCntName: terms.disCntName,
  ordInPrice: terms.disPrcInTaxPrice,
  ordExPrice: terms.disPrcExTaxPrice,
  ordTaxesCode: terms.disTaxesCode,
  supOrgId: terms.disSupplierOrgId,
  supOrgCode: terms.disSupplierOrgCode,
  supOrgName: terms.disSupplierOrgName,
  supOrgType: terms.disSupplierOrgType,
  supOrgLevelCode: terms.disSupOrgLevelCode,
  moq: terms.disMoq,
  moqRule: terms.disMoqRule,
  ordMaxOrdNum: terms.disMaxOrdNum,
  prcMode: terms.disPrcMode,
  prcRate: terms.disPrcRate,
})

const collectivelyBought = (terms: OrderTerms) => ({
  collProcureCntId: terms.purCntId,
  collProcureCntCode: terms.purCntCode,
  collProcureCntName: terms.purCntName,
  collProcureMoq: terms.purMoq,
  collProcureMoqRule: terms.purMoqRule,
  collProcureMaxOrdNum: terms.purMaxOrdNum,
  collProcurePrcMode: terms.purPrcMode,
  collProcurePrcRate: terms.purPrcRate,
  collProcureTaxesCode: terms.purTaxesCode,
  collProcureInPrice: terms.purPrcInTaxPrice,
  collProcureExPrice: terms.purPrcExTaxPrice,
})

/** Starts a line again, from no quantity, under the terms of its goods. */
export function applyTerms(line: OrderLine, terms: OrderTerms, collective: boolean) {
  const { sourceOfGoods } = terms
  clearQuantities(line)
  Object.assign(
    line,
    purchase(terms),
    sourceOfGoods === 'C' ? direct(terms) : distributed(terms),
    collective && !'AC'.includes(sourceOfGoods) && collectivelyBought(terms),
    {
      packeRate: totalFixed(terms.packRate),
      prcPackRate: totalFixed(terms.purPrcPackRate),
      orderPurPrice: totalFixed(terms.purPrcInTaxPrice),
      salPrice: totalFixedTwo(terms.salPrice),
    },
  )
}
