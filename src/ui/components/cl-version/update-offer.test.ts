/*
 * Checks which package pickOffer chooses for a user and an installed app, and which download
 * addresses it refuses. Two published configurations feed the cases: a general one, and one that
 * adds a gray release for listed staff and organisations. Each case spreads one of them and
 * changes a field or two, so the shared objects stay untouched.
 */
import { expect, test, vi } from 'vitest'
import { pickOffer, type UpdateConfig } from './update-offer'

// Vitest lifts this call above the imports, so the module under test already sees the mocked host.
// Direct downloads pass only from this origin.
vi.mock('@/config/settings', () => ({ settings: { packageHost: 'https://files' } }))

const config: UpdateConfig = {
  staffList: [],
  orgList: [],
  package_Adress: 1,
  ...release('android', ''),
  ...release('iOS', ''),
  edition_url_android: 'https://files/full.apk',
  edition_url_pontis_android: 'https://files/companion.apk',
  edition_url_iOS: 'https://files/full',
  edition_url_pontis_iOS: 'https://files/companion',
}

/**
 * No whole gray package is given for iOS; a patch is the only gray offer there.
 */
const grayConfig: UpdateConfig = {
  ...config,
  staffList: ['1001'],
  orgList: ['A1'],
  ...release('android', '_gray'),
  ...release('iOS', '_gray'),
  edition_url_gray_android: 'https://files/gray.apk',
}

/**
 * Builds the fields of one system; the gray infix sits before the system's name, as in
 * edition_number_gray_iOS. The patch fits installed version 1.8.2 only.
 */
function release(os: string, gray: string) {
  return {
    [`edition_number${gray}_${os}`]: 4800,
    [`edition_name${gray}_${os}`]: '1.9.0',
    [`package_type${gray}_${os}`]: '1',
    [`edition_name${gray}_first_${os}`]: '1.8.2',
    [`edition_url_wgt${gray}_${os}`]: `https://files/patch${gray}`,
    [`describe${gray}_${os}`]: '修复问题<br/>提升体验',
  }
}

const clerk = { staffENo: '1001', orgCode: 'B2' }
const stranger = { staffENo: '1002', orgCode: 'B2' }
const phone = { osName: 'Android', version: '1.8.2', versionCode: 4700 }
/**
 * 1.8.0 differs from the 1.8.2 that the patch expects, so the whole package is chosen.
 */
const older = { ...phone, version: '1.8.0' }
const iPhone = { ...phone, osName: 'iOS' }

test.each([
  ['a patch for the installed version', config, clerk, phone, 'patch'],
  ['nothing newer', config, clerk, { ...phone, versionCode: 4800 }, undefined],
  ['the whole package for other versions', config, clerk, older, 'full.apk'],
  [
    'it through the companion app',
    { ...config, package_Adress: '1' },
    clerk,
    older,
    'companion.apk',
  ],
  [
    'nothing where no version is announced',
    { ...config, edition_number_android: '' },
    clerk,
    phone,
  ],
  ['the gray release to those it names', grayConfig, clerk, phone, 'patch_gray'],
  ['it to organisations, too', grayConfig, { ...stranger, orgCode: 'A1' }, older, 'gray.apk'],
  ['nothing to others meanwhile', grayConfig, stranger, phone, undefined],
  ['only patches of a gray release on iOS', grayConfig, clerk, iPhone, 'patch_gray'],
  ['no whole package of it', grayConfig, clerk, { ...iPhone, version: '1.8.0' }, undefined],
] as const)('the app is offered %s', (_, published, user, installed, file?) => {
  // A row without a file expects undefined, which is also what a missing offer gives.
  expect(pickOffer(published, user, installed)?.url).toBe(file && `https://files/${file}`)
})

test('release notes are shown line by line', () => {
  expect(pickOffer(config, clerk, phone)!.notes).toEqual(['修复问题', '提升体验'])
})

test.each(['http://files/patch', 'https://files.example/patch', '/patch', ''])(
  'a package from "%s" is not offered',
  (url) => {
    // The phone runs 1.8.2, so the patch address is the one tested; patches are always direct and
    // must match the host.
    const foreign = { ...config, edition_url_wgt_android: url }
    expect(() => pickOffer(foreign, clerk, phone)).toThrow('更新包地址无效')
  },
)

test('an address that the app hands to the system may be any', () => {
  const url = 'itms-services://?action=download-manifest&url=https://files.example/app.plist'
  // Without .apk in the address the offer isn't direct, so the host check is skipped.
  const handed = { ...config, edition_url_iOS: url }
  expect(pickOffer(handed, clerk, { ...iPhone, version: '1.8.0' })?.url).toBe(url)
})
