/** What somebody does in an organisation; it decides the menus there. */
export type Role = 'clerk' | 'manager' | 'keeper' | 'office' | 'driver' | 'supervisor'

export interface Person {
  userId: string
  staffENo: string
  /** Short staff code. */
  staffShortNo: string
  realname: string
  phone: string
  email: string
  idNo: string
  password: string
  avatar: string
  /** 1: locked. */
  status: number
  /** 1: disabled. */
  disableFlag: number
  posts: { orgCode: string; role: Role; position: string }[]
  /** The organisation that a sign-in starts in. */
  orgCode: string
  payment: { openId?: string; nickName?: string; alipayId?: string }
  /** Terminals other than this app where the person is signed in. */
  terminals: { deviceName: string; clientCode: string; loginTime: string }[]
}

export const samplePassword = 'Quellin#123'
export const sampleCode = '123456'

const station = 'S-51-01-001'
const depot = 'S-51-01-K01'
const city = 'S-51-01'

/** Name, phone, short code, posts; the first post is where a sign-in starts. */
const staff = {
  manager: [
    '陈国梁',
    '13802800021',
    '0021',
    [station, 'manager', '站经理'],
    ['S-51-01-002', 'manager', '站经理'],
  ],
  clerk: ['周晓彤', '13802800037', '0037', [station, 'clerk', '营业员']],
  keeper: [
    '吴海峰',
    '13802800112',
    '0112',
    [depot, 'keeper', '计量员'],
    [station, 'clerk', '营业员'],
  ],
  office: ['罗秀英', '13802800113', '0113', [depot, 'office', '业务员']],
  driver: ['李长顺', '13802800208', '0208', [city, 'driver', '驾驶员']],
  supervisor: [
    '林静怡',
    '13802800005',
    '0005',
    [city, 'supervisor', '督导员'],
    ['S-51', 'supervisor', '督导主管'],
    [station, 'manager', '代理站经理'],
  ],
  locked: ['孙建军', '13802800301', '0301', [station, 'clerk', '营业员']],
  disabled: ['郑美兰', '13802800302', '0302', [station, 'clerk', '营业员']],
} as const

/** The people of the sample by what they stand for in it. */
export type PersonKey = keyof typeof staff

export function createPeople(yesterday: string): Record<PersonKey, Person> {
  const people = Object.entries(staff).map(([key, [realname, phone, shortNo, ...posts]]) => {
    const person: Person = {
      userId: `18${shortNo}`,
      staffENo: `5101${shortNo}`,
      staffShortNo: shortNo,
      realname,
      phone,
      email: `${key}@quellin.example`,
      idNo: `51010419880615${shortNo}`,
      password: samplePassword,
      avatar:
        key === 'manager'
          ? 'vudez-bc-employee-pre:channel/employee/perm/avatar/rovavEri/0021.png'
          : '',
      status: key === 'locked' ? 1 : 0,
      disableFlag: key === 'disabled' ? 1 : 0,
      posts: posts.map(([orgCode, role, position]) => ({ orgCode, role, position })),
      orgCode: posts[0][0],
      payment: {},
      terminals: [
        { deviceName: '前庭收银终端 02', clientCode: 'C01', loginTime: `${yesterday} 07:52:16` },
        { deviceName: '办公室电脑', clientCode: 'C07', loginTime: `${yesterday} 08:10:43` },
      ],
    }
    return [key, person]
  })
  return Object.fromEntries(people)
}
