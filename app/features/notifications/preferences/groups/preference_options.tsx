import { Suspense } from 'react'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { Alert } from '@/platform/windows/alert'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { AfterFailure } from '../after_failure'
import { deliveryChoices, filterChoices, noteChoice, type RequestAttrs, switchStateIn } from '../delivery_preferences'
import { OptionsLoading } from '../notification_preferences_loading'
import { Explanation, PreferencesPage } from '../preference_rows'
import { TogglePreference } from '../toggle_preference'
import { enabledDescription, filtersPath, SET_FILTER, type ShownPreference, shownFilters } from './group_preferences'
import { useRefetchOnLeaving } from './use_refetch_on_leaving'

/** A preference with filters: its own switch and, while that is on, one for each filter. */
export function GroupsNotificationPreferencesPreferenceOptions({
  route,
}: ScreenProps<'GroupsNotificationPreferencesPreferenceOptions'>) {
  const { refetchPreferencesUrl: choicesPath, requestAttrs, url } = route.params
  const opened = route.params.preference as ShownPreference
  const { data: choices } = useRead<Resource[] | null>(choicesPath, { failed: null })
  const preference = { ...opened, ...(choices && switchStateIn(choices, deliveryChoices, opened.option_key)) }
  useRefetchOnLeaving(choicesPath)

  return (
    <PreferencesPage>
      <ListSegment variant="no-surface">
        <TogglePreference
          preference={preference}
          requestAttrs={requestAttrs}
          url={url}
          onChange={(isOn) => noteChoice(choicesPath, deliveryChoices, preference.option_key, isOn)}
          readPath={choicesPath}
        />
      </ListSegment>
      {preference.switchValue ? (
        <Suspense fallback={<OptionsLoading />}>
          <LoadedFilters preference={preference} requestAttrs={requestAttrs} />
        </Suspense>
      ) : (
        <Explanation footnote={false}>{preference.filters?.disabled_description}</Explanation>
      )}
    </PreferencesPage>
  )
}

function LoadedFilters({ preference, requestAttrs }: { preference: ShownPreference; requestAttrs: RequestAttrs }) {
  const navigation = useNavigation()
  const path = filtersPath(requestAttrs)
  const { data: choices } = useRead<Resource[] | null>(path, { failed: null })

  function giveUp() {
    Alert.alert('There was a problem loading your preference filters. Please try again.')
    navigation.goBack()
  }

  if (!choices) return <AfterFailure tell={giveUp} />
  const filters = preference.filters ?? {}
  const shown = shownFilters(filters, choices)
  return (
    <>
      <ListSegment variant="no-surface" heading="Include notifications">
        {shown.map((filter) => (
          <TogglePreference
            key={filter.key}
            preference={filter}
            requestAttrs={{ ...requestAttrs, key: filter.key }}
            url={SET_FILTER}
            onChange={(isOn) => noteChoice(path, filterChoices, filter.key, isOn)}
            readPath={path}
          />
        ))}
      </ListSegment>
      <Explanation>{enabledDescription(filters, shown)}</Explanation>
    </>
  )
}
