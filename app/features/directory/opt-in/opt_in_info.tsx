/*
 * Draws one person's tick box and, while it is ticked, the details that can be shared. The items
 * are split in two: contact items go to `OptInContactInfo`, which may hide them as a group, and
 * the others are listed directly. Each change is turned into a new copy of the record and sent to
 * `onUpdate`, and the block redraws from the `personData` that comes back.
 */
import { Avatar, Checkbox, space, spokenGroup, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { Animated, FadeIn, LinearTransition } from '@/platform/drawing/view_transitions'
import type { OptInFieldItem, OptInPersonData } from '../opt_in_records'
import { isContactField, withItem, withListing } from './opt_in_changes'
import { OptInContactInfo } from './opt_in_contact_info'
import { boxIcon, indent, OptInItems, PersonOfItems } from './opt_in_item'

interface OptInInfoProps {
  personData: OptInPersonData
  onUpdate: (personData: OptInPersonData) => void
}

/** One person: whether they are listed, and below that what they share. */
export function OptInInfo({ personData, onUpdate }: OptInInfoProps) {
  const { includePerson, name, avatarUrl, initials, items } = personData
  // `withItem` finds the item by identity, so it must be the very object from `personData.items`.
  // The filters below keep those objects; a copy would match nothing and the tick would be lost.
  const handleCheckChange = (value: boolean, item: OptInFieldItem) => onUpdate(withItem(personData, item, value))
  const label = (
    <View style={styles.person}>
      <Avatar size={56} image={avatarUrl ?? undefined} text={initials} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  )
  // Unticking a person removes the details from view and clears the items that are not contact
  // items. If an email address and one other item were ticked, ticking the person again brings
  // back the email address ticked and the other item unticked.
  return (
    <Animated.View {...spokenGroup(name)} layout={LinearTransition} style={styles.section}>
      <Checkbox
        checked={includePerson}
        onCheckedChange={(isListed) => onUpdate(withListing(personData, isListed))}
        iconProps={boxIcon(includePerson)}
        label={label}
        accessibilityLabel={name}
      />
      {includePerson && (
        <Animated.View entering={FadeIn} style={styles.details}>
          <PersonOfItems value={name}>
            <OptInItems items={items.filter((item) => !isContactField(item))} onCheckedChange={handleCheckChange} />
            <OptInContactInfo
              personData={personData}
              items={items.filter(isContactField)}
              onCheckedChange={handleCheckChange}
              onUpdate={onUpdate}
            />
          </PersonOfItems>
        </Animated.View>
      )}
    </Animated.View>
  )
}

/**
 * The details are indented by the width of the box and its gap, so they line up with the person's
 * label.
 */
const styles = StyleSheet.create({
  section: { paddingVertical: space(1) },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space(1.5) },
  name: { flex: 1, fontSize: 18 },
  details: { marginLeft: indent, marginTop: space(1) },
})
