import { defineHandover } from '@/context'
import type { ImageInfo } from '@/platform/camera'
import type { SavedDrawing } from '@/ui/components/drawing'

export const signature = defineHandover<undefined, ImageInfo & SavedDrawing>('signature')
