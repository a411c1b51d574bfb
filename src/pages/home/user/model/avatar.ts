import { ref } from 'vue'
import { fileUrl } from '@/context/stored-files'
import { onShow } from '@/platform/pages'
import { useStore } from '@/store'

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
