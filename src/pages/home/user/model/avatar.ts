import { ref } from 'vue'
import { defineHandover } from '@/context'
import { fileUrl } from '@/context/stored-files'
import { onShow } from '@/platform/pages'
import { useStore } from '@/store'

/** The path of the picture that has just become the user's own. */
export const newAvatar = defineHandover<undefined, string>('avatar')

/** The address of the user's picture. It soon runs out, so each show of the page asks for a new one. */
export function useAvatar() {
  const { user } = useStore()
  const address = ref('')

  onShow(async () => {
    const { avatar } = user.info
    address.value = avatar ? await fileUrl(avatar).catch(() => '') : ''
  })
  return address
}
