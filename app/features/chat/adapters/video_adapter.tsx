import { VideoAdapter, type VideoPlayerProps } from 'chat/core'
import { useImperativeHandle, useRef, useState } from 'react'
import { Video, type VideoHandle } from '@/platform/media/video'

function Player({ ref, source, aspectRatio, style, ...props }: VideoPlayerProps) {
  const video = useRef<VideoHandle>(null)
  const [isFullscreen, setIsFullscreen] = useState(false)
  useImperativeHandle(
    ref,
    () => ({
      play: () => video.current?.play(),
      pause: () => video.current?.pause(),
      presentFullscreenPlayer: () => video.current?.enterFullscreen(),
      dismissFullscreen: () => video.current?.exitFullscreen(),
    }),
    [],
  )

  // The phone tells of each change once, when it has happened.
  const tell = (isNowFullscreen: boolean) => {
    setIsFullscreen(isNowFullscreen)
    const listeners = isNowFullscreen
      ? [props.onFullscreenPlayerWillPresent, props.onFullscreenPlayerDidPresent]
      : [props.onFullscreenPlayerWillDismiss, props.onFullscreenPlayerDidDismiss]
    for (const listener of listeners) listener?.()
  }
  return (
    <Video
      ref={video}
      uri={source.uri}
      style={[style, { aspectRatio }]}
      controls={isFullscreen}
      onFullscreenChange={tell}
    />
  )
}

export const videoAdapter = new VideoAdapter({ Player })
