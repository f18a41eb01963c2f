import { Icon, platformMargin, space, Text, TextLink, useTheme } from 'brindo'
import { useContext, useState } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { ofType, type Resource, withoutRepeats } from '@/core-services/requests/json_api'
import { capitalizeFirstLetter } from '@/core-services/requests/utilities'
import { type Group, GroupContext, myGroupBaseUrl, withGroupsVersion } from '@/features/group-discovery'
import { openURL } from '@/platform/navigation/links'
import { FieldBox, FormSection, TextSection } from '@/ui-foundation/inputs/form_elements'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { SelectPicker } from './select_picker'

type LocationType = 'physical' | 'virtual'

interface LocationPickerProps {
  group: Group
  eventLocation: Resource | undefined
  selectedType: string | undefined
  /** A location's id, or a link. */
  selectedLocation: string | undefined
  onChangeHandler: (type: LocationType, idOrLink: string) => void
}

/** With the place that is held, also before the others are there: the row must say what will be sent. */
function useLocationOptions(groupId: string, heldId: string, eventLocation: Resource | undefined) {
  const { included } = useContext(GroupContext)
  const path = `${myGroupBaseUrl(groupId)}/locations?per_page=100&fields[Location]=name`
  const { data = [] } = useReadBehind<Resource[]>({ path, options: withGroupsVersion() })
  const held = ofType([...included, ...(eventLocation ? [eventLocation] : [])], 'Location').filter(
    ({ id }) => id === heldId,
  )
  return [
    { title: 'No Location', value: '' },
    ...withoutRepeats([...data, ...held]).map(({ id, attributes }) => ({ title: attributes['name'] ?? '', value: id })),
  ]
}

export function LocationPicker({
  group,
  eventLocation,
  selectedType,
  selectedLocation = '',
  onChangeHandler,
}: LocationPickerProps) {
  const type: LocationType = selectedType === 'virtual' ? 'virtual' : 'physical'
  // Each type keeps its value while the other is shown.
  const [kept, setKept] = useState({ physical: '', virtual: '' })
  const values = { ...kept, [type]: selectedLocation }
  const options = useLocationOptions(group.id, values.physical, eventLocation)
  const report = (chosen: LocationType, value = values[chosen]) => {
    setKept(values)
    onChangeHandler(chosen, value)
  }
  const settings = group.attributes.corvane_settings_url
  return (
    <>
      <FormSection title="Location Type">
        <FieldBox>
          <TypeRow type="physical" selected={type === 'physical'} onPress={report} />
          <ItemSeparator />
          <TypeRow type="virtual" selected={type === 'virtual'} onPress={report} />
        </FieldBox>
      </FormSection>
      {type === 'physical' ? (
        <FormSection title="Address">
          <FieldBox>
            <SelectPicker
              options={options}
              value={values.physical}
              accessibilityLabel="Address"
              onSelectHandler={(id) => report('physical', id)}
            />
          </FieldBox>
          <Text footnote style={styles.footnote}>
            Add or edit locations in{' '}
            <TextLink style={styles.link} onPress={() => settings && openURL(settings).catch(() => {})}>
              group settings
            </TextLink>
          </Text>
        </FormSection>
      ) : (
        <TextSection
          title="Link"
          placeholder="Enter URL"
          inputMode="url"
          value={values.virtual}
          onChangeText={(link) => report('virtual', link)}
        />
      )}
    </>
  )
}

function TypeRow({
  type,
  selected,
  onPress,
}: {
  type: LocationType
  selected: boolean
  onPress: (type: LocationType) => void
}) {
  const { brand } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      aria-checked={selected}
      style={styles.type}
      onPress={() => onPress(type)}
    >
      <Text>{capitalizeFirstLetter(type)}</Text>
      {selected && <Icon name="general#check" size={16} style={{ color: brand }} />}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  type: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: space(2),
    paddingHorizontal: platformMargin,
  },
  footnote: { marginTop: space(1), marginHorizontal: platformMargin },
  link: { fontSize: 13 },
})
