import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
  UIImagePickerControllerQualityType,
} from 'expo-image-picker'
import type { MediaOptions, MediaPermission, PickedMedium, PickerResult } from './picked_files'

export const requestCameraPermission = async (): Promise<MediaPermission> =>
  (await requestCameraPermissionsAsync()).status

export const requestLibraryPermission = async (): Promise<MediaPermission> =>
  (await requestMediaLibraryPermissionsAsync()).status

/** Asks for no permission itself. */
export const launchCamera = async (options: MediaOptions = {}): Promise<PickerResult<PickedMedium>> =>
  toResult(await launchCameraAsync(pickerOptions(options)))

/** Asks for no permission itself. */
export const launchLibrary = async (options: MediaOptions = {}): Promise<PickerResult<PickedMedium>> =>
  toResult(await launchImageLibraryAsync(pickerOptions(options)))

const pickerOptions = (options: MediaOptions): ImagePickerOptions => ({
  mediaTypes: options.withVideos ? ['images', 'videos'] : ['images'],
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
