import { expect, test, vi } from 'vitest'
import { NoAnswer, Refusal } from '@/request/errors'
import { sharedRecord } from '@/ui/patterns/shared-record'
import { lineId, storedLines, toSend, touchedLines, type BillRecord } from './bill'
import { defineBillLines } from './bill-lines'
import { sharedLines } from './shared-bill'

vi.mock('./card-lines', () => ({}))
vi.mock('@/app/router', () => ({}))
vi.mock('@/context', () => ({ defineHandover: () => ({ onReturn() {} }) }))
vi.mock('@/platform/pages', () => ({}))
vi.mock('@/ui/patterns/ask', () => ({}))

/** Tea, which a bill may have in several packings. */
interface Line extends BillRecord {
  storedId?: string
  pluId: 'tea'
  packetId: string
  packNum: number
}
type Save = (screen: Line[], send: (changes: Line[]) => Promise<void>) => Promise<void>

const billLines = defineBillLines<Line>('lines', { page: '', id: 'storedId' })

/** The ways in which pages save lines that a colleague may change, too. */
const pages: Record<string, (read: () => Promise<Line[]>) => Promise<Save>> = {
  async 'all lines of a bill'(read) {
    const bill = billLines.useEditor(read)
    await bill.load()
    return async (screen, send) => {
      bill.lines.value = screen
      await send(storedLines(await bill.merged(), bill.removed, 'storedId'))
    }
  },
  async 'the changed lines of a bill'(read) {
    const merged = sharedLines(read, 'storedId', ({ packetId }) => packetId)
    const opened = await read()
    return async (lines, send) => {
      const kept = new Set(lines.map(({ storedId }) => storedId))
      const removed = opened.filter(({ storedId }) => !kept.has(storedId))
      const changed = touchedLines(await merged({ lines, removed }))
      await send([...toSend(removed, 'DELETED'), ...changed])
    }
  },
  async 'a record that is replaced'(read) {
    const record = sharedRecord(read, undefined, lineId)
    await record.read()
    return (screen, send) =>
      record.save(screen, (all, now) => send([...toSend(now, 'DELETED'), ...toSend(all, 'ADDED')]))
  },
}

const packings = ['bottle', 'box']

/** The quantity of what is packed like this; several, if it stands there more than once. */
const countOf = (lines: Line[], packing: string) =>
  lines.flatMap(({ packetId, packNum }) => (packetId === packing ? packNum : [])).join(' and ')

/** What happens by chance on one bill; the same again for the same seed. */
async function play(page: string, steps: number, seed: number) {
  const roll = (sides: number) => (seed = (seed * 48271) % 2147483647) % sides
  let last = 0
  const keep = (line: Line): Line => ({ ...line, storedId: line.storedId ?? `${++last}` })

  let stored = [keep({ pluId: 'tea', packetId: 'bottle', packNum: 1 })]
  const read = async () => toSend(stored).map(({ $state: _, ...line }) => line)
  const save = await pages[page]!(read)
  let screen: Line[] = await read()

  const story: string[] = []
  const trySaving = (fate: 'stored' | 'refused' | 'lost' | 'unheard') =>
    save(screen, async (changes) => {
      story.push(fate)
      if (fate === 'refused') throw new Refusal('')
      if (fate === 'lost') throw new NoAnswer('')
      for (const line of changes) {
        const place = stored.findIndex(({ storedId }) => storedId === line.storedId)
        if (line.$state === 'ADDED') stored.push(keep({ ...line, storedId: undefined }))
        else if (place >= 0) stored.splice(place, 1, ...(line.$state === 'DELETED' ? [] : [line]))
      }
      if (fate === 'unheard') throw new NoAnswer('')
    })

  /** Only then packings change: what two people pack alike at the same time stands there twice. */
  const isAlone = roll(2) === 0
  const wanted = packings.map((packing) => ({ packing, by: {} as Record<string, string> }))

  /** Takes a line out, changes its quantity or packing, or adds one. */
  function work(who: string, lines: Line[]) {
    const packetId = packings[roll(2)]!
    const same = lines.find((line) => line.packetId === packetId)
    const line = same ?? (isAlone && roll(2) ? lines[0] : undefined)
    const worked = lines.filter((other) => other !== line)
    if (!same || roll(2)) {
      const $state = line?.storedId ? 'MODIFIED' : 'ADDED'
      worked.push({ pluId: 'tea', ...line, $state, packetId, packNum: ++last })
    }
    for (const { packing, by } of wanted) {
      const count = countOf(worked, packing)
      if (count === countOf(lines, packing)) continue
      by[who] = count
      story.push(`${who}: ${packing} ${count || 'out'}`)
    }
    return worked
  }

  for (let step = 0; step < steps; step++) {
    const next = ['save', 'I', 'I', 'they'][roll(isAlone ? 3 : 4)]
    if (next === 'they') stored = work(next, stored).map(keep)
    else if (next === 'I') screen = work(next, screen)
    else await trySaving((['refused', 'lost', 'unheard'] as const)[roll(3)]!).catch(() => {})
  }
  await trySaving('stored')

  for (const { packing, by } of wanted) {
    // Where both have worked on the same, one of them counts; where nobody has, it's as it was.
    const counts = Object.keys(by).length ? Object.values(by) : [countOf(screen, packing)]
    expect(counts, [...story, packing].join('; ')).toContain(countOf(stored, packing))
  }
}

test.each(Object.keys(pages))('goods stand once, as somebody has left them: %s', async (page) => {
  // The shortest story of a fault comes first.
  for (let steps = 1; steps <= 12; steps++)
    for (let seed = 1; seed <= 300; seed++) await play(page, steps, seed * 7919)
})
