import { expect, test, vi } from 'vitest'
import { usePhotoPick } from './photo-pick'

const choose = vi.hoisted(() => vi.fn())
vi.mock('@/context/stored-files', () => ({ usePhotoChoice: () => choose }))
vi.mock('@/platform/dialogs', () => ({}))
vi.mock('@/context', () => ({
  usePageView: () => ({ showLoading() {}, hideLoading() {} }),
}))

test.each([
  [false, ['a', 'c']],
  [true, []],
])(
  'a photo that fails costs the others of its pick only where they belong together: %s',
  async (together, kept) => {
    choose.mockResolvedValue([{ path: 'a' }, { path: 'b' }, { path: 'c' }])
    const failed = vi.fn()
    const pick = usePhotoPick({
      store: async ({ path }) => {
        if (path === 'b') throw new Error('refused')
        return { key: path, src: path }
      },
      together,
      failed,
    })
    expect((await pick(4)).map(({ key }) => key)).toEqual(kept)
    expect(choose.mock.lastCall![0]).toMatchObject({ count: 4 })
    expect(failed).toHaveBeenCalledOnce()
  },
)
