/** How fuel comes to a depot, by its code: the names of forms and those of cards. */
export const transportWays: Readonly<Record<string, string>> = {
  10110001: '铁路运输',
  10110002: '公路运输',
  10110003: '管道运输',
  10110004: '水路运输',
  10110005: '联合运',
}
export const shortWays: Readonly<Record<string, string>> = {
  10110001: '铁路',
  10110002: '公路',
  10110003: '管道',
  10110004: '水路',
  10110005: '联合',
}
