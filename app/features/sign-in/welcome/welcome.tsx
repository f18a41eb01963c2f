import { Button } from 'brindo'
import { useEffect, useEffectEvent } from 'react'
import { isFullSetupURL } from '@/app-shell/addresses/address_predicates'
import { clipboardHoldsAddress, readCopiedText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { get_startedImage } from '@/ui-foundation/pictures/image_assets'
import type { SignInScreenProps } from '../sign_in_routes'
import { useLaunch } from './launch_link'
import { OnboardingPage } from './onboarding_page'

/** Whoever installed the app from a church's page may have its link on the clipboard. */
async function maySetupLinkBeCopied(): Promise<boolean> {
  // An iPhone tells everybody when an app reads the text. So there it is read only after they have agreed.
  return operatingSystem === 'ios' ? clipboardHoldsAddress() : isFullSetupURL(await readCopiedText())
}

export function Welcome({ navigation }: SignInScreenProps<'Welcome'>) {
  const launch = useEffectEvent(useLaunch('welcome', navigation))
  useEffect(() => void launch(), [])

  const getStarted = async () => {
    const mayBeCopied = await maySetupLinkBeCopied().catch(() => false)
    navigation.navigate(mayBeCopied ? 'SetupLinkPermission' : 'GetStarted')
  }

  return (
    <OnboardingPage title={'Kirkway\nconnects you\nwith the life of\nyour church.'} picture={get_startedImage}>
      <Button text="Get started" onPress={getStarted} />
    </OnboardingPage>
  )
}
