import {
  test as base,
  expect,
  selectors,
  type Locator,
  type Page,
  type Route,
} from '@playwright/test'
import { preview } from 'vite'
import type { Handler, Json } from '../backend/answers'
import { createBackend, type Backend } from '../backend/backend'
import type { PersonKey } from '../backend/data/chain'
import { isBackendPath, mountBackend } from '../backend/dev-server'
import { withQuery } from '../src/utils/query'

export { fail, lost, ok, paged, Reply } from '../backend/answers'
export { expect }

/*
 * How a test looks at the app:
 * - It taps and reads in `front`, and names one element there. `App` has what every test does:
 *   press a button, fill in a form by its labels, choose a file.
 * - After a tap that opens or closes a page it waits for the page, `app.shows(...)`, before it uses
 *   what the page before has, too. A question over the page is answered with `app.confirm(...)`.
 * - It waits for what is sent: `await expect.poll(() => app.sent(key)).toMatchObject([...])`, or for a
 *   text or page that comes with the answer. Only then it looks at `app.sent(key)` at once.
 * - That something is gone is asked of the whole `page`: a dialog in front would hide it.
 */

/** The dialog or popup that was opened last, else the page that shows; and what is said over it. */
function findFront(root: ParentNode, part: 'all' | 'over') {
  const all = (selector: string) => [...root.querySelectorAll(selector)]
  const page = '.page:not([aria-hidden])'
  const over =
    all('.layer-frame:not(.layer-leave-active)').at(-1) ??
    all(`${page} .cl-popup:not([aria-hidden])`).at(-1)
  if (part === 'over') return over ? [over] : []
  // As long as a dialog is on its way out, nothing can be typed into the page behind it.
  const free = all('.layer-leave-active').length ? [] : all(page)
  return [...(over ? [over] : free), ...all('.cl-toast, .notice')]
}
await selectors.register('front', `({ queryAll: ${findFront} })`)

export const inFront = (page: Page) => page.locator('front=all')
/** Only a dialog or popup, once that has come. */
export const overPage = (page: Page) => page.locator('front=over')

interface Opening {
  query?: Record<string, unknown>
  /** Whose stored session the app opens with, the manager's if absent; null: nobody is signed in. */
  user?: PersonKey | null
  /** By "METHOD /path": an answer, or a function that makes one from the call. */
  answers?: Record<string, unknown>
}

/** The app in a browser page, on a back end of its own. */
export class App {
  /** Errors of the page and calls that nobody answered; the test fails when there are any. */
  readonly problems: string[] = []
  readonly backend = createBackend((problem) => this.note(problem))
  /** What lies in front: a dialog or popup, else the page that shows. */
  readonly front: Locator
  private started = false

  constructor(
    readonly page: Page,
    private readonly origin: string,
  ) {
    this.front = inFront(page)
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
    const shown = this.page.locator('.page:not([aria-hidden])')
    await expect(shown).toHaveAttribute('data-route', route)
  }

  /** Taps the button of this name. */
  async press(name: string) {
    await this.front.getByRole('button', { name, exact: true }).click()
  }

  /** Agrees in a dialog or popup, once that has come; or taps the button of this name there. */
  async confirm(name: string | RegExp = /^(确定|确认)$/) {
    await overPage(this.page).getByRole('button', { name, exact: true }).click()
  }

  /** A line of a form, by its label. */
  row(label: string) {
    const caption = this.page.locator('.cl-form-item__label').getByText(label, { exact: true })
    return this.front.locator('.cl-form-item', { has: caption })
  }

  /** Writes into a line of a form. */
  async fill(label: string, value: string) {
    await this.row(label).getByRole('textbox').fill(value)
  }

  /** Chooses in a line of a form. */
  async choose(label: string, option: string) {
    await this.row(label).getByRole('combobox').click()
    await overPage(this.page).getByText(option, { exact: true }).click()
    await this.confirm()
  }

