import { platformMargin, ScrollView } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native'
import { appEvents, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import type { Resource } from '@/core-services/requests/json_api'
import { useSetGlobalFor } from '@/core-services/session/globals_context'
import { SafeAreaView, useWindowDimensions } from '@/platform/device/display'
import { KeyboardAvoidingView } from '@/platform/gestures/keyboard'
import { openURL } from '@/platform/navigation/links'
import { HELP_LOGIN_URL } from '@/ui-foundation/app_links'
import { emailChurch } from '@/ui-foundation/contact/email_church'
import { SendingModal } from '@/ui-foundation/modal/sending_form'
import { type Action, offerActions } from '@/ui-foundation/offer_actions'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import type { SignInNavigation } from '../sign_in_routes'
import { GuestModeButton } from './guest_mode_button'

interface LogoViewProps {
  organization: Resource | null
  navigation: Pick<SignInNavigation, 'reset'>
  /** What the screen itself offers, in front of the rest. */
  helpOptions?: Action[]
  loadingModalVisible?: boolean
  /** Back ends the loader, and so does "Cancel", which comes after a while. */
  onStopWaiting?: () => void
  keyboardAvoidingViewEnabled?: boolean
  style?: StyleProp<ViewStyle>
  wrapperStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

function askForHelp(contactEmail: string | undefined): void {
  if (contactEmail) emailChurch(contactEmail, 'help')
  else openURL(HELP_LOGIN_URL).catch(() => {})
}

/**
 * The frame of the sign-in screens that belong to a church. Logo, arrow and "Help" are drawn behind all of them, where
 * they stand still; here are the places to touch.
 */
export function LogoView({
  organization,
  navigation,
  helpOptions = [],
  loadingModalVisible = false,
  onStopWaiting = () => {},
  keyboardAvoidingViewEnabled = true,
  style,
  wrapperStyle,
  children,
}: LogoViewProps) {
  const { height } = useWindowDimensions()
  const setGuestMode = useSetGlobalFor('auth', 'isInGuestMode')
  const setForceLogin = useSetGlobalFor('auth', 'forceLogin')

  const selectDifferentChurch = () => {
    setGuestMode(false)
    setForceLogin(false)
    appEvents.emit(SET_POSTLOGIN_URL, '')
    navigation.reset({ index: 0, routes: [{ name: 'FindChurch' }] })
  }
  const pressHelp = () =>
    offerActions([
      ...helpOptions,
      { label: 'Select a different church', action: selectDifferentChurch },
      { label: 'Need help?', action: () => askForHelp(organization?.attributes['contact_email']) },
    ])

  return (
    <SafeAreaView style={[styles.fill, wrapperStyle]}>
      <SetSystemBarsStyles scenario="white" />
      <SendingModal endsByBack of={{ isSending: loadingModalVisible, stopWaiting: onStopWaiting }} />
      <KeyboardAvoidingView behavior="padding" enabled={keyboardAvoidingViewEnabled} style={styles.fill}>
        <GuestModeButton style={styles.corner} />
        <TouchableOpacity
          accessibilityLabel="Help"
          accessibilityRole="button"
          hitSlop={{ top: 20, bottom: 20, left: 30, right: 30 }}
          onPress={pressHelp}
          style={[styles.corner, styles.help]}
        />
        <ScrollView
          contentContainerStyle={[styles.content, { paddingTop: height / 7 + 32, minHeight: height / 2 }, style]}
        >
          <View style={styles.paper}>{children}</View>
        </ScrollView>
      </KeyboardAvoidingView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  corner: { position: 'absolute', top: 0, height: 32, zIndex: 3000 },
  help: { right: platformMargin, minWidth: 78 },
  content: { flexGrow: 1, justifyContent: 'space-between', paddingBottom: 16, paddingHorizontal: 32 },
  paper: { backgroundColor: 'white' },
})
