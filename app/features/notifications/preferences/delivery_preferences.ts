import { changeHeldData, readKey } from '@/core-services/query-cache/held_answers'
import type { Resource } from '@/core-services/requests/json_api'

export const SET_DELIVERY_PREFERENCE = '/notifications/v2/me/set_delivery_preference'

/** A setting that a switch stands for. The service says what is to be sent for on and for off. */
export interface Switchable {
  switchValue: boolean
  switchCanBeChanged: boolean
  enabled_value: object
  disabled_value: object
}

/** Names a setting to the service. */
export type RequestAttrs = Record<string, string>

/** One kind of notification that can be switched off. */
export interface PreferenceAttributes extends Pick<Switchable, 'enabled_value' | 'disabled_value'> {
  label: string
  option_key: string
}

/** By which attribute a list of stored choices names them, and in which it holds on or off. */
interface ChoiceShape {
  name: string
  value: string
}

export const deliveryChoices: ChoiceShape = { name: 'option_key', value: 'enabled' }
export const filterChoices: ChoiceShape = { name: 'key', value: 'value' }

/** Whatever has never been chosen is on. */
export function switchStateIn(choices: Resource[], shape: ChoiceShape, name: string) {
  const stored = choices.find(({ attributes }) => attributes[shape.name] === name)
  return { switchValue: stored ? Boolean(stored.attributes[shape.value]) : true, switchCanBeChanged: true }
}

export function noteChoice(readPath: string, shape: ChoiceShape, name: string, value: boolean): void {
  changeHeldData<Resource[]>(readKey(readPath), (choices) => [
    ...choices.filter(({ attributes }) => attributes[shape.name] !== name),
    { type: 'Choice', id: name, attributes: { [shape.name]: name, [shape.value]: value } },
  ])
}

export const switchBody = (switchable: Switchable, requestAttrs: RequestAttrs, value: boolean) => ({
  data: { attributes: { ...requestAttrs, ...(value ? switchable.enabled_value : switchable.disabled_value) } },
})

/** `where[name]=value`, or `where[name][]=value` for each of a list. */
export const whereQuery = (conditions: Record<string, string | string[] | undefined>): string =>
  Object.entries(conditions)
    .flatMap(([name, value = '']) =>
      Array.isArray(value)
        ? value.map((one) => `where[${name}][]=${encodeURIComponent(one)}`)
        : `where[${name}]=${encodeURIComponent(value)}`,
    )
    .join('&')

export const deliveryPreferencesPath = (conditions: Parameters<typeof whereQuery>[0]) =>
  `/notifications/v2/me/delivery_preferences?${whereQuery(conditions)}`
