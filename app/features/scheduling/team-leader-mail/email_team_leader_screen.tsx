import { useEffect, useEffectEvent } from 'react'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { ModalHeaderButton } from '@/ui-foundation/modal/modal_header_button'
import { useLeaveOnceSent } from '../screen_hooks'
import { Page } from '../screen_parts'
import { usePendo } from '../use_pendo'
import { SendEmailContent } from './send_email_content'
import { useEmailForm } from './use_email_form'

export function ServicesEmailTeamLeaderScreen({ navigation }: ScreenProps<'ServicesEmailTeamLeaderScreen'>) {
  const { track } = usePendo()
  const { isSent, onSent } = useLeaveOnceSent()
  const form = useEmailForm(onSent, isSent)
  const { isReady } = form

  const sendCurrentValues = useEffectEvent(() => {
    track('Email team leader', { trackFromParentRoute: true })
    form.send()
  })
  useEffect(() => {
    navigation.setOptions({
      headerRight: () => (
        <ModalHeaderButton
          text="Send"
          accessibilityLabel="Send Email"
          disabled={!isReady}
          textStyle={{ color: 'white', opacity: isReady ? 1 : 0.7 }}
          onPress={() => sendCurrentValues()}
        />
      ),
    })
  }, [navigation, isReady])

  return (
    <Page>
      <SendEmailContent form={form} />
    </Page>
  )
}
