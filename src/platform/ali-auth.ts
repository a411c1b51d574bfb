import { nativePlugin } from './plugins'

interface AliAuthPlugin {
  openAuthScheme(options: object): Promise<{ result?: { auth_code?: string } }>
}

const aliAuth = nativePlugin<AliAuthPlugin>('vardo-aliAuth')

/** Asks the user to open their payment account to the app; the code is empty when they don't. */
export async function getAliAuth(): Promise<string> {
  const { result } = await aliAuth.openAuthScheme({})
  return result?.auth_code ?? ''
}
