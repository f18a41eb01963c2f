import { Button, Heading, platformMargin, space, useTheme } from 'brindo'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import illustration from '@/assets/profile/Account-Deleted-Illustration.png'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { tellFailure } from '@/core-services/query-cache/writes'
import { LottieLoader } from '@/ui-foundation/lottie_loader'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { deleteAccount, deletion, leaveDeletedAccount } from './account_deletion'

/** The person has confirmed on the screen before: the deletion begins at once. */
export function DeleteUserAccount({ navigation, route }: ScreenProps<'DeleteUserAccount'>) {
  const { sessionKey } = route.params
  const { surface0 } = useTheme()
  const [isDeleted, setIsDeleted] = useState(false)

  const leave = () => {
    if (!navigation.isFocused()) return
    if (navigation.canGoBack()) navigation.goBack()
    else proposeVisit('/me', { actionType: 'reset' })
  }
  const tellOfRefusal = (error: unknown) => {
    const message = 'There was an error deleting your account. Please try again.'
    uILogAlert({ type: 'error', error, title: 'Error', message, buttons: [{ text: 'OK', onPress: leave }] })
    return undefined
  }
  const tellOfFailure = (error: unknown) => tellFailure({ ...deletion, failure: tellOfRefusal }, error, leave)
  const begunFor = useRef<string>(undefined)
  const begin = useEffectEvent((key: string) => {
    if (begunFor.current === key) return
    begunFor.current = key
    deleteAccount(key).then(() => setIsDeleted(true), tellOfFailure)
  })
  useEffect(() => begin(sessionKey), [sessionKey])

  return (
    <View style={[styles.page, { backgroundColor: surface0 }]}>
      <SetSystemBarsStyles scenario="default" />
      {isDeleted ? <Image source={illustration} style={styles.picture} /> : <LottieLoader style={styles.loader} />}
      <Heading level={3} style={styles.heading}>
        {isDeleted ? 'Your account has been deleted.' : 'Deleting your account...'}
      </Heading>
      {isDeleted && <Button text="Start over" onPress={() => leaveDeletedAccount(sessionKey)} />}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space(3), padding: platformMargin },
  loader: { width: 136, height: 136 },
  picture: { width: 200, height: 160 },
  heading: { textAlign: 'center' },
})
