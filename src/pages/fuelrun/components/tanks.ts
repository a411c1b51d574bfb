type Figure = number | string | null

/** What was last measured in a tank. */
export interface TankInventoryRecord {
  fuelTankNo: string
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
  fuelTankNo: string
  fuelNo: string
  fuelName: string
  categoryCode: string
  tankCapacity: number | string
  fillType: number
}

export const fillTypes = { oil: 10, gas: 20, urea: 30 } as const
