/*
 * Answers requests about station inspections from a list held in memory, filled at start from the
 * history and later by saves. Each document holds its problems, and the lists filter those same
 * objects, so a problem that changes stage shows up in its new place at once. Handlers that depend
 * on the kind are made by functions that take it first, while those that move a problem on find it
 * by id and serve both kinds. Problems that a request puts to repair are also handed to the
 * chain's repairs.
 */
import type {
  InspectionDetail,
  InspectionDocument,
  InspectionHeader,
  InspectionProblem,
  InspectionQuery,
  SentInspection,
} from '../src/service/deviceapi/integrity'
import { byId, daysAgo, fail, ok, paged, under, type Call, type Handlers } from './answers'
import type { Chain, Organisation, Person } from './data/chain'
import { areas, history } from './data/inspections'

/** "1" a weekly inspection, "2" that of a shift. */
type Kind = '1' | '2'
/**
 * A reported problem goes on to 'rectifying' or 'repair'; from 'rectifying' it goes back to
 * 'reported' or on to 'done'. No move below starts from 'repair'.
 */
type Stage = 'reported' | 'rectifying' | 'repair' | 'done'

interface Problem extends InspectionProblem {
  stage: Stage
}

interface Inspection extends InspectionDocument {
  id: number
  kind: Kind
  numberCode: string
  deptCode: string
  checkTime: string
  problems: Problem[]
}

/** What is told of a problem when it is found. */
type Finding = Partial<Problem & InspectionDetail>

const yesOrNo = ['否', '是']
const origins: Record<string, string> = { 1: '周检', 2: '日巡检' }

