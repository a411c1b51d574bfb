import { accepted, usePageView } from '@/context'

/** Asks for data. A failure is told to the user and gives undefined. */
export function useAnswers() {
  const view = usePageView()

  return async function ask<Data>(
    call: Promise<{ data: Data; success: boolean }>,
  ): Promise<Data | undefined> {
    try {
      return (await accepted(call)).data
    } catch (error) {
      view.fail(error)
      return undefined
    }
  }
}
