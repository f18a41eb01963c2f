import { Directory, File, Paths } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  type MediaType,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
  UIImagePickerControllerQualityType,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker'
import { operatingSystem } from '../device/operating_system'
import { deleteFile } from '../files/cache_folder'
import { Alert } from '../windows/alert'
import { BottomSheet } from '../windows/bottom_sheet'
import { inSystemWindow } from '../windows/window_order'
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

const startedAt = Date.now()
/** Picks whose files are being made anew. */
let inWork = 0

/** It may take an iPhone long to fetch them from its cloud. Android may end the screens alone, and then never answers. */
const isOnItsWay = (since: number) => inWork > 0 || (operatingSystem === 'ios' && since >= startedAt)

/** What was picked, or taken since then, when Android had ended the app behind its camera or library. */
export async function interruptedPick(since: number, options: MediaOptions): Promise<PickerResult<PickedMedium>> {
  if (isOnItsWay(since)) return { canceled: true, assets: [] }
  const found = await getPendingResultAsync()
  const assets = found && 'assets' in found ? (found.assets ?? []) : leftByCamera(since)
  return toResult(Promise.resolve({ assets }), options)
}

/** The camera's answer is lost when the whole app was ended. What it took still lies where it was asked for. */
function leftByCamera(since: number): TakenMedium[] {
  const folder = new Directory(Paths.cache, 'ImagePicker')
  const entries = folder.exists ? folder.list() : []
  const taken = entries.find(
    (entry): entry is File => entry instanceof File && entry.size > 0 && (entry.modificationTime ?? 0) >= since,
  )
  if (!taken) return []
  const { uri, name: fileName, size: fileSize, type: mimeType } = taken
  return [{ uri, fileName, fileSize, mimeType, width: 0, height: 0 }]
}

const mediaTypesOf = ({ withVideos }: MediaOptions): MediaType[] => (withVideos ? ['images', 'videos'] : ['images'])

const pickerOptions = (options: MediaOptions): ImagePickerOptions => ({
  mediaTypes: mediaTypesOf(options),
  allowsEditing: false,
  allowsMultipleSelection: options.multiple ?? false,
  // For both, 0 is "as the system allows".
  selectionLimit: options.maxFiles ?? 0,
  videoMaxDuration: options.maxVideoSeconds ?? 0,
  // It is made anew here.
  quality: 1,
  // Or an iPhone's photo comes as HEIC, which few others can show.
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  videoQuality: UIImagePickerControllerQualityType.High,
})

type TakenMedium = Pick<ImagePickerAsset, 'uri' | 'width' | 'height'> & Partial<ImagePickerAsset>

async function toResult(
  picking: Promise<{ assets: TakenMedium[] | null }>,
  options: MediaOptions,
): Promise<PickerResult<PickedMedium>> {
  const media: PickedMedium[] = []
  let hasFailed = false
  const fail = () => {
    hasFailed = true
  }
  // Phones fail as a whole when they can't read one of the chosen files, such as one that only a cloud holds.
  const picked = await picking.catch(fail)
  inWork += 1
  // One after the other: each takes up to 100 MB of memory.
  for (const asset of picked?.assets ?? []) {
    await toMedium(asset, options).then((medium) => media.push(medium), fail)
  }
  inWork -= 1
  const isEmpty = media.length === 0
  if (hasFailed) {
    const what = isEmpty ? 'what you chose' : 'some of what you chose'
    Alert.alert('Oops!', `Your phone couldn't read ${what}. Please try again, or choose something else.`)
  }
  return { canceled: isEmpty, assets: media }
}

async function toMedium(asset: TakenMedium, { maxSide, quality = 1 }: MediaOptions): Promise<PickedMedium> {
  const { uri, width, height, mimeType, fileName, fileSize } = asset
  // The two kinds of pictures may move, and no camera takes them.
  if (mimeType && /^video|gif$|webp$/.test(mimeType))
    return { uri, width, height, mimeType, fileName: fileName ?? undefined, fileSize }
  // Phones leave the place in a photo where it was taken, also in one that they compress.
  const format = mimeType === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG
  const work = ImageManipulator.manipulate(uri, maxSide ? { maxWidth: maxSide, maxHeight: maxSide } : {})
  const photo = await work.renderAsync()
  const made = await photo.saveAsync({ format, compress: quality })
  work.release()
  photo.release()
  await deleteFile(uri)
  return {
    uri: made.uri,
    width: made.width,
    height: made.height,
    mimeType: `image/${format}`,
    fileName: fileName?.replace(/(\.\w+)?$/, `.${format}`),
    fileSize: new File(made.uri).size,
  }
}
