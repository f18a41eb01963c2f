import type { Optional } from 'brindo/primitives'
import { useState } from 'react'
import { type AvatarFrameProps, ChatAvatarParts as Parts, type Presence } from './avatar_parts'

type CommonProps = AvatarFrameProps & Optional<{ showFallback: boolean; fallbackIconName: string }>

export type AvatarProps = CommonProps & Optional<{ sourceUri: string | null; presence: Presence }>

export function Avatar({ sourceUri, presence, showFallback, fallbackIconName, size = 'lg', ...frame }: AvatarProps) {
  const [failedUri, setFailedUri] = useState<string>()
  return (
    <Parts.Root size={size} {...frame}>
      <Parts.Mask>
        {showFallback || !sourceUri || sourceUri === failedUri ? (
          <Parts.ImageFallback name={fallbackIconName} />
        ) : (
          <Parts.Image sourceUri={sourceUri} onError={() => setFailedUri(sourceUri)} />
        )}
      </Parts.Mask>
      {presence && <Parts.Presence presence={presence} />}
    </Parts.Root>
  )
}

type AvatarGroupProps = CommonProps & Optional<{ sourceUris: string[] | null }>

export function AvatarGroup({ sourceUris, showFallback, fallbackIconName, size = 'lg', ...frame }: AvatarGroupProps) {
  return (
    <Parts.Root size={size} {...frame}>
      <Parts.Mask>
        {showFallback || !sourceUris?.length ? (
          <Parts.ImageFallback name={fallbackIconName} />
        ) : (
          <>
            <Parts.Group sourceUris={sourceUris} fallbackIconName={fallbackIconName} />
            <Parts.GroupLoader />
          </>
        )}
      </Parts.Mask>
    </Parts.Root>
  )
}
