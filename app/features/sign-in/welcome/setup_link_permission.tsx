import { Button, Text } from 'brindo'
import { churchSubdomain, isFullSetupURL } from '@/app-shell/addresses/address_predicates'
import { readCopiedText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { locationImage } from '@/ui-foundation/pictures/image_assets'
import type { SignInScreenProps } from '../sign_in_routes'
import { OnboardingPage } from './onboarding_page'

const verb = operatingSystem === 'ios' ? 'copy' : 'use'

async function copiedChurch(): Promise<string> {
  const text = await readCopiedText().catch(() => '')
  return isFullSetupURL(text) ? churchSubdomain(text) : ''
}

export function SetupLinkPermission({ navigation }: SignInScreenProps<'SetupLinkPermission'>) {
  const followCopiedLink = async () => {
    const subdomain = await copiedChurch()
    if (subdomain) navigation.navigate('AutoSelectedOrg', { subdomain })
    else navigation.navigate('GetStarted')
  }
  return (
    <OnboardingPage title="Let's get you to your church" picture={locationImage} pictureWhenWide="lower">
      <Text>
        {`You installed this app from your\nchurch's setup link. Can we ${verb}\nthat link to help you finish?`}
      </Text>
      <Button text="Yes! Use the link" onPress={followCopiedLink} />
      <Button
        plain
        text="No thanks, I'll search manually"
        onPress={() => navigation.navigate('FindChurch', { searchByPostalCode: true })}
      />
    </OnboardingPage>
  )
}
