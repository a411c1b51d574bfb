/** How much of a notice has been received. */
export const receiptStates: Readonly<Record<string, string>> = { 0: '部分入库', 1: '全部入库' }
