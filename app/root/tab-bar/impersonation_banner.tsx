import { Text } from 'brindo'
import type { StyleProp, ViewStyle } from 'react-native'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { useIsImpersonating } from '@/core-services/tokens/impersonation_token'
import { ModeBanner } from './mode_banner'

/** Reminds an administrator whose account this is. */
export function ImpersonationBanner({ style }: { style?: StyleProp<ViewStyle> }) {
  const { attributes } = useCurrentPerson()
  if (!useIsImpersonating() || !attributes) return null
  return (
    <ModeBanner style={style}>
      <Text style={{ color: 'white' }}>{`Impersonating ${attributes.first_name} ${attributes.last_name}`}</Text>
    </ModeBanner>
  )
}
