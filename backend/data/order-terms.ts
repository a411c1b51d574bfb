/*
 * Works out the purchase and delivery terms of goods, and from them the lines of orders and
 * returns. Both kinds of row start from termsOf, which derives agreements, suppliers and prices
 * from the goods' class code and inventory price, while costOf does the tax arithmetic. The source
 * of the goods then decides which side counts: goods with source C are settled straight with the
 * purchase supplier, the others through the delivery agreement. Amounts leave as strings with
 * fixed decimals.
 */
import type { Goods } from './store-goods'

/** Who delivers the goods of a shelf: the city's depot (A), the province's buyers (B), the maker (C). */
const sources: Record<string, 'A' | 'B' | 'C'> = {
  '01': 'A',
  '02': 'A',
  '03': 'B',
  '04': 'B',
  '05': 'C',
}

/**
 * Prices come in with tax, so the part without tax is found by dividing by 1.13, not by taking off
 * 13%.
 */
const taxRate = 0.13

/** What so many pieces cost at a price with tax. */
export function costOf(price: unknown, count: unknown) {
  // Rounding happens only on output, so the totals derive from the unrounded price. A price of
  // 11.3 and a count of 2 give 22.60 with tax, 20.00 without and 2.60 of tax. Input that is not
  // numeric comes out as "NaN" strings.
  const inPrice = Number(price)
  const inTotal = inPrice * Number(count)
  const exTotal = inTotal / (1 + taxRate)
  return {
    inPrice: inPrice.toFixed(4),
    exPrice: (inPrice / (1 + taxRate)).toFixed(4),
    inTotal: inTotal.toFixed(2),
    exTotal: exTotal.toFixed(2),
    taxTotal: (inTotal - exTotal).toFixed(2),
  }
}

/** The agreements and prices under which a store gets some goods. */
export function termsOf({ pluId, pluPacketId, clsCode, clsName, ...goods }: Goods) {
  // The first two digits of the class code choose the source, so "0502" gives C. A new class
  // prefix needs an entry in the table, because the assertion hides a missing one from the
  // compiler.
  const sourceOfGoods = sources[clsCode.slice(0, 2)]!
  const price = Number(goods.inInvPrice)
  // Delivery adds 3% to the purchase price, and disPrcRate below states the same factor, so the
  // two must change together. A price of 10 gives 10.0000 bought and 10.3000 delivered.
  const [bought, delivered] = [costOf(price, 1), costOf(price * 1.03, 1)]
  return {
    pluId,
    sourceOfGoods,
    disAttr: '1',
    isPurRtn: clsCode === '0502' ? '0' : '1',
    packName: '箱',
    packetId: `${pluId}2`,
    packRate: goods.caseRate,
    salPrice: goods.sugAmount,

    purCntId: `71${clsCode}`,
    purCntCode: `CG${clsCode}`,
    purCntName: `${clsName}采购协议`,
    purPrcInTaxPrice: bought.inPrice,
    purPrcExTaxPrice: bought.exPrice,
    purPrcPackName: goods.packName,
    purPrcPacketId: pluPacketId,
    purPrcPackRate: '1',
    purTaxesCode: goods.purTaxesCode,
    purPrcMode: '1',
    purPrcRate: '1.0000',
    purMoq: '1',
    purMoqRule: '1',
    purMaxOrdNum: '0',
    purSupplierOrgId: `81${clsCode}`,
    purSupplierOrgCode: `GYS${clsCode}`,
    purSupplierOrgName: `${clsName}供应商`,

    disCntId: `72${clsCode}`,
    disCntCode: `PS${clsCode}`,
    disCntName: `${clsName}配送协议`,
    disPrcInTaxPrice: delivered.inPrice,
    disPrcExTaxPrice: delivered.exPrice,
    disTaxesCode: goods.purTaxesCode,
    disPrcMode: '2',
    disPrcRate: '1.0300',
    disMoq: '1',
    disMoqRule: '1',
    disMaxOrdNum: '0',
    disSupplierOrgId: '510002',
    disSupplierOrgCode: 'S-51-01',
    disSupplierOrgName: '成都配送中心',
    disSupplierOrgType: '30',
    disSupOrgLevelCode: 'S-51-01',
  }
}

