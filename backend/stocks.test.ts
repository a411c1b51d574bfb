/*
 * Tests the stock calls through the backend's request handler, as the app would send them, with a
 * supervisor signed in. Each test builds its own backend and picks its bills from the sample data
 * by status rather than by number. The first test moves goods between stores step by step, the
 * second tries to change settled bills, and the last reads the stock directly.
 */
import { expect, test } from 'vitest'
import type { Json } from './answers'
import { createBackend } from './backend'

/** A supervisor sees all stores; what each of them may do is up to the app. */
function chain() {
  // Problems that the backend reports make the test fail, even if the answer itself looks right.
  const { chain, signIn, handle } = createBackend((problem) => expect.fail(problem))
  const authorization = `Bearer ${signIn('supervisor')}`
  async function ask(path: string, body: object): Promise<Json> {
    const answer = await handle({
      method: 'POST',
      url: `/cstorerunapi/${path}`,
      headers: { 'content-type': 'application/json', authorization },
      body: new TextEncoder().encode(JSON.stringify(body)),
    })
    return JSON.parse(String(answer.body))
  }
  // The operator is part of the field name: { '=billNo': x } is sent as field '=billNo' with value
  // x. Only the first 100 rows are fetched.
  const rows = async (path: string, filter: Record<string, string>): Promise<Json[]> => {
    const condition = Object.entries(filter).map(([field, value]) => ({ field, value }))
    return (await ask(path, { pageNo: 1, pageSize: 100, condition })).data.rows
  }
  return { store: chain.store, ask, rows }
}

const inventory = 'bc-dinventory'
const counting = 'bc-dinvtcount'

test('the goods of an approved application leave one store and reach the other, no more than there are', async () => {
  const { ask, rows } = chain()
  const applications = `${inventory}/allotApply`
  // Needs at least one application with audit status 1 in the sample; with none, taking billNo
  // from it throws.
  const [{ billNo }] = (await rows(`${applications}/pageAllotApplyList`, {
    '=auditStatus': '1',
  })) as [Json]
  await ask(`${applications}/audit`, {
    allotApplyList: [{ billNo, status: 1, approveComment: '' }],
  })
  const after = await rows(`${applications}/pageAllotApplyList`, { '=billNo': billNo })
  expect(after).toMatchObject([{ billStatus: '05', auditStatus: '5' }])

  /** Enters a quantity for all goods of one side's bill, and moves it on. */
  async function move(side: 'Out' | 'In', count: number) {
    const table = `allot${side}Stk`
    const find = () =>
      rows(`${inventory}/${table}/page${side === 'Out' ? 'AllotOut' : 'AllotIn'}StkList`, {
        '=allotBillNo': billNo,
      })
    const [bill] = (await find()) as [Json]
    const lines = await rows(
      `${inventory}/${table}/get${side === 'Out' ? 'AllotOut' : 'AllotIn'}StkPluList`,
      { billNo: bill.billNo },
    )
    // This has to hold on a second attempt too, after a quantity was saved but its move refused.
    expect(lines.some(({ fillin }) => fillin)).toBe(false)
    await ask(`${inventory}/${table}/save`, {
      [table]: [{ ...bill, $state: 'MODIFIED' }],
      [`${table}Plu`]: lines.map((line) => ({ ...line, relAllotNum: count, $state: 'MODIFIED' })),
    })
    const { msg } = await ask(`${inventory}/${table}/stock${side}`, {
      stkAllotList: [{ billNo: bill.billNo }],
    })
    // The bill is read again, so the status shown is the one after the move, whether it succeeded
    // or not.
    return [msg, (await find())[0]!.billStatus]
  }
  // The order matters. 900 is more than the stock, so the bill stays at '01' and can still go out
  // with 3. Then 4 can't come in, being more than the 3 sent, and 3 completes it.
  expect(await move('Out', 900)).toEqual([expect.stringContaining('库存不足'), '01'])
  expect(await move('Out', 3)).toEqual(['操作成功', '02'])
  expect(await move('In', 4)).toEqual([expect.stringContaining('不能大于出库数量'), '02'])
  expect(await move('In', 3)).toEqual(['操作成功', '04'])
})

test('what is settled stays as it is', async () => {
  const { store, ask, rows } = chain()
  const [damage] = await rows(`${inventory}/stkDamage/pageDamageList`, { '=billStatus': '05' })
  const deletion = { damageApply: [{ ...damage, $state: 'DELETED' }], damageApplyPlu: [] }
  expect((await ask(`${inventory}/stkDamage/save`, deletion)).code).not.toBe('0')

  // Finds the first stock-take that has all the given values; the sample must hold one for each
  // combination used below.
  const stockTake = (state: object) =>
    store.stockTakes.find((row) =>
      Object.entries(state).every(([key, value]) => row[key] === value),
    )!
  const approved = stockTake({ chkStatus: 2, auditStatus: 2 })
  const count = { $state: 'ADDED', chkBillNo: approved.billNo, billType: '1' }
  const recount = { stoChkStkRslt: [count], stoChkStkPluRslt: [] }
  expect((await ask(`${counting}/stoChkStkRslt/add`, recount)).msg).toContain('盘点单已提交')

  // This one is counted but not approved, so the refusal concerns only the kind of count: billType
  // '0' replaces the '1' copied from above, and the answer asks for a recount.
  const again = { ...count, chkBillNo: stockTake({ chkStatus: 2, auditStatus: 0 }).billNo }
  const first = { stoChkStkRslt: [{ ...again, billType: '0' }], stoChkStkPluRslt: [] }
  expect((await ask(`${counting}/stoChkStkRslt/add`, first)).msg).toBe('请选择复盘')

  // Somebody has counted its goods, but nobody has posted that.
  const { billNo, version } = stockTake({ chkStatus: 1 })
  // The summary is refused while goods are uncounted. The message gives their number and then
  // names them, starting with the one in the pattern.
  const summary = await ask(`${counting}/stoChkStk/summary`, { billNo, version })
  expect(summary.msg).toMatch(/^还有\d+种商品未盘点：冰泉天然水550ml、/)
})

test('no store of the sample has less than nothing', () => {
  const { store } = chain()
  // Goes through every pair of warehouse and goods, so a single negative stock in the sample fails
  // the test.
  for (const { whId } of store.warehouses)
    for (const { pluId } of store.goods)
      expect(store.stock.of(whId, pluId)).toBeGreaterThanOrEqual(0)
})
