import { test as base, expect, type Page, type Route } from '@playwright/test'
import { preview } from 'vite'
import type { Handler } from '../backend/answers'
import { createBackend, type Backend } from '../backend/backend'
import type { PersonKey } from '../backend/data/chain'
import { isBackendPath, mountBackend } from '../backend/dev-server'
import { withQuery } from '../src/utils/query'

export { fail, ok, paged, Reply } from '../backend/answers'
export { expect }

interface Opening {
  query?: Record<string, unknown>
  /** Whose stored session the app opens with, the manager's if absent; null: nobody is signed in. */
  user?: PersonKey | null
  /** By "METHOD /path": an answer, or a function that makes one from the call. */
  answers?: Record<string, unknown>
}

/** The app in a browser page, on a back end of its own. */
class App {
  /** Errors of the page and calls that nobody answered; the test fails when there are any. */
  readonly problems: string[] = []
  readonly backend = createBackend((problem) => this.note(problem))
  private started = false

  constructor(
    readonly page: Page,
    private readonly origin: string,
  ) {
    page.on('pageerror', ({ stack }) => {
      // A failed request that nobody waits for is no error of the page.
      if (stack && !stack.startsWith('Failure')) this.note(stack)
    })
    page.on('console', (message) => {
      // Pictures that a page didn't have yet when a test took its network away.
      if (message.text().includes('ERR_INTERNET_DISCONNECTED')) return
      const { pathname } = new URL(message.location().url || origin)
      if (message.type() === 'error' && !isBackendPath(pathname))
        this.note(`${message.text()} ${pathname}`)
    })
  }

  /** Opens a page by its address. A later call that names a user signs that one in instead. */
  async open(route: string, { query = {}, user, answers = {} }: Opening = {}) {
    this.answer(answers)
    if (!this.started) await this.startAs(user === undefined ? 'manager' : user)
    else if (user) await this.changeTo(user)
    this.started = true
    await this.page.goto(`${this.origin}/#${withQuery(`/${route}`, query)}`)
  }

  /** Waits until this page is the one that shows. */
  async shows(route: string) {
    const top = this.page.locator('.page:not(.page--below)').last()
    await expect(top).toHaveAttribute('data-route', route)
  }

  /** Answers these endpoints differently from now on; undefined: as usual again. */
  answer(answers: Record<string, unknown>) {
    for (const [key, answer] of Object.entries(answers)) {
      const fixed = answer === undefined ? undefined : () => answer
      this.backend.replace(key, typeof answer === 'function' ? (answer as Handler) : fixed)
    }
  }

  /** The next request to this path waits until the function that this gives is called. */
  async hold(path: string) {
    let letGo = () => {}
    const free = new Promise<void>((resolve) => (letGo = resolve))
    const wait = async (route: Route) => {
      await free
      await route.continue()
    }
    await this.page.route(`**${path}`, wait, { times: 1 })
    return letGo
  }

  /** The bodies (or queries) that the app has sent to "METHOD /path" so far. */
  sent(key: string) {
    return this.backend.calls.filter((call) => call.key === key).map(({ body }) => body)
  }

  private note(problem: string) {
    this.problems.push(`${new URL(this.page.url()).hash} ${problem}`)
  }

  private async startAs(user: PersonKey | null) {
    if (!user) return
    await this.page.addInitScript(
      ([origin, stored]) => {
        if (location.origin !== origin || localStorage.length) return
        for (const [key, value] of Object.entries(stored))
          localStorage.setItem(key, JSON.stringify(value))
      },
      [this.origin, await this.sessionOf(user)] as const,
    )
  }

  private async changeTo(user: PersonKey) {
    await this.page.evaluate(
      (stored) => {
        localStorage.clear()
        for (const [key, value] of Object.entries(stored))
          localStorage.setItem(key, JSON.stringify(value))
      },
      await this.sessionOf(user),
    )
    await this.page.goto('about:blank')
  }

  /** What the app keeps of somebody who has signed in. */
  private async sessionOf(user: PersonKey) {
    const token = this.backend.signIn(user)
    const sent = this.backend.calls.length
    const ask = async (method: string) => {
      const { body } = await this.backend.handle({
        method: 'GET',
        url: `/sysmgtapi/bc-userauth/user/${method}`,
        headers: { authorization: `Bearer ${token}` },
        body: new Uint8Array(),
      })
      return JSON.parse(String(body)).data
    }
    const userInfo = await ask('getCurrentUserSimpleInfo')
    const session = {
      token,
      userInfo,
      'menu.owner': `${userInfo.userId}@${userInfo.orgCode}`,
      'menu.menuList': await ask('getUserMenuList'),
      'menu.commonList': await ask('getUserCommonMenuList'),
    }
    this.backend.calls.length = sent
    return session
  }
}

interface Server {
  origin: string
  /** What answers the app that is open now. */
  backend?: Backend
}

export const test = base.extend<{ app: App }, { server: Server }>({
  /** One server a worker gives out the built app; the back end behind it changes with each test. */
  server: [
    async ({}, use) => {
      const served: Server = { origin: '' }
      const server = await preview({
        configFile: false,
        // A missing file is an error, not the start page.
        appType: 'mpa',
        logLevel: 'error',
        build: { outDir: process.env.APP_BUILD },
        preview: { port: 0 },
        plugins: [
          {
            name: 'backend-of-the-test',
            configurePreviewServer: ({ middlewares }) =>
              mountBackend(middlewares, () => served.backend!),
          },
        ],
      })
      served.origin = server.resolvedUrls!.local[0]!.replace(/\/$/, '')
      await use(served)
      await server.close()
    },
    { scope: 'worker' },
  ],

  app: async ({ page, server }, use) => {
    const app = new App(page, server.origin)
    server.backend = app.backend
    await use(app)
    expect(app.problems).toEqual([])
  },
})
