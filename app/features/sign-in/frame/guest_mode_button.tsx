import { StackActions } from '@react-navigation/native'
import { platformMargin } from 'brindo'
import { type ReactNode, useCallback } from 'react'
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native'
import { navigationRef, useNavigationState } from '@/core-services/app-state/visit_port'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useLastCampus } from '@/core-services/session/session_context'
import { useBackButton } from '@/platform/navigation/back_button'

const prompts = ['PromptForEmail', 'PromptForPhone']

/** Takes a guest who was asked to sign in back to looking round. So does the phone's own back button meanwhile. */
export function GuestModeButton({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const { forceLogin, isInGuestMode } = useGlobalsFor('auth')
  const campusId = useLastCampus()?.id
  const { currentRoute, canGoBack } = useNavigationState()
  const isGuestSigningIn = forceLogin && isInGuestMode

  const returnToGuestMode = useCallback(() => {
    if (!isGuestSigningIn) return false
    // Not the nearest navigation: the button is also drawn behind the sign-in screens.
    const container = navigationRef.current
    const hasFollowedLink = container?.getRootState()?.routes.some(({ name }) => name === 'AutoSelectedOrg')
    // The link's church lies above the sign-in that the guest was sent to.
    if (hasFollowedLink) container?.goBack()
    else container?.dispatch(StackActions.push('GuestMode', { campus_id: campusId }))
    return true
  }, [isGuestSigningIn, campusId])
  useBackButton(returnToGuestMode)

  const isFirst = prompts.includes(currentRoute?.name ?? '') || !canGoBack
  if (!isGuestSigningIn || !isFirst) return null
  return (
    <TouchableOpacity
      // The arrow lies behind the screens; the place to touch lies over it, and is enough for a screen reader.
      aria-hidden={!!children}
      focusable={!children}
      accessibilityRole="button"
      accessibilityLabel="Back"
      onPress={returnToGuestMode}
      style={[{ left: platformMargin, minWidth: 32 }, style]}
    >
      {children}
    </TouchableOpacity>
  )
}
