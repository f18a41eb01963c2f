import { operatingSystem } from '@/platform/device/operating_system'
import { openSettings } from '@/platform/navigation/links'
import {
  launchCamera,
  launchLibrary,
  requestCameraPermission,
  requestLibraryPermission,
} from '@/platform/pickers/image_picker'
import type { MediaOptions, MediaPermission } from '@/platform/pickers/picked_files'
import { Alert } from '@/platform/windows/alert'

const MAX_SIDE = 5184
const MAX_MEGABYTES = 50
/** Newer iPhones take larger ones. */
const LIMITS = { quality: 0.8, maxSide: MAX_SIDE }

type Measures = Partial<Record<'width' | 'height' | 'fileSize' | 'size', number | undefined>>

interface CameraOptions {
  checkSize?: boolean
}

/** Photos from the camera and the library. Where one is refused, the person has been told why before the call fails. */
export const ImageManager = {
  permissionIsAllowed: (status: MediaPermission) => status === 'granted',

  async getCameraPermission(): Promise<boolean> {
    if (ImageManager.permissionIsAllowed(await requestCameraPermission())) return true
    ImageManager.showChangePermissionsAlert(
      'Camera Access Disabled',
      'To use your camera, open settings and enable camera access.',
    )
    return false
  },

  async getPickerPermission(): Promise<boolean> {
    // Android's picker hands over only what is chosen, and needs no permission for that.
    if (operatingSystem === 'android') return true
    if (ImageManager.permissionIsAllowed(await requestLibraryPermission())) return true
    ImageManager.showChangePermissionsAlert(
      'Photo Access Disabled',
      'To access your photos, open settings and enable photos access.',
    )
    return false
  },

  /** The local address of the photo taken. */
  async openCamera({ checkSize }: CameraOptions = {}): Promise<string> {
    if (!(await ImageManager.getCameraPermission())) throw new Error('Permission denied')
    const [photo] = (await launchCamera(LIMITS)).assets
    if (!photo) throw new Error('No image selected')
    if (checkSize && !ImageManager.isValidSize(photo)) throw new Error('Photo too large')
    return photo.uri
  },

  /** The local addresses of the photos chosen. */
  async openPicker(options: CameraOptions & Pick<MediaOptions, 'multiple' | 'maxFiles'> = {}): Promise<string[]> {
    const { checkSize, multiple, maxFiles } = options
    if (!(await ImageManager.getPickerPermission())) throw new Error('Permission denied')
    const { canceled, assets } = await launchLibrary({ multiple, maxFiles, ...LIMITS })
    if (canceled) throw new Error('User cancelled image picker')
    if (checkSize && !assets.every(ImageManager.isValidSize)) throw new Error('Photo too large')
    return assets.map(({ uri }) => uri)
  },

  /** Tells the person when it isn't. */
  isValidSize(photo: Measures): boolean {
    const complaint = sizeComplaint(photo)
    if (complaint) ImageManager.showPhotoSizeErrorAlert(complaint)
    return !complaint
  },

  showPhotoSizeErrorAlert(message: string): void {
    Alert.alert('Photo too large', message, [{ text: 'OK' }])
  },

  showChangePermissionsAlert(title: string, message: string): void {
    Alert.alert(title, message, [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Open Settings', onPress: () => void openSettings().catch(() => {}) },
    ])
  },
}

function sizeComplaint({ width = 0, height = 0, fileSize, size }: Measures): string | undefined {
  if (width > MAX_SIDE || height > MAX_SIDE) return `Image size should be less than or equal to ${MAX_SIDE}x${MAX_SIDE}`
  const isHeavy = (fileSize ?? size ?? 0) > MAX_MEGABYTES * 1024 * 1024
  return isHeavy ? `The selected photo is greater than ${MAX_MEGABYTES}MB in size.` : undefined
}
