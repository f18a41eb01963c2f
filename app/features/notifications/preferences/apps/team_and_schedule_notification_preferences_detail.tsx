import type { ReactNode } from 'react'
import { useChoice } from '@/core-services/query-cache/choices'
import { changeHeldData, readKey } from '@/core-services/query-cache/held_answers'
import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { Request } from '@/core-services/signed-requests/request'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { rereadNow, withAttributes } from '../accepted_changes'
import {
  deliveryChoices,
  deliveryPreferencesPath,
  noteChoice,
  type PreferenceAttributes,
  SET_DELIVERY_PREFERENCE,
  switchStateIn,
} from '../delivery_preferences'
import { DetailLoading } from '../notification_preferences_loading'
import { Explanation, PreferencesPage } from '../preference_rows'
import { TogglePreference } from '../toggle_preference'
import { AppChoice, tellOfFailedChoice } from './app_choice'
import { AppNames } from './app_logo'

const ME = '/services/v2/me'
const NOTIFIABLES = '/services/v2/me/notifiables?include=preferences&per_page=100'

type Volunteer = Resource<{ preferred_app?: string }>
type Notifiable = Resource<{ notifications_app_id: string }>

async function updatePreferredApp(preferred_app: string | undefined) {
  await Request.patch(ME, { data: { attributes: { preferred_app } } })
  changeHeldData<Volunteer>(readKey(ME), (me) => withAttributes(me, { preferred_app }))
}

/** Which app gets the person's own team and schedule notifications and, if it is this one, which of them. */
export const TeamAndScheduleNotificationPreferencesDetail = () => (
  <Loaded what="your preferences" loading={<DetailLoading />}>
    <PersonLoaded />
  </Loaded>
)

function PersonLoaded() {
  const { data: person } = useRead<Volunteer>(ME)
  const { data: notifiables, included } = useRead<Notifiable[]>(NOTIFIABLES)
  const own = notifiables.find(({ id }) => id === `Person-${person.id}`)
  if (!own) return <Choices person={person} />
  return <TypesLoaded person={person} notifiable={own} types={included as Resource<PreferenceAttributes>[]} />
}

interface TypesLoadedProps {
  person: Volunteer
  notifiable: Notifiable
  types: Resource<PreferenceAttributes>[]
}

function TypesLoaded({ person, notifiable, types }: TypesLoadedProps) {
  const place = { app_id: notifiable.attributes.notifications_app_id, notifiable_key: notifiable.id }
  const choicesPath = deliveryPreferencesPath(place)
  const { data: choices } = useRead<Resource[]>(choicesPath)
  return (
    <Choices person={person}>
      <ListSegment variant="no-surface" heading="Notification types">
        {types.map(({ id, attributes: type }) => (
          <TogglePreference
            key={id}
            preference={{ ...type, ...switchStateIn(choices, deliveryChoices, type.option_key) }}
            requestAttrs={{ ...place, option_key: type.option_key }}
            url={SET_DELIVERY_PREFERENCE}
            onChange={(isOn) => noteChoice(choicesPath, deliveryChoices, type.option_key, isOn)}
            readPath={choicesPath}
          />
        ))}
      </ListSegment>
    </Choices>
  )
}

/** Its children show only while this app is the chosen one. */
function Choices({ person, children }: { person: Volunteer; children?: ReactNode }) {
  const { value: chosen, choose } = useChoice(person.attributes.preferred_app, {
    name: 'app for team and schedule',
    send: updatePreferredApp,
    failure: tellOfFailedChoice,
    thenRead: () => rereadNow(readKey(ME)),
  })
  return (
    <PreferencesPage>
      <ListSegment variant="no-surface" heading="Preferred app">
        <AppChoice appName={AppNames.Kirkway} isChosen={chosen === 'kirkway'} onPress={() => choose('kirkway')} />
        <AppChoice appName={AppNames.Didivizo} isChosen={chosen === 'services'} onPress={() => choose('services')} />
      </ListSegment>
      <Explanation>
        Choose which app receives your personal team/schedule notifications. This does not include chat notifications.
      </Explanation>
      {chosen === 'kirkway' && children}
    </PreferencesPage>
  )
}
