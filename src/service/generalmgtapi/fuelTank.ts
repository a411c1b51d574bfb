import { BaseService, serviceDecorator } from '@/request'
import type { Figure } from '@/utils/format'
import type { Code } from './fuelApplication'

/** What was last measured in a tank. */
export interface TankInventoryRecord {
  fuelTankNo: Code
  fuelName: string
  readingTime?: string
  fuelVolume?: Figure
  fuelWaterVolume?: Figure
  fuelWaterHeight?: Figure
  waterHeight?: Figure
  tankEmptyVolume?: Figure
  temperature?: Figure
  tankCapacity?: Figure
  warningLow?: Figure
  warningHigh?: Figure
  /** 10: by a gauge, else by hand. */
  meteringMode?: Figure
  /** Of its fuel. */
  colour?: string
}

/** A tank as it was built. */
export interface Tank {
  fuelTankNo: Code
  fuelNo: Code
  fuelName: string
  categoryCode: Code
  tankCapacity: number | string
  fillType: number
}

/** Tanks of a station. */
export default serviceDecorator(
  { namespace: 'FuelTank', prefix: 'generalmgtapi', url: 'bc-stationop/fuelTank' },
  class extends BaseService {
    list = this.post<
      { orgCode: string; disableFlag?: string; fillType?: number },
      Tank[] | undefined
    >('/list')
    /** Of all its tanks, unless some are named. */
    getTankRealTimeInventory = this.post<
      { orgCode: string; fuelTankNoList?: Code[] },
      TankInventoryRecord[] | undefined
    >('/getTankRealTimeInventory')
  },
)
