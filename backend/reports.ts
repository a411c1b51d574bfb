/*
 * Draws small HTML reports of yesterday's sales for the organisation of the session named in the
 * address. The end of the form's path picks a function that gathers a Report of single figures,
 * bars to compare, or both, and draw and page turn it into markup. Nothing is stored, so each
 * request works its figures out anew.
 */
import { daysAgo, Reply, type Handlers } from './answers'
import type { Chain, Organisation } from './data/chain'
import { busyness, figuresOf, goods } from './sales'

/** What it names, and how much: a figure of its own, or one to compare with the others. */
type Rows = [name: string, amount: number][]

interface Report {
  title: string
  /** Whose figures they are. */
  org: Organisation
  /**
   * Left out where a form shows only bars.
   */
  figures?: Rows
  /** The parts of a whole, each as a bar. */
  parts?: { caption: string; rows: Rows }
}

/**
 * A function rather than a constant, so a backend that runs past midnight moves on to the next
 * day.
 */
const day = () => daysAgo(1).slice(0, 10)

/** Stands for the report server, which finds the user by the token in the address. */
export function reports(chain: Chain): Handlers {
  const { organisations, organisation } = chain
  const dayOf = ({ code }: Organisation) => busyness(chain, code, day(), day())
  // Direct children only, not the whole branch.
  const below = ({ code }: Organisation) => organisations.filter((org) => org.parentCode === code)
  const above = ({ code }: Organisation, type: string) =>
    organisations.find((org) => org.type === type && code.startsWith(org.code)) ?? organisations[0]!

  const compared = (
    org: Organisation,
    figure: keyof ReturnType<typeof figuresOf>,
  ): Report['parts'] => ({
    caption: figure,
    rows: below(org)
      .filter(({ type }) => type !== '60')
      .map((part): Rows[number] => [part.shortName, figuresOf(dayOf(part))[figure]])
      .sort(([, a], [, b]) => b - a),
  })

  /** By the end of the form's path. */
  const forms: Record<string, (own: Organisation) => Report> = {
    '移动-全省融合看板_mobile': (own) => {
      // An organisation that is itself of type 20 is its own match, since its code starts with
      // itself. Without a match the first organisation stands in.
      const org = above(own, '20')
      const figures = Object.entries(figuresOf(dayOf(org))).slice(0, 2)
      // The name passed to compared is both the caption and the key into figuresOf, so it must
      // match a key there exactly. The bars come largest first, without organisations of type 60.
      return { title: '全省融合看板', org, figures, parts: compared(org, '非油销售额（元）') }
    },
    省公司经营作战_移动端: (own) => {
      const org = above(own, '20')
      return { title: '省公司经营作战', org, parts: compared(org, '油总销量（升）') }
    },
    地市经营作战_移动端: (own) => {
      const org = above(own, '30')
      return { title: '地市经营作战', org, parts: compared(org, '油总销量（升）') }
    },
    站级phone日: (org) => ({
      title: '油站业绩日报',
      org,
      figures: Object.entries(figuresOf(dayOf(org))),
    }),
    // The bars are the amounts in goods scaled by the day's busyness: 1000 at a busyness of 0.8
    // shows as 800.
    Tamaro业绩概览: (org) => ({
      title: 'Tamaro业绩概览',
      org,
      figures: Object.entries(figuresOf(dayOf(org))).slice(-2),
      parts: {
        caption: '品类销售额（元）',
        rows: Object.entries(goods).map(([name, amount]) => [name, amount * dayOf(org)]),
      },
    }),
  }

  return {
    'GET /bizanalysisapi/finereport/webroot/decision/view/form': ({ query }) => {
      const session = chain.sessions.find(query.gt ?? '')
      // Keeps the last part of the path without its ending, so 'a/b/站级phone日.frm' gives
      // '站级phone日', which must be a key of forms.
      const name = /([^/]+)\.frm$/.exec(decodeURIComponent(query.viewlet ?? ''))?.[1] ?? ''
      const form = forms[name]
      const body =
        session && form ? draw(form(organisation(session.orgCode)!)) : '<p>登录已失效或报表不存在'
      // A missing session or form is also answered with 200, as a page with a message.
      return new Reply(200, page(body), { 'content-type': 'text/html;charset=utf-8' })
    },
  }
}

const rounded = (amount: number) => Math.round(amount).toLocaleString()

function draw({ title, org, figures = [], parts }: Report) {
  // The largest amount fills the width: 250 beside a largest of 1000 gets 25%. Without parts this
  // is minus infinity, but then no bar is drawn.
  const most = Math.max(...(parts?.rows.map(([, amount]) => amount) ?? []))
  return `<h1>${title}</h1>${org.name} ${day()}
<ul>${figures.map(([name, amount]) => `<li>${name}<b>${rounded(amount)}</b>`).join('')}</ul>
${parts ? `<h2>${parts.caption}</h2>` : ''}
${(parts?.rows ?? [])
  .map(
    ([name, amount]) =>
      `<div>${name}<span>${rounded(amount)}</span><i style="width:${(100 * amount) / most}%"></i></div>`,
  )
  .join('')}`
}

/**
 * Styles go by bare tag, so they depend on what draw emits: li for figures, div for parts, i for
 * bars.
 */
const page = (body: string) => `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>报表</title>
<style>body{margin:0;padding:16px;font:14px system-ui;background:#f5f6fa;color:#666}
h1{font-size:18px;color:#333}h2{font-size:15px;color:#333}
ul{display:grid;grid-template-columns:1fr 1fr;gap:12px;padding:0;list-style:none}
li,div{padding:14px;border-radius:10px;background:#fff}div{margin-bottom:8px}
b{display:block;margin-top:6px;font-size:20px;color:#457ae6}span{float:right;color:#333}
i{display:block;height:6px;margin-top:8px;border-radius:3px;background:#457ae6}</style>
${body}</html>`
