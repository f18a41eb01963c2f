import {
  AudioAdapter,
  ClipboardAdapter,
  HapticAdapter,
  ImagePickerAdapter,
  LinkingAdapter,
  LogAdapter,
  VideoAdapter,
} from './adapter_kinds'

// These objects stay and get other operations, so that whoever imported one early reaches the app's.
export const Clipboard = new ClipboardAdapter()
export const Audio = new AudioAdapter()
export const Video = new VideoAdapter()
export const ImagePicker = new ImagePickerAdapter()
export const Log = new LogAdapter()
export const Linking = new LinkingAdapter()
export const Haptic = new HapticAdapter()

interface Adapters {
  clipboard: ClipboardAdapter
  audio: AudioAdapter
  video: VideoAdapter
  imagePicker: ImagePickerAdapter
  log?: LogAdapter
  linking?: LinkingAdapter
  haptic?: HapticAdapter
}

export const ChatAdapters = {
  /** Replaces all seven: one that isn't given goes back to its default. */
  configure({ clipboard, audio, video, imagePicker, log, linking, haptic }: Adapters): void {
    Object.assign(Clipboard, clipboard)
    Object.assign(Audio, audio)
    Object.assign(Video, video)
    Object.assign(ImagePicker, imagePicker)
    Object.assign(Log, log ?? new LogAdapter())
    Object.assign(Linking, linking ?? new LinkingAdapter())
    Object.assign(Haptic, haptic ?? new HapticAdapter())
  },
}
