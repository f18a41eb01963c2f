import { useLayoutEffect } from 'react'
import { useIsServicesUser } from '@/app-shell/built_in_pages'
import { FeatureEnabled } from '@/app-shell/feature_flags'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { Configs } from '@/core-services/monitoring/config_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { fullNameForPerson } from '@/core-services/session/person_names'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { MyDirectorySettings } from '@/features/directory'
import { useGivingIsActive, usePaymentsOrg } from '@/features/giving'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { ActionRow, LinkRow } from '@/ui-foundation/lists/settings_rows'
import { AppInfo } from './app_info'
import { useLateRow } from './data/late_rows'
import { useIsPublishingAdministrator } from './data/publishing_person'
import { ProfileHouseholdSection } from './profile_household_section'
import { DraftModeToggle } from './settings/draft_mode_toggle'
import { PreferencesSection } from './settings/preferences_section'
import { SettingsPage } from './settings/settings_page'

/** "Profile and settings". Some of its routes open the editor or lead on to the household. */
export function ProfileIndex({ navigation, route }: ScreenProps<'Profile'>) {
  const isAdministrator = useIsPublishingAdministrator(usePersonStore('personId') ?? '')
  const isServicesUser = useIsServicesUser()
  const canGoBack = navigation.canGoBack()
  useLayoutEffect(() => navigation.setOptions({ animation: canGoBack ? 'default' : 'none' }), [navigation, canGoBack])

  return (
    <SettingsPage>
      <MyStuffSection route={route} />
      <PreferencesSection isServicesUser={isServicesUser} />
      {isAdministrator && <DraftModeToggle />}
      {/* Before that is known, the tools would push all this away from under a finger. */}
      {isAdministrator !== undefined && (
        <>
          <FeatureEnabled name="ENABLE_client_info">
            <AboutSection />
          </FeatureEnabled>
          <FeatureEnabled name="ENABLE_app_crash">
            <DeveloperSection />
          </FeatureEnabled>
          <AppInfo />
        </>
      )}
    </SettingsPage>
  )
}

function MyStuffSection({ route }: Pick<ScreenProps<'Profile'>, 'route'>) {
  const person = usePersonStore('person')
  if (!person) return null
  return (
    <ListSegment variant="no-surface" heading={fullNameForPerson(person) || undefined}>
      <ProfileHouseholdSection person={person} params={route.params} />
      {person.attributes['directory_status'] === 'participant' && <MyDirectorySettings route={route} />}
      <MyPaymentMethodsSection />
    </ListSegment>
  )
}

function MyPaymentMethodsSection() {
  const { navigate } = useNavigation()
  const org = usePaymentsOrg()
  // Whoever gives in the app pays through that account.
  const takesPayments = useLateRow('payments', org && !!org.attributes.stripe_account_identifier, useGivingIsActive())
  if (!takesPayments) return null
  return <LinkRow icon="payment-methods-o" text="Payment methods" onPress={() => navigate('MyPaymentMethodsList')} />
}

function AboutSection() {
  const { navigate } = useNavigation()
  return (
    <ListSegment variant="no-surface" heading="About">
      <LinkRow text="Client info" onPress={() => navigate('ClientInfo')} />
    </ListSegment>
  )
}

function DeveloperSection() {
  const { navigate } = useNavigation()
  return (
    <ListSegment variant="no-surface" heading="Testing">
      <ActionRow text=" Trigger app crash" onPress={() => LogManager.triggerCrash()} />
      <LinkRow text=" Access token" onPress={() => navigate('AccessTokenDetails')} />
      {Configs.is_auth_v2_enabled === true && (
        <LinkRow text=" Access token Auth V2" onPress={() => navigate('AccessTokenAuthV2')} />
      )}
    </ListSegment>
  )
}
