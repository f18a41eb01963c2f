import { Directory, File, Paths } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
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
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import { operatingSystem } from '../device/operating_system'
import { Alert } from '../windows/alert'
import { BottomSheet } from '../windows/bottom_sheet'
import { inSystemWindow } from '../windows/system_window'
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
  return toResult(
    inSystemWindow(() => launchCameraAsync({ ...pickerOptions(options), mediaTypes })),
    options,
  )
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
export const launchLibrary = (options: MediaOptions = {}): Promise<PickerResult<PickedMedium>> =>
  toResult(
    inSystemWindow(() => launchImageLibraryAsync(pickerOptions(options))),
    options,
  )

/** What was picked, or taken since then, when Android had ended the app behind its camera or library. */
export async function interruptedPick(since: number): Promise<PickerResult<PickedMedium>> {
  const found = await getPendingResultAsync()
  if (found && 'assets' in found) return resultOf(found)
  const photo = await leftByCamera(since)
  return { canceled: !photo, assets: photo ? [photo] : [] }
}

/** The library's answer is lost when the whole app was ended. The camera's file still lies where it was asked for. */
async function leftByCamera(since: number): Promise<PickedMedium | undefined> {
  const folder = new Directory(Paths.cache, 'ImagePicker')
  const entries = folder.exists ? folder.list() : []
  const file = entries.find(
    (entry): entry is File =>
      entry instanceof File && entry.extension === '.jpeg' && !!entry.size && (entry.modificationTime ?? 0) >= since,
  )
  if (!file) return undefined
  const { width, height } = await ImageManipulator.manipulate(file.uri).renderAsync()
  return { uri: file.uri, fileName: file.name, mimeType: 'image/jpeg', fileSize: file.size, width, height }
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
  // Or an iPhone's photo comes as HEIC, which few others can show.
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  videoQuality: UIImagePickerControllerQualityType.High,
})

/** Phones fail as a whole when they can't read one of the chosen files, such as one that only a cloud holds. */
async function toResult(
  picking: Promise<ImagePickerResult>,
  options: MediaOptions,
): Promise<PickerResult<PickedMedium>> {
  try {
    const { canceled, assets } = resultOf(await picking)
    const fitting: PickedMedium[] = []
    // One after the other: each takes up to 100 MB of memory.
    for (const medium of assets) fitting.push(await fit(medium, options))
    return { canceled, assets: fitting }
  } catch {
    Alert.alert('Oops!', "Your phone couldn't read what you chose. Please try again, or choose something else.")
    return { canceled: true, assets: [] }
  }
}

async function fit(medium: PickedMedium, { maxSide, quality }: MediaOptions): Promise<PickedMedium> {
  if (!maxSide || Math.max(medium.width, medium.height) <= maxSide) return medium
  const work = ImageManipulator.manipulate(medium.uri, { maxWidth: maxSide, maxHeight: maxSide })
  const photo = await work.renderAsync()
  const { uri, width, height } = await photo.saveAsync({ format: SaveFormat.JPEG, compress: quality ?? 1 })
  work.release()
  photo.release()
  const fileName = medium.fileName?.replace(/(\.\w+)?$/, '.jpg')
  return { uri, fileName, mimeType: 'image/jpeg', fileSize: undefined, width, height }
}

const resultOf = ({ canceled, assets }: ImagePickerResult): PickerResult<PickedMedium> => ({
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
