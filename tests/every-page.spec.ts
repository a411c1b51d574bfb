import { menuOf } from '../backend/data/menus'
import { openToAll, pageRecords } from '../src/config/page-table'
import { expect, ok, test } from './harness'
import { onlyIds, openingsOf } from './openings'

/** They show what was downloaded to the phone, and nothing was. */
const unfilled = /inventory.(query|scan|upload)$/

/** Only a fault of the program puts them on the screen. */
const faulty = /.{0,20}(\bnull|undefined|NaN|Invalid Date|\[object).{0,10}/

/** Pages can do without what these give, or ask again when they need it; or it isn't theirs. */
const besides =
  /dict|Dict|pluClsAppList|getStationMessageType|Location\.html|oss\.json|MenuList|codeTree|queryCodeData|queryOilType|AppUpdate|ObsOps|getSysDeptExt|LoginDeviceList|Sto_Chk_Out_Scope/
/** These show in a tab that isn't open; a video is played, or given up, when the browser likes. */
const hidden = /listRepairRecord|listRepairNumberAndMoney|\/oss-/
/** Where these are refused the page is as it would be without them, and says nothing. */
const unsaid = /fat-sevenDay|AlipayRel/

const routes = pageRecords.map(({ route }) => route)
/** They open after the password only. */
const secondSteps = /^pages.home.(face|sms)/
const menus = 'GET /sysmgtapi/bc-userauth/user/getUserMenuList'
const share = 16

for (let first = 0; first < routes.length; first += share)
  test(`pages ${first + 1} to ${first + share} open whole, without anything, with refusals and without answers`, async ({
    app,
    page,
  }) => {
    test.setTimeout(180_000)
    const found: string[] = []
    const top = page.locator('.page:not([aria-hidden])')
    const masks = page.locator('.cl-loading-mask__veil.is-shown:visible')
    const everything = (['manager', 'keeper', 'supervisor'] as const).flatMap(menuOf)
    await app.open('pages/sysmgt/message/index', { answers: { [menus]: ok(everything) } })
    app.answer({ [menus]: undefined })
    const openings = await openingsOf(app)
    await app.shows('pages/sysmgt/message/index')
    const said = await app.listen()

    for (const answers of ['whole', 'bare', 'refused', 'lost'] as const) {
      app.backend.spoil(answers)
      for (const route of routes.slice(first, first + share)) {
        // The showcase and the ways to sign in need no back end to open.
        if (secondSteps.test(route) || (answers !== 'whole' && openToAll(route))) continue
        const asked = app.backend.calls.length
        const query = Object.entries(openings[route.replace('pages/', '')] ?? {})
          .map(([name, value]) => {
            const bare = answers === 'bare' ? onlyIds : undefined
            const text = typeof value === 'object' ? JSON.stringify(value, bare) : String(value)
            return `${name}=${encodeURIComponent(text)}`
          })
          .join('&')
        said.length = 0
        await page.evaluate((address) => (location.hash = address), `#/${route}?${query}`)
        await app.shows(route)
        const say = (fault: string) => found.push(`${route}, ${answers}: ${fault}`)
        await settled()
        await expect(masks)
          .toHaveCount(0)
          .catch(() => say('masked'))
        const text = await page.locator('body').innerText()
        const word = faulty.exec(text)
        if (word) say(word[0])
        const own = app.backend.calls
          .slice(asked)
          .map(({ key, body }) => `${key} ${body?.optionCode ?? ''}`)
          .filter((call) => !besides.test(call) && !hidden.test(call))
          .filter((call) => answers === 'lost' || !unsaid.test(call))
        // While a message waits for its answer, others stay unsaid.
        const hasTold = async () =>
          /系统繁忙|失败|重试|超时/.test(said.join() + (await top.innerText())) ||
          (await page.getByRole('dialog').isVisible())
        if (answers !== 'whole' && answers !== 'bare' && own.length)
          await expect
            .poll(hasTold)
            .toBe(true)
            .catch(() => say(`silent about ${own}`))
        const shown = await top.innerText()
        const unopened = /加载失败|页面不存在|重新加载|记录不存在/.exec(shown)
        if (answers === 'whole' && unopened && !unfilled.test(route)) say(unopened[0])
        // What couldn't be loaded may hold a lot.
        const nothing = /暂无数据|没有更多了|已经到底啦/.exec(shown)
        if (answers === 'lost' && own.length && nothing) say(nothing[0])
        for (const problem of app.problems.splice(0)) say(problem.split('\n')[0]!)
      }
    }
    expect(found).toEqual([])

    /** Nothing has been asked for some time. */
    async function settled() {
      let calls = -1
      while (calls !== app.backend.calls.length) {
        calls = app.backend.calls.length
        await page.waitForTimeout(80)
      }
    }
  })
