import { Text, useTheme } from 'brindo'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { useRead } from '@/core-services/query-cache/reads'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { segmentOf } from '@/core-services/requests/path_segment'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { AfterFailure } from '../after_failure'
import { deliveryChoices, noteChoice, SET_DELIVERY_PREFERENCE } from '../delivery_preferences'
import { DetailLoading } from '../notification_preferences_loading'
import { DisclosureRow, PreferencesPage } from '../preference_rows'
import { TogglePreference } from '../toggle_preference'
import {
  buildDeliveryPreferencesUrl,
  type Notifiable,
  notifiablePath,
  requestAttrsOf,
  type ShownPreference,
  shownPreferences,
} from './group_preferences'
import { useRefetchOnLeaving } from './use_refetch_on_leaving'

const PROBLEM = 'There was a problem loading your preferences. Please try again.'

type Heading = { listHeading: string | undefined }

/** What one group may tell the person of. */
export function GroupsNotificationPreferencesDetail({ route }: ScreenProps<'GroupsNotificationPreferencesDetail'>) {
  const id = segmentOf(route.params?.notifiable_id)
  if (!id) return <WithoutNotifiable />
  return (
    <Loaded key={id} loading={<DetailLoading />}>
      <NotifiableLoaded path={notifiablePath(id)} listHeading={route.params.listHeading} />
    </Loaded>
  )
}

function WithoutNotifiable({ error }: { error?: unknown }) {
  const navigation = useNavigation()
  const buttons = [{ text: 'OK', onPress: () => navigation.goBack() }]
  return <AfterFailure tell={() => uILogAlert({ type: 'error', error, title: 'Oops!', message: PROBLEM, buttons })} />
}

function NotifiableLoaded({ path, listHeading }: Heading & { path: string }) {
  const { data, included, failure } = useRead<Notifiable | null>(path, { failed: null })
  if (!data) return <WithoutNotifiable error={failure} />
  return <Preferences notifiable={{ data, included }} listHeading={listHeading} />
}

function Preferences({ notifiable, listHeading }: Heading & { notifiable: Document<Notifiable> }) {
  const navigation = useNavigation()
  const choicesPath = buildDeliveryPreferencesUrl(notifiable.included ?? [])
  const { data: choices, failure } = useRead<Resource[] | null>(choicesPath, { failed: null })
  useRefetchOnLeaving(choicesPath)

  const { title } = notifiable.data.attributes
  useTitle(title)

  function giveUp() {
    uILogAlert({ type: 'error', error: failure, title: PROBLEM })
    navigation.goBack()
  }

  if (!choices) return <AfterFailure tell={giveUp} />
  return (
    <PreferencesPage>
      <ListSegment variant="no-surface" heading={listHeading}>
        {shownPreferences(notifiable, choices).map((preference) =>
          preference.filters ? (
            <DetailedPreference key={preference.option_key} preference={preference} choicesPath={choicesPath} />
          ) : (
            <TogglePreference
              key={preference.option_key}
              preference={preference}
              requestAttrs={requestAttrsOf(preference)}
              url={SET_DELIVERY_PREFERENCE}
              onChange={(isOn) => noteChoice(choicesPath, deliveryChoices, preference.option_key, isOn)}
              readPath={choicesPath}
            />
          ),
        )}
      </ListSegment>
    </PreferencesPage>
  )
}

function DetailedPreference({ preference, choicesPath }: { preference: ShownPreference; choicesPath: string }) {
  const { text3 } = useTheme()
  const navigation = useNavigation()
  const open = () =>
    navigation.navigate('GroupsNotificationPreferencesPreferenceOptions', {
      preference,
      refetchPreferencesUrl: choicesPath,
      requestAttrs: requestAttrsOf(preference),
      url: SET_DELIVERY_PREFERENCE,
    })
  return (
    <DisclosureRow label={preference.label} onPress={open}>
      {!preference.switchValue && <Text style={{ color: text3 }}>Off</Text>}
    </DisclosureRow>
  )
}
