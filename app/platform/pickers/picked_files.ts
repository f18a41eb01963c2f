/** `undetermined`: nobody has been asked yet. */
export type MediaPermission = 'granted' | 'denied' | 'undetermined'

export interface MediaOptions {
  /** Videos as well as photos. */
  withVideos?: boolean | undefined
  /** Of the library only. */
  multiple?: boolean | undefined
  maxFiles?: number | undefined
  /** How little a photo is compressed, from 0 to 1. */
  quality?: number | undefined
  /** In pixels. A phone makes a larger photo smaller; a browser leaves it as it is. */
  maxSide?: number | undefined
  maxVideoSeconds?: number | undefined
}

/** A photo or a video. Its sides are in pixels, 0 where the system can't tell; its size is in bytes. */
export interface PickedMedium {
  uri: string
  fileName: string | undefined
  mimeType: string | undefined
  fileSize: number | undefined
  width: number
  height: number
}

export interface PickedDocument {
  uri: string
  name: string
  mimeType: string | undefined
  size: number | undefined
}

export interface PickerResult<Asset> {
  canceled: boolean
  /** Empty when the person has left the picker. */
  assets: Asset[]
}
