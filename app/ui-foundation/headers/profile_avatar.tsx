import { Avatar } from 'brindo'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { initials } from '@/core-services/session/person_names'
import type { PersonRecord } from '@/core-services/session/person_record'
import { useCurrentPerson } from '@/core-services/session/session_context'

type ProfileAvatarProps = {
  /** Shown while nobody is signed in. */
  fallback?: ReactNode
  /** A picture that has been chosen and not saved yet. */
  newPhotoURL?: string | undefined
  size?: number | undefined
  style?: StyleProp<ViewStyle>
}

/** The signed-in person. */
export function ProfileAvatar({ fallback = null, newPhotoURL, size, style }: ProfileAvatarProps) {
  const person = useCurrentPerson()
  if (!person.attributes) return fallback
  return (
    <Avatar
      size={size}
      style={style}
      image={newPhotoURL || person.attributes['avatar_url']}
      text={initials(person as PersonRecord)}
      defaultLoading={false}
    />
  )
}
