import type { ComponentType, ReactElement, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { chatHost } from './host'

/** A class whose instances offer the operations that they are made from. Each can be called on its own. */
function adapterKind<Operations extends object>(defaults: Operations) {
  return class {
    constructor(implementation?: Operations) {
      Object.assign(this, defaults, implementation)
    }
  } as new (
    implementation?: Operations,
  ) => Operations
}

const nothing = () => {}

export interface ClipboardAdapter {
  getStringAsync: () => Promise<string>
  setStringAsync: (text: string) => Promise<void>
}
export const ClipboardAdapter = adapterKind<ClipboardAdapter>({
  getStringAsync: async () => '',
  setStringAsync: async () => {},
})

/** Times are milliseconds. */
export interface AudioPlayback {
  isPlaying: boolean
  play: () => void
  pause: () => void
  duration: number
  position: number
  AudioPlayer?: ReactElement | undefined
}
export interface AudioAdapter {
  useAudio: (address: string) => AudioPlayback
}
export const AudioAdapter = adapterKind<AudioAdapter>({
  useAudio: () => ({ isPlaying: false, play: nothing, pause: nothing, duration: 0, position: 0 }),
})

export type VideoPlayerHandle = Record<'play' | 'pause' | 'presentFullscreenPlayer' | 'dismissFullscreen', () => void>
export interface VideoPlayerProps {
  ref?: Ref<VideoPlayerHandle> | undefined
  source: { uri: string }
  aspectRatio?: number | undefined
  style?: StyleProp<ViewStyle>
  onFullscreenPlayerWillPresent?: (() => void) | undefined
  onFullscreenPlayerDidPresent?: (() => void) | undefined
  onFullscreenPlayerWillDismiss?: (() => void) | undefined
  onFullscreenPlayerDidDismiss?: (() => void) | undefined
}
export interface VideoAdapter {
  Player: ComponentType<VideoPlayerProps>
}
export const VideoAdapter = adapterKind<VideoAdapter>({ Player: () => null })

interface ImagePickerAsset {
  uri: string
  fileName?: string | undefined
  mimeType?: string | undefined
  fileSize?: number | undefined
  width: number
  height: number
}
export interface ImagePickerResult {
  canceled: boolean
  assets?: ImagePickerAsset[] | undefined
}
/** The last one gives, once, what was picked when the system had ended the app meanwhile. */
export type ImagePickerAdapter = Record<
  'openCameraAsync' | 'openImageLibraryAsync',
  () => Promise<ImagePickerResult>
> & { getInterruptedAsync: (since: number) => Promise<ImagePickerResult> }
export const ImagePickerAdapter = adapterKind<ImagePickerAdapter>({
  openCameraAsync: async () => ({ canceled: true }),
  openImageLibraryAsync: async () => ({ canceled: true }),
  getInterruptedAsync: async () => ({ canceled: true }),
})

export interface LogAdapter {
  info: (message: string, data?: unknown) => void
}
export const LogAdapter = adapterKind<LogAdapter>({ info: nothing })

export interface LinkingAdapter {
  openURL: (address: string) => Promise<void>
  canOpenURL: (address: string) => Promise<boolean>
}
export const LinkingAdapter = adapterKind<LinkingAdapter>({
  openURL: (address) => chatHost().openURL(address),
  canOpenURL: (address) => chatHost().canOpenURL(address),
})

const noHaptics = {
  impactLight: nothing,
  impactMedium: nothing,
  impactHeavy: nothing,
  rigid: nothing,
  soft: nothing,
  notificationSuccess: nothing,
  notificationWarning: nothing,
  notificationError: nothing,
}
export type HapticAdapter = typeof noHaptics
export const HapticAdapter = adapterKind(noHaptics)