/** A line of an order for some goods, in whole packs. */
export function orderLine(goods: Goods, packs: number) {
  // Purchase amounts are filled in for every line. The order amounts repeat them for direct goods
  // and follow the delivery price otherwise. Tax code and minimum quantities are read from the
  // delivery terms in both cases, which works because termsOf gives both sides the same values.
  const terms = termsOf(goods)
  const direct = terms.sourceOfGoods === 'C'
  // Prices are per single unit, so packs are turned into units first: 3 packs at a rate of 12 make
  // 36.
  const count = packs * Number(terms.packRate)
  // The unit price goes in as the four-decimal string from termsOf, so the totals agree with the
  // price shown on the line.
  const bought = costOf(terms.purPrcInTaxPrice, count)
  const ordered = direct ? bought : costOf(terms.disPrcInTaxPrice, count)
  // The goods' unitAry sets how many decimals the quantity has.
  const orderNum = count.toFixed(goods.unitAry)
  const salTotal = (Number(terms.salPrice) * count).toFixed(2)
  return {
    pluId: goods.pluId,
    pluCode: goods.pluCode,
    pluName: goods.pluName,
    barCode: goods.barCode,
    specDesc: goods.specDesc,
    clsId: goods.clsId,
    clsCode: goods.clsCode,
    clsName: goods.clsName,
    unitAry: goods.unitAry,
    unitName: goods.packName,
    picUrl: goods.pictureInfo,
    isGift: '0',
    purType: terms.sourceOfGoods,
    disAttr: terms.disAttr,
    disType: direct ? '3' : terms.disAttr,
    isPurRtn: terms.isPurRtn,

    cntId: terms.purCntId,
    cntCode: terms.purCntCode,
    cntName: terms.purCntName,
    taxCode: terms.purTaxesCode,
    purPrcMode: terms.purPrcMode,
    purPrcRate: terms.purPrcRate,
    prcPackName: terms.purPrcPackName,
    prcPacketId: terms.purPrcPacketId,
    prcPackRate: terms.purPrcPackRate,
    orderPurPrice: bought.inPrice,
    orderUnPurPrice: bought.exPrice,
    orderInTotal: bought.inTotal,
    orderUnTotal: bought.exTotal,
    ordrTaxTotal: bought.taxTotal,

    ordCntId: direct ? terms.purCntId : terms.disCntId,
    ordCntCode: direct ? terms.purCntCode : terms.disCntCode,
    ordCntName: direct ? terms.purCntName : terms.disCntName,
    ordTaxesCode: terms.disTaxesCode,
    prcMode: direct ? terms.purPrcMode : terms.disPrcMode,
    prcRate: direct ? terms.purPrcRate : terms.disPrcRate,
    ordInPrice: ordered.inPrice,
    ordExPrice: ordered.exPrice,
    orderOrdInTotal: ordered.inTotal,
    orderOrdUnTotal: ordered.exTotal,
    orderOrdTaxTotal: ordered.taxTotal,
    moq: terms.disMoq,
    moqRule: terms.disMoqRule,
    ordMaxOrdNum: terms.disMaxOrdNum,

    packName: terms.packName,
    packetId: terms.packetId,
    packRate: terms.packRate,
    packetNum: packs,
    scatteredNum: '0',
    orderNum,
    salPrice: terms.salPrice,
    salTotal,
  }
}

/** What the row of some goods says about sending them back: who takes them, and what they are worth. */
export function returnTermsOf(goods: Goods) {
  // The purchase side is part of the answer for all goods; the delivery side is added only where
  // the goods came through it.
  const terms = termsOf(goods)
  const bought = {
    purType: terms.sourceOfGoods,
    purTaxesCode: terms.purTaxesCode,
    purCntId: terms.purCntId,
    purCntCode: terms.purCntCode,
    purCntName: terms.purCntName,
    purPriceType: terms.purPrcMode,
    purPrcRate: terms.purPrcRate,
    purRtnInPrice: terms.purPrcInTaxPrice,
    purRtnExPrice: terms.purPrcExTaxPrice,
  }
  // Goods with source C go back to the purchase supplier, and the row has no delivery fields at
  // all.
  if (terms.sourceOfGoods === 'C')
    return {
      ...bought,
      supOrgId: terms.purSupplierOrgId,
      supOrgCode: terms.purSupplierOrgCode,
      supOrgName: terms.purSupplierOrgName,
    }
  // Other goods go back to the organisation that delivered them, at the delivery price with its 3%
  // included.
  return {
    ...bought,
    disType: terms.disAttr,
    disTaxesCode: terms.disTaxesCode,
    disCntId: terms.disCntId,
    disCntCode: terms.disCntCode,
    disCntName: terms.disCntName,
    disPriceType: terms.disPrcMode,
    disPrcRate: terms.disPrcRate,
    disRtnInPrice: terms.disPrcInTaxPrice,
    disRtnExPrice: terms.disPrcExTaxPrice,
    supOrgId: terms.disSupplierOrgId,
    supOrgCode: terms.disSupplierOrgCode,
    supOrgName: terms.disSupplierOrgName,
  }
}