/** Inspections of the stations, and what becomes of the problems that they find. */
export function inspections({ people, organisation, organisations, repairs }: Chain): Handlers {
  const documents: Inspection[] = []
  // Documents and problems draw on this one counter, so no id is given twice.
  let lastId = 0

  function add(
    kind: Kind,
    org: Organisation,
    checkTime: string,
    check: InspectionHeader,
    found: Finding[],
  ) {
    // The counter goes up here and id below repeats it, so the number ends in the document's own
    // id. With lastId 0, kind '1' and a check time of 2031-05-06 this gives ZJ20310506001; two
    // problems then take 2 and 3, and the next document ends in 004.
    const numberCode = `${kind === '1' ? 'ZJ' : 'RJ'}${checkTime.slice(0, 10).replaceAll('-', '')}${String(++lastId).padStart(3, '0')}`
    // Newest first. Sent fields are spread before the fixed ones, here and in each problem, so a
    // sent id, numberCode or status cannot replace those set by add.
    documents.unshift({
      ...check,
      id: lastId,
      kind,
      numberCode,
      deptCode: org.code,
      deptName: organisation(org.parentCode)?.name,
      basicName: org.name,
      checkTime,
      problems: found.map((problem) => ({
        problemOriginName: origins[kind],
        columnName: '',
        ...problem,
        id: ++lastId,
        controlKey: `K${lastId}`,
        numberCode,
        deptCode: org.code,
        status: '1',
        stage: problem.stage ?? 'reported',
      })),
    })
  }

  const demandRepair = ({ problemDes, deviceList }: Finding, deptCode: string, by: Person) =>
    repairs.demand(
      { orderSource: '巡检问题', projectName: problemDes, problemInfo: problemDes },
      deviceList ?? [],
      organisation(deptCode)!,
      by,
    )

  const itemsOf = (kind: Kind, code: string) =>
    areas[kind]!(code).flatMap(({ qymc, fields }) =>
      fields!.map((field) => ({ ...field, regionName: qymc })),
    )

  function startWith({ clerk, manager }: Record<'clerk' | 'manager', Person>) {
    const station = organisation(clerk.orgCode)!
    // As add puts each document in front, going through the history backwards leaves the documents
    // in its order.
    const rows = history.toReversed()
    // Rows with the same kind and days form one inspection: two rows of '1' and 7 share the key '1
    // 7'. A row without a column adds no problem but still brings about its document.
    for (const key of new Set(rows.map(([kind, days]) => `${kind} ${days}`))) {
      const [kind, days] = key.split(' ') as [Kind, string]
      const items = itemsOf(kind, station.code)
      const found = rows
        .filter((row) => row[0] === kind && String(row[1]) === days && row[2])
        .map(([, , columnName, problemDes, stage]) => {
          // The history may only name columns found in the areas of the clerk's station; an
          // unknown one throws while the handlers are being made.
          const { columnTitle, regionName } = items.find((item) => item.columnName === columnName)!
          const text = {
            problemDes,
            regionName,
            checkContent: columnTitle,
            problemName: columnTitle,
          }
          const plan = {
            urgentDegree: 2,
            completionTerm: daysAgo(-3, '00:00:00'),
            changeMeasures: '清理并复查',
            changeName: manager.realname,
            changeTime: daysAgo(0, '00:00:00'),
          }
          // An empty stage becomes undefined because add falls back to 'reported' with ??, which
          // would let an empty string through.
          const own = { ...text, columnName, stage: stage || undefined, checkName: clerk.realname }
          return stage === 'done' ? { ...own, ...plan, selfRepire: '0' } : own
        })
      const persons =
        kind === '1'
          ? { checkPerson: clerk.realname }
          : { handoverOne: clerk.realname, handoverTwo: manager.realname }
      add(kind, station, daysAgo(Number(days), '08:30:00'), persons, found)
    }
  }
  startWith(people)

  const problems = () => documents.flatMap((document) => document.problems)
  // Compares days as text, cut to ten characters so that a check at 08:30 on the end day still
  // counts. The defaults let everything through: any code starts with '', and 2031-05-06 sorts
  // before '9'. Since deptCode is a prefix, a shorter code takes in all stations whose codes begin
  // with it.
  const isIn = (
    row: Inspection,
    { deptCode = '', startTime = '', endTime = '9' }: Partial<InspectionQuery>,
  ) =>
    row.deptCode.startsWith(deptCode) &&
    row.checkTime.slice(0, 10) >= startTime.slice(0, 10) &&
    row.checkTime.slice(0, 10) <= endTime.slice(0, 10)

  /** Inspections with problems at a stage, by the company that they belong to. */
  const listDocuments =
    (kind: Kind, stage: Stage) =>
    ({ body }: Call) => {
      const has = ({ problems }: Inspection) => problems.some((problem) => problem.stage === stage)
      const rows = documents.filter((row) => row.kind === kind && has(row) && isIn(row, body.data))
      return ok(
        paged(
          rows.map(({ problems: _, ...row }) => row),
          body,
        ),
      )
    }

  /** All inspections, by the station that was inspected. */
  const listAccounts =
    (kind: Kind) =>
    ({ body }: Call) => {
      const rows = documents.filter((row) => row.kind === kind && isIn(row, body.data))
      return ok(
        paged(
          rows.map(({ problems: _, basicName, ...row }) => ({ ...row, deptName: basicName })),
          body,
        ),
      )
    }

  /** Inspections made, or the stations that have made none. */
  const listSituations = (kind: Kind) => (call: Call) => {
    const { data } = call.body
    if (data.isChecked === '1') return listAccounts(kind)(call)
    // A station is missing when it has no document of this kind within the asked dates, even if it
    // has older ones.
    const made = documents.filter((row) => row.kind === kind && isIn(row, data))
    const missing = organisations.filter(
      ({ code, orgType }) =>
        orgType === '80' &&
        code.startsWith(data.deptCode ?? '') &&
        !made.some((row) => row.deptCode === code),
    )
    return ok(
      paged(
        missing.map(({ id, name }) => ({ id, deptName: name })),
        call.body,
      ),
    )
  }

  /** Of one document, or of all. */
  const listProblems =
    (kind: Kind, stage: Stage) =>
    ({ body }: Call) => {
      const { numberCode } = body.data
      const own = documents.filter(
        (row) => row.kind === kind && (!numberCode || row.numberCode === numberCode),
      )
      const found = own.flatMap((document) => document.problems)
      return ok(
        paged(
          found.filter((row) => row.stage === stage),
          body,
        ),
      )
    }

  /** Moves problems on from one stage; what was moved on already is refused. */
  const move =
    (from: Stage, next: (row: Problem, sent: InspectionProblem, call: Call) => Partial<Problem>) =>
    (call: Call) => {
      for (const sent of [call.body].flat()) {
        const row = byId(problems(), sent.id)
        // A repeated request for the same step finds the stage changed and stops here, before next
        // could demand a second repair.
        if (row.stage !== from) return fail('B_B30_001001', '单据状态已变更，请刷新后重试')
        // Here next runs before the assignment and so sees the row as it was.
        Object.assign(row, next(row, sent, call))
      }
      return ok()
    }

  // The sent wording is not yet in the row when the repair is demanded, so it is laid over a copy
  // that brings the devices along. A selfRepire of '1' gives 是, 'repair' and status '3'; '0' gives
  // 否, 'rectifying' and '4'.
  const report = move('reported', (row, { selfRepire, problemDes }, { user }) => {
    const isRepaired = selfRepire === '1'
    if (isRepaired) demandRepair({ ...row, problemDes }, row.deptCode, user)
    return {
      selfRepire,
      problemDes,
      selfRepireName: yesOrNo[Number(selfRepire)],
      stage: isRepaired ? 'repair' : 'rectifying',
      status: isRepaired ? '3' : '4',
    }
  })
  // Unless the sent fields carry another stage, the problem stays in 'rectifying', so its plan can
  // be saved again until it is sent back or finished.
  const rectify = move('rectifying', (_, sent) => sent)
  const sendBack = move('rectifying', () => ({ stage: 'reported', status: '2' }))
  const finish = ({ body }: Call) => {
    const isPlanned = ({ id }: InspectionProblem) => byId(problems(), id).changeMeasures
    // Looks at the whole list first, so one problem without measures keeps all of them from being
    // finished. The call passed on below has no user, which works because its next reads no
    // arguments.
    if (!body.every(isPlanned)) return fail('B_B30_001002', '请先填写整改内容')
    return move('rectifying', () => ({ stage: 'done', status: '5' }))({ body } as Call)
  }

  const checkList =
    (kind: Kind) =>
    ({ body }: Call) => {
      const open = problems().filter(
        (row) => row.deptCode === body.deptCode && row.stage !== 'done',
      )
      return ok({
        colsData: areas[kind]!(body.deptCode),
        detailData: Object.fromEntries(
          open.map(({ columnName, problemDes }) => [columnName, problemDes]),
        ),
      })
    }

  const save =
    (kind: Kind) =>
    ({ body, user }: Call) => {
      const { check, detailList, isChecked }: SentInspection = body
      // Without isChecked no stage is set here and add falls back to 'reported'; '1' gives
      // 'rectifying' and any other value 'repair'.
      const found = detailList.map((detail): Finding => ({
        ...detail,
        problemName: detail.checkContent ?? detail.problemOriginName,
        ...(isChecked && { stage: isChecked === '1' ? 'rectifying' : 'repair' }),
      }))
      add(kind, organisation(check.deptCode!)!, daysAgo(0), check, found)
      for (const problem of found)
        if (problem.stage === 'repair') demandRepair(problem, check.deptCode!, user)
      return ok()
    }

  const listReforms = ({ body }: Call) => {
    // For both codes '0' lets every problem through, '2' picks those in 'repair' or 'done'
    // respectively, and any other value picks the rest. Type '1' with status '1' thus leaves
    // problems that are reported or being rectified.
    const { problemOriginCode, reformTypeCode, reformStatusCode } = body.data
    const rows = documents
      .filter((row) => row.kind === problemOriginCode && isIn(row, body.data))
      .flatMap((document) => document.problems.map((problem) => ({ document, problem })))
      .filter(
        ({ problem: { stage } }) =>
          (reformTypeCode === '0' || (reformTypeCode === '2') === (stage === 'repair')) &&
          (reformStatusCode === '0' || (reformStatusCode === '2') === (stage === 'done')),
      )
      .map(({ document, problem }) => ({
        id: problem.id,
        invoiceNumber: document.numberCode,
        deptName: document.basicName,
        problemOriginName: problem.problemOriginName,
        problemDes: problem.problemDes,
        checkDate: document.checkTime.slice(0, 10),
        reformScheme: problem.changeMeasures,
        monitorMeasure: problem.beforeMeasures,
        reformDutyUserName: problem.changeName,
        reformTimeLimit: problem.completionTerm?.slice(0, 10),
        reformTypeName: problem.stage === 'repair' ? '分公司维修' : '自行整改',
        reformStatusName: problem.stage === 'done' ? '已完成' : '未完成',
        reformTime: problem.stage === 'done' ? problem.changeTime?.slice(0, 10) : '',
      }))
    return ok(paged(rows, body))
  }

  /** Both kinds have the same endpoints under names of their own. */
  const ofKind = (kind: Kind, name: string, changes: string, ending: string): Handlers => ({
    ...under(`/devicemgtapi/bc-device/app/operate/dev${name}Check`, {
      'POST /getCheckListCols': checkList(kind),
      'POST /saveCheck': save(kind),
    }),
    ...under('/devicemgtapi/bc-device//operate', {
      [`POST /dev${name}Check/listSituations`]: listSituations(kind),
      [`POST /dev${name}Check/listAccounts`]: listAccounts(kind),
      [`POST /dev${name}Check/list${name}Checks`]: listDocuments(kind, 'reported'),
      [`POST /dev${name}Check/listCheckDetections`]: listDocuments(kind, 'rectifying'),
      [`POST /dev${name}Detail/list${name}Details`]: listProblems(kind, 'reported'),
      [`POST /dev${name}Detail/save${name}Detail`]: report,
      [`POST /dev${name}Detail/queryDetailDetections`]: listProblems(kind, 'rectifying'),
      [`POST /${changes}/saveRectify`]: rectify,
      [`POST /${changes}/sendBack${ending}`]: sendBack,
      [`POST /${changes}/submit${ending}`]: finish,
    }),
  })

  // The last two arguments only shape endpoint names: 'POST /devDetectionChange/submitDetection'
  // and 'POST /devShiftChange/submitShift' both reach finish.
  return {
    ...ofKind('1', 'Weekly', 'devDetectionChange', 'Detection'),
    ...ofKind('2', 'Shift', 'devShiftChange', 'Shift'),
    'POST /devicemgtapi/bc-device/app/operate/devWeeklyCheck/saveCheckForZFJC': save('1'),
    'POST /devicemgtapi/bc-device//operate/viewReformProblem/listReformProblems': listReforms,
  }
}
