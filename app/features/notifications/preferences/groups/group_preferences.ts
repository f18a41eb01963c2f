import { type Document, extractRelationship, type Resource } from '@/core-services/requests/json_api'
import {
  deliveryChoices,
  deliveryPreferencesPath,
  filterChoices,
  type PreferenceAttributes,
  type RequestAttrs,
  type Switchable,
  switchStateIn,
  whereQuery,
} from '../delivery_preferences'

export const NOTIFIABLES = '/groups/v2/me/notifiables?include=preferences&per_page=100'
export const SET_FILTER = '/notifications/v2/me/set_delivery_preference_filter'

/** `id` is a segment already. */
export const notifiablePath = (id: string) => `/groups/v2/me/notifiables/${id}?include=preferences`

/** What one can be notified about, such as a group. */
export type Notifiable = Resource<{ title: string }>

interface Filters {
  options?: { key: string; label: string; position: number }[]
  enabled_descriptions?: { state?: Record<string, boolean>; text: string }[]
  disabled_description?: string
}

interface GroupPreference extends PreferenceAttributes {
  position: number
  notifiable_app_id: string
  partition: string
  notifiable_key: string
  filters?: Filters | null
}

export type ShownPreference = GroupPreference & Switchable

const byPosition = (a: { position: number }, b: { position: number }) => a.position - b.position

/** The one read that covers the choices of all these preferences. */
export function buildDeliveryPreferencesUrl(preferences: Pick<Resource, 'attributes'>[]): string {
  const distinct = (name: keyof GroupPreference) => [
    ...new Set(preferences.map(({ attributes }) => String(attributes[name] ?? ''))),
  ]
  return deliveryPreferencesPath({
    app_id: distinct('notifiable_app_id'),
    partition: distinct('partition'),
    option_key: distinct('option_key'),
    notifiable_key: distinct('notifiable_key'),
  })
}

export function shownPreferences(
  { data, included = [] }: Document<Notifiable>,
  choices: Resource[],
): ShownPreference[] {
  const records = [extractRelationship({ included }, data.relationships?.['preferences']) ?? []].flat()
  return (records as Resource<GroupPreference>[])
    .map(({ attributes }) => ({ ...attributes, ...switchStateIn(choices, deliveryChoices, attributes.option_key) }))
    .sort(byPosition)
}

export const requestAttrsOf = (preference: GroupPreference): RequestAttrs => ({
  app_id: preference.notifiable_app_id,
  notifiable_key: preference.notifiable_key,
  option_key: preference.option_key,
  partition: preference.partition,
})

export const filtersPath = ({ app_id, notifiable_key, option_key }: RequestAttrs) =>
  `/notifications/v2/me/delivery_preference_filters?${whereQuery({ app_id, notifiable_key, option_key })}`

export const shownFilters = ({ options = [] }: Filters, choices: Resource[]) =>
  options
    .map((filter) => ({
      ...filter,
      ...switchStateIn(choices, filterChoices, filter.key),
      enabled_value: { value: true },
      disabled_value: { value: false },
    }))
    .sort(byPosition)

/** The text of the first entry that agrees with the filters on every one that it names. */
export function enabledDescription(
  { enabled_descriptions = [] }: Filters,
  shown: { key: string; switchValue: boolean }[],
): string | undefined {
  const values = new Map(shown.map(({ key, switchValue }) => [key, switchValue]))
  return enabled_descriptions.find(({ state }) =>
    Object.entries(state ?? {}).every(([key, value]) => values.get(key) === value),
  )?.text
}
