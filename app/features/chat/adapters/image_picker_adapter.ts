import { ImagePickerAdapter } from 'chat/core'
import { interruptedPick, launchCamera, launchLibrary } from '@/platform/pickers/image_picker'
import { ImageManager } from '@/ui-foundation/files/image_manager'

// At the 20 megabits a second of most phones, longer videos would be larger than the 50 MB that the chat takes.
const options = { withVideos: true, multiple: true, maxFiles: 5, quality: 0.9, maxSide: 4096, maxVideoSeconds: 20 }

const refused = { canceled: true }

export const imagePickerAdapter = new ImagePickerAdapter({
  openCameraAsync: async () => ((await ImageManager.getCameraPermission()) ? launchCamera(options) : refused),
  openImageLibraryAsync: async () => ((await ImageManager.getPickerPermission()) ? launchLibrary(options) : refused),
  getInterruptedAsync: (since) => interruptedPick(since, options),
})
