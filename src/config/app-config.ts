import { settings } from './settings'

/** The app's fixed configuration. */
export const appConfig = {
  host: settings.host,
  app: {
    name: 'Quellin',
    desc: '员工手机端应用，用以辅助站级营业员，经理的业务管理功能。',
    pages: { login: '/pages/home/user/login' },
  },
  db: { name: 'rovavEri' },
  /** Requests whose address contains one of these texts carry no token. */
  ignore: { token: [] as readonly string[] },
  test: { token: settings.defaultToken },
} as const
