import { openLayer } from '../dialogs/layers'
import { pluginAnswers } from './plugin-answers'
import Sheet from './simulated-phone.vue'
import { Failure } from '../errors'

/**
 * Plays a facility that a browser lacks: shows its name and a ready answer that can be changed.
 * Nothing means that the user cancelled.
 */
export function askSimulatedPhone(facility: string, answer: string): Promise<string | undefined> {
  return openLayer<string>(Sheet, { facility, answer })
}

export async function callPlugin(
  name: string,
  method: string,
  options?: object,
  callback?: (event: object) => void,
) {
  const answer = pluginAnswers[name]?.[method]
  if (!answer) throw new Failure(`此设备不支持该功能（${name}）`)
  return answer(options, callback)
}
