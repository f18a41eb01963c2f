import { ImagePickerAdapter } from 'chat/core'
import { launchCamera, launchLibrary } from '@/platform/pickers/image_picker'
import { ImageManager } from '@/ui-foundation/files/image_manager'

const options = { withVideos: true, multiple: true, maxFiles: 5, quality: 1, maxVideoSeconds: 300 }

const refused = { canceled: true }

export const imagePickerAdapter = new ImagePickerAdapter({
  openCameraAsync: async () => ((await ImageManager.getCameraPermission()) ? launchCamera(options) : refused),
  openImageLibraryAsync: async () => ((await ImageManager.getPickerPermission()) ? launchLibrary(options) : refused),
})
