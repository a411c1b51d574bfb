import { defineHandover } from '@/context'
import type { SavedDrawing } from '@/ui/components/drawing'
import type { ImageInfo } from '@/platform/camera'

export const signature = defineHandover<undefined, ImageInfo & SavedDrawing>('signature')
