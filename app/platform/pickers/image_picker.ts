import {
  getPendingResultAsync,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  type MediaType,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
  UIImagePickerControllerQualityType,
} from 'expo-image-picker'
import { operatingSystem } from '../device/operating_system'
import { BottomSheet } from '../windows/bottom_sheet'
import type { MediaOptions, MediaPermission, PickedMedium, PickerResult } from './picked_files'

export const requestCameraPermission = async (): Promise<MediaPermission> =>
  (await requestCameraPermissionsAsync()).status

export const requestLibraryPermission = async (): Promise<MediaPermission> =>
  (await requestMediaLibraryPermissionsAsync()).status

/** Asks for no permission itself. */
export async function launchCamera(options: MediaOptions = {}): Promise<PickerResult<PickedMedium>> {
  const mustChoose = operatingSystem === 'android' && options.withVideos
  const mediaTypes = mustChoose ? await choosePhotoOrVideo() : mediaTypesOf(options)
  if (mediaTypes.length === 0) return { canceled: true, assets: [] }
  return toResult(await launchCameraAsync({ ...pickerOptions(options), mediaTypes }))
}

/** Android opens its camera for photos or for videos, not for both. Nothing when the person leaves. */
const choosePhotoOrVideo = () =>
  new Promise<MediaType[]>((resolve) => {
    const kinds: MediaType[] = ['images', 'videos']
    BottomSheet.showBottomSheetWithOptions(['Photo', 'Video', 'Cancel'], null, null, 2, null, (index = 2) =>
      resolve(kinds.slice(index, index + 1)),
    )
  })

/** Asks for no permission itself. */
export const launchLibrary = async (options: MediaOptions = {}): Promise<PickerResult<PickedMedium>> =>
  toResult(await launchImageLibraryAsync(pickerOptions(options)))

/** What was picked when Android had ended the app behind its camera or library. It tells this once. */
export async function interruptedPick(): Promise<PickerResult<PickedMedium>> {
  const found = await getPendingResultAsync()
  return found && 'assets' in found ? toResult(found) : { canceled: true, assets: [] }
}

const mediaTypesOf = ({ withVideos }: MediaOptions): MediaType[] => (withVideos ? ['images', 'videos'] : ['images'])

const pickerOptions = (options: MediaOptions): ImagePickerOptions => ({
  mediaTypes: mediaTypesOf(options),
  allowsEditing: false,
  allowsMultipleSelection: options.multiple ?? false,
  // For both, 0 is "as the system allows".
  selectionLimit: options.maxFiles ?? 0,
  videoMaxDuration: options.maxVideoSeconds ?? 0,
  quality: options.quality ?? 1,
  videoQuality: UIImagePickerControllerQualityType.High,
})

const toResult = ({ canceled, assets }: ImagePickerResult): PickerResult<PickedMedium> => ({
  canceled,
  assets: (assets ?? []).map(({ uri, fileName, mimeType, fileSize, width, height }) => ({
    uri,
    fileName: fileName ?? undefined,
    mimeType,
    fileSize,
    width,
    height,
  })),
})
