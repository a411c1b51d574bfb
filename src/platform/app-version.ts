import { systemInfo } from './device'

/** The installed version, as the back end is told at sign-in. */
export const getAppVersion = () => systemInfo.version

/** The installed version, as the user reads it. */
export const versionLabel = () => `V${systemInfo.version}_staging`