  /** Taps the button of this name, or this element, and chooses the file that it asks for. */
  async chooseFile(
    asking: string | Locator = '添加图片',
    file = 'public/static/image/home/banner.png',
  ) {
    const asked = this.page.waitForEvent('filechooser')
    await (typeof asking === 'string' ? this.press(asking) : asking.click())
    const chooser = await asked
    // An iPhone forgets a field that isn't part of the page.
    expect(await chooser.element().evaluate((field) => field.isConnected)).toBe(true)
    await chooser.setFiles(file)
    await expect(this.page.locator('input[type=file]')).toHaveCount(0)
  }

  /** Taps the arrow in the title bar. */
  async back() {
    await this.front.getByLabel('返回', { exact: true }).click()
  }

  /** Loads the app anew at the page that shows. */
  async reload() {
    await this.addressFollows()
    await this.page.reload()
  }

  /** Presses the browser's back button, or the phone's. */
  async goBack() {
    await this.addressFollows()
    await this.page.goBack()
  }

  /** Taps a notification that names this page. */
  async notify(acUrl: string) {
    const detail = { notificationEventType: 'notificationOpened', extras: { acUrl } }
    await this.page.evaluate(
      (detail) => window.dispatchEvent(new CustomEvent('notification', { detail })),
      detail,
    )
  }

  /** Notes every short message from now on: on a busy machine it is gone before it is looked for. */
  async listen() {
    const said: string[] = []
    await this.page.exposeFunction('hear', (text: string) => said.push(text))
    await this.page.evaluate(() => {
      const hear = (window as unknown as { hear: (text: string) => void }).hear
      const listener = new MutationObserver((changes) => {
        for (const { addedNodes } of changes)
          for (const node of addedNodes)
            if (node instanceof Element && node.closest('.cl-toast')) hear(node.textContent)
      })
      listener.observe(document.body, { childList: true, subtree: true })
    })
    return said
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

  /** The next request to this path arrives, but nobody hears the answer. */
  async loseAnswer(path: string) {
    const lose = async (route: Route) => {
      await route.fetch()
      await route.fulfill({ status: 504, body: '<html>' })
    }
    await this.page.route(`**${path}`, lose, { times: 1 })
  }

  /** The bodies (or queries) that the app has sent to "METHOD /path" so far. */
  sent(key: string) {
    return this.backend.calls.filter((call) => call.key === key).map(({ body }) => body)
  }

  /** Signs somebody in beside the app, and gives what asks the back end in their name. */
  asking(user: PersonKey) {
    const token = this.backend.signIn(user)
    const ask = async (key: string, body?: object): Promise<Json> => {
      const [method, url] = key.split(' ') as [string, string]
      const answer = await this.backend.handle({
        method,
        url,
        headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
        body: new TextEncoder().encode(body && JSON.stringify(body)),
      })
      return JSON.parse(String(answer.body))
    }
    return Object.assign(ask, { token })
  }

  /** The address and the browser's history tell of a page when the app has nothing else to do. */
  private async addressFollows() {
    await this.page.waitForFunction(() => history.state?.pages)
    await this.page.evaluate(
      () => new Promise((done) => requestIdleCallback(done, { timeout: 200 })),
    )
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
    const ask = this.asking(user)
    const sent = this.backend.calls.length
    const record = async (method: string) =>
      (await ask(`GET /sysmgtapi/bc-userauth/user/${method}`)).data
    const userInfo = await record('getCurrentUserSimpleInfo')
    const session = {
      token: ask.token,
      userInfo,
      'menu.owner': `${userInfo.userId}@${userInfo.orgCode}`,
      'menu.menuList': await record('getUserMenuList'),
      'menu.commonList': await record('getUserCommonMenuList'),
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

/**
 * `test('a clerk seals a packet', road, ...)` is a main road of somebody's work. It is walked a second
 * time on a back end that refuses every question to which it has no answer yet.
 */
export const road = { tag: '@road' }

/** What `playwright.config.ts` sets for a run. */
export interface Day {
  day: Parameters<Backend['spoil']>[0]
}

export const test = base.extend<{ app: App; front: Locator } & Day, { server: Server }>({
  day: ['whole', { option: true }],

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

  app: async ({ page, server, day }, use) => {
    const app = new App(page, server.origin)
    app.backend.spoil(day)
    server.backend = app.backend
    await use(app)
    expect(app.problems).toEqual([])
  },

  front: ({ app }, use) => use(app.front),
})
