import { chooseFiles } from './browser_file_chooser'
import type { MediaOptions, MediaPermission, PickedMedium, PickerResult } from './picked_files'

// A browser's file chooser needs no permission, so only a journey can refuse one.
const declared = () => globalThis.kirkwayTest?.mediaPermissions ?? {}

export const requestCameraPermission = async (): Promise<MediaPermission> => declared().camera ?? 'granted'

export const requestLibraryPermission = async (): Promise<MediaPermission> => declared().library ?? 'granted'

/** Asks for no permission itself. */
export const launchCamera = async (options: MediaOptions = {}): Promise<PickerResult<PickedMedium>> =>
  toResult(await chooseFiles({ accept: acceptedTypes(options), fromCamera: true }))

/** Asks for no permission itself. */
export async function launchLibrary(options: MediaOptions = {}): Promise<PickerResult<PickedMedium>> {
  const files = await chooseFiles({ accept: acceptedTypes(options), multiple: options.multiple ?? false })
  return toResult(options.maxFiles ? files.slice(0, options.maxFiles) : files)
}

/** A browser doesn't end the page behind its chooser. */
export const interruptedPick = async (_since: number, _options: MediaOptions): Promise<PickerResult<PickedMedium>> => ({
  canceled: true,
  assets: [],
})

const acceptedTypes = ({ withVideos }: MediaOptions) => (withVideos ? 'image/*,video/*' : 'image/*')

const toResult = async (files: File[]): Promise<PickerResult<PickedMedium>> => ({
  canceled: files.length === 0,
  assets: await Promise.all(files.map(toMedium)),
})

async function toMedium(file: File): Promise<PickedMedium> {
  const uri = URL.createObjectURL(file)
  const sides = await (file.type.startsWith('video/') ? sidesOfVideo(uri) : sidesOfPhoto(uri))
  return { uri, fileName: file.name, mimeType: file.type || undefined, fileSize: file.size, ...sides }
}

type Sides = Pick<PickedMedium, 'width' | 'height'>

// What the browser can't read has sides of 0.
const sidesOfPhoto = (uri: string) =>
  new Promise<Sides>((resolve) => {
    const photo = new Image()
    photo.onload = photo.onerror = () => resolve({ width: photo.naturalWidth, height: photo.naturalHeight })
    photo.src = uri
  })

const sidesOfVideo = (uri: string) =>
  new Promise<Sides>((resolve) => {
    const video = document.createElement('video')
    video.preload = 'metadata'
    video.onloadedmetadata = video.onerror = () => resolve({ width: video.videoWidth, height: video.videoHeight })
    video.src = uri
  })
