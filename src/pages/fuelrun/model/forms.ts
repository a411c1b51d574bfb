import Big from 'big.js'
import type { Code } from '@/service/generalmgtapi/fuelApplication'
import type { Tank } from '@/service/generalmgtapi/fuelTank'
import { fillTypes } from './tanks'

/** Where the fuel is taken from or brought to: a tank, or a product whichever tanks hold it. */
export interface Source {
  value: Code
  label: Code
  fuelNo: Code
  fuelName: string
  categoryCode: Code
  tankCapacity: number
}

interface SourceField {
  field: 'tankNo' | 'fromTankNo' | 'fuelNo'
  label: string
  /** Of the picker, where it doesn't say the label. */
  title?: string
  missing: string
  /** Refuses more than fits in; without it anything goes. */
  tooMuch?: string
}

export interface FormKind {
  name: string
  /** Types to choose from; a single one is fixed. */
  types: string[]
  /** What the offered tanks hold; any if absent. */
  fillType?: number
  /** Asks for the tanks of the fill type that are in use alone. */
  inUse?: boolean
  /** Takes a product rather than a tank. */
  byProduct?: boolean
  sources: SourceField[]
}

const tank: SourceField = {
  field: 'tankNo',
  label: '油罐号',
  missing: '油罐号信息不能为空',
  tooMuch: '申请数量大于加油站油罐罐容',
}
const product = { field: 'fuelNo', missing: '油品信息不能为空' } as const

/** By the page on which each is applied for. */
export const forms = {
  TransferOrder: { name: '调拨出库', types: ['1'], fillType: fillTypes.oil, sources: [tank] },
  Transfer: {
    name: '倒罐',
    types: ['3'],
    fillType: fillTypes.oil,
    inUse: true,
    sources: [
      {
        field: 'tankNo',
        label: '倒出油罐号',
        missing: '倒出油罐号信息不能为空',
        tooMuch: '申请数量大于加油站倒出油罐罐容',
      },
      {
        field: 'fromTankNo',
        label: '倒入油罐号',
        missing: '倒入油罐号信息不能为空',
        tooMuch: '申请数量大于加油站倒入油罐罐容',
      },
    ],
  },
  DailyTankcleaning: { name: '日常清罐', types: ['21'], sources: [tank] },
  EngineeringTankCleaning: { name: '工程清罐', types: ['22'], sources: [tank] },
  add: {
    name: '特殊用油',
    types: ['51', '52', '53'],
    fillType: fillTypes.oil,
    inUse: true,
    byProduct: true,
    sources: [{ ...product, label: '油品名称', tooMuch: '申请数量大于加油站油罐罐容' }],
  },
  QiUsing: {
    name: '特殊用气',
    types: ['61', '62', '63'],
    fillType: fillTypes.gas,
    inUse: true,
    byProduct: true,
    sources: [
      {
        ...product,
        label: '天然气名称',
        title: '选择油品名称',
        tooMuch: '申请数量大于站点气罐罐容',
      },
    ],
  },
  carbamide: {
    name: '特殊用尿素',
    types: ['71', '72'],
    fillType: fillTypes.urea,
    inUse: true,
    byProduct: true,
    sources: [{ ...product, label: '尿素名称' }],
  },
} satisfies Record<string, FormKind>

/** What a form offers: each tank, or each product with the room of all its tanks. */
export function sourcesFrom(tanks: Tank[], { fillType, inUse, byProduct }: FormKind): Source[] {
  const sources = new Map<Code, Source>()
  for (const { fuelTankNo, tankCapacity, fillType: content, ...fuel } of tanks) {
    // Tanks that were asked for by their content needn't repeat it.
    if (fillType && !inUse && Number(content) !== fillType) continue
    const value = byProduct ? fuel.fuelNo : fuelTankNo
    const known = sources.get(value)
    const capacity = Big(known?.tankCapacity ?? 0).plus(tankCapacity || 0)
    sources.set(value, {
      ...(known ?? fuel),
      value,
      label: byProduct ? fuel.fuelName : fuelTankNo,
      tankCapacity: capacity.toNumber(),
    })
  }
  return [...sources.values()]
}
