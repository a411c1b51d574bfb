import { defineStore } from 'pinia'
import { ref, type Ref } from 'vue'
import { storedRef } from './stored-ref'

function defineFlag(id: string, create: () => Ref<boolean> = () => ref(false)) {
  return defineStore(id, () => {
    const flag = create()
    return { get: () => flag.value, refresh: (value: boolean) => void (flag.value = value) }
  })
}

/** The user is arranging the favourites; menu entries don't open meanwhile. */
export const useMenuFlag = defineFlag('menuFlag')

/** The workbench's tab was tapped twice: its menu dialog is to open. */
export const useHomeDoubleClick = defineFlag('homeDoubleClick')

/** The notice about attachments of a bank deposit isn't to be shown again. */
export const useBankDeposite = defineFlag('bankDeposite', () =>
  storedRef('bankDeposite.tips', false),
)

export const useMessageTip = defineFlag('messageTip', () => storedRef('messagetips', false))
