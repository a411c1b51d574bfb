import { readFileSync } from 'node:fs'
import { daysAgo } from '../answers'
import { createSessions } from '../sessions'
import { createDeliveries } from './deliveries'
import { createOrganisations } from './organisations'
import { createPeople, type Person } from './people'
import { createRepairs } from './repair'
import { createSeals } from './seals'
import { createStore } from './store'
import { createSupervision } from './supervision'
import { createUnloadings } from './unloadings'

export type { Organisation, OrgType } from './organisations'
export type { Person, PersonKey, Role } from './people'
export interface StoredFile {
  type: string
  bytes: Uint8Array
}

export interface CashPacket {
  stationCode: string
  businessDay: string
  /** Of cash that was packed later. */
  additionBusinessDay?: string
  /** 5: refused. */
  packageStatus: number | string
  packageAmount: number | string
}

export type Chain = ReturnType<typeof createChain>

/** A real file that comes with the sample. */
export const asset = (name: string) => readFileSync(new URL(`./files/${name}`, import.meta.url))

/** What all subjects share: organisations, people, tankers, stored files, and who is signed in. */
export function createChain() {
  const organisations = createOrganisations()
  const people = createPeople(daysAgo(1).slice(0, 10))
  const everybody = Object.values(people)
  const files = new Map<string, StoredFile>([
    [people.manager.avatar, { type: 'image/png', bytes: asset('avatar.png') }],
  ])
  const deliveries = createDeliveries(organisations, people.driver)
  const unloadings = createUnloadings(deliveries, people.driver)
  return {
    organisations,
    people,
    store: createStore(organisations),
    repairs: createRepairs(organisations, people),
    supervision: createSupervision(organisations, people, files),
    deliveries,
    unloadings,
    seals: createSeals(deliveries, unloadings, files),
    sessions: createSessions(),
    /** The stations' cash that was packed for the bank; cash.ts fills it in. */
    cashPackets: [] as CashPacket[],
    /** Approvals by the id of their flow. */
    approvals: new Map<string, object>(),
    organisation: (code: string) => organisations.find((org) => org.code === code),
    person: (wanted: Partial<Person>) =>
      everybody.find((person) =>
        Object.entries(wanted).every(([key, value]) => person[key as keyof Person] === value),
      ),
    /** The stored files by "bucket:key". */
    files,
    /** What is attached to device documents, by the code of the document. */
    attachments: new Map<string, { objectKey: string; name: string }[]>(),
  }
}
