/*
 * Writes the terms under which a store gets some goods into an order line. The purchase fields are
 * copied for every source; the source then decides whether the ordering fields come from the
 * purchase agreement or from the distribution agreement. The line is changed in place and its
 * quantities start again, so a caller that wants to keep a quantity has to read it first and
 * reckon the amounts afterwards.
 */
import { copyMappedFields } from '@/pages/nonfuel/orderDoods/components/bill'
import { numberUtil } from '@/pages/nonfuel/orderDoods/components/number-util'
import type { OrderLine } from './order'
import { clearQuantities } from './quantities'

type Figure = number | string

/**
 * The agreements, packing and prices under which a store gets some goods. The mappings below name
 * the fields that aren't listed.
 */
export interface OrderTermsRow {
  pluId: string
  /** "A" the city, "B" the province, "C" the maker. */
  sourceOfGoods: string
  disAttr?: string
  packetId?: string
  packName?: string
  packRate?: Figure
  purPrcInTaxPrice?: Figure
  purPrcExTaxPrice?: Figure
  disPrcInTaxPrice?: Figure
  disPrcExTaxPrice?: Figure
}

const purchase = [
  'purType=sourceOfGoods,disAttr,isPurRtn,packName,packetId,packRate,salPrice',
  'cntId=purCntId,cntCode=purCntCode,cntName=purCntName',
  'orderPurPrice=purPrcInTaxPrice,orderUnPurPrice=purPrcExTaxPrice',
  'prcPackName=purPrcPackName,prcPacketId=purPrcPacketId,prcPackRate=purPrcPackRate',
  'taxCode=purTaxesCode,purPrcMode,purPrcRate',
].join()

/** What the maker delivers is ordered under the agreement that buys it. */
const direct = [
  'ordCntId=purCntId,ordCntCode=purCntCode,ordCntName=purCntName',
  'ordInPrice=purPrcInTaxPrice,ordExPrice=purPrcExTaxPrice,ordTaxesCode=purTaxesCode',
  'supOrgId=purSupplierOrgId,supOrgCode=purSupplierOrgCode,supOrgName=purSupplierOrgName',
  'moq=purMoq,moqRule=purMoqRule,ordMaxOrdNum=purMaxOrdNum',
  'prcMode=purPrcMode,prcRate=purPrcRate',
].join()

const distributed = [
  'ordCntId=disCntId,ordCntCode=disCntCode,ordCntName=disCntName',
  'ordInPrice=disPrcInTaxPrice,ordExPrice=disPrcExTaxPrice,ordTaxesCode=disTaxesCode',
  'supOrgId=disSupplierOrgId,supOrgCode=disSupplierOrgCode,supOrgName=disSupplierOrgName',
  'supOrgType=disSupplierOrgType,supOrgLevelCode=disSupOrgLevelCode',
  'moq=disMoq,moqRule=disMoqRule,ordMaxOrdNum=disMaxOrdNum',
  'prcMode=disPrcMode,prcRate=disPrcRate',
].join()

/**
 * These read the same purchase fields as `direct` but have targets of their own, so the limits and
 * prices of the distribution agreement stay beside them.
 */
const collectivelyBought = [
  'collProcureCntId=purCntId,collProcureCntCode=purCntCode,collProcureCntName=purCntName',
  'collProcureMoq=purMoq,collProcureMoqRule=purMoqRule,collProcureMaxOrdNum=purMaxOrdNum',
  'collProcurePrcMode=purPrcMode,collProcurePrcRate=purPrcRate,collProcureTaxesCode=purTaxesCode',
  'collProcureInPrice=purPrcInTaxPrice,collProcureExPrice=purPrcExTaxPrice',
].join()

/** Starts a line again, from no quantity, under the terms of its goods. */
export function applyTerms(line: OrderLine, terms: OrderTermsRow, collective: boolean) {
  // Quantities counted in the old packing would mean something else under the new pack rate.
  clearQuantities(line)
  copyMappedFields(line, terms, purchase)
  // For the maker's goods `disAttr` doesn't affect the kind of delivery: it is "3" whatever the
  // terms say.
  if (terms.sourceOfGoods === 'C') {
    copyMappedFields(line, terms, direct)
    line.disType = '3'
  } else {
    copyMappedFields(line, terms, distributed)
    // In a collective order, goods with source "B" and `disAttr` "4" get both mappings and end
    // with `disType` "4". Source "A" gets the distribution terms alone, and an empty `disAttr`
    // becomes "1".
    if (collective && terms.sourceOfGoods !== 'A') copyMappedFields(line, terms, collectivelyBought)
    line.disType = terms.disAttr || '1'
  }
  const { totalFixed, totalFixedTwo } = numberUtil
  // Comes after the mappings, because it formats prices that they have just put into the line.
  Object.assign(line, {
    packeRate: totalFixed(terms.packRate),
    prcPackRate: totalFixed(line.prcPackRate),
    orderPurPrice: totalFixed(line.orderPurPrice),
    salPrice: totalFixedTwo(line.salPrice),
  })
}
