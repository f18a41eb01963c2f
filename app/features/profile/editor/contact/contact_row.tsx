import { platformMargin, Select, space, useFontScale, useIsCramped, useTheme } from 'brindo'
import { type ReactNode, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'
import { usePassedFocus } from '@/platform/device/kept_focus'
import { pageChanged } from '@/platform/gestures/second_taps'
import { IconButton } from '../icon_button'
import { OptionsModal } from '../options_modal'
import { contactKinds } from './contact_kinds'
import type { ContactList } from './contact_list'
import { ExpandingView, type ExpandingViewHandle } from './expanding_view'

export interface ItemProps {
  list: ContactList
  item: Resource
  personId?: string | undefined
  disabled?: boolean | undefined
  canDelete?: boolean | undefined
}

/** What all contact items have at the left of their inputs: the delete button and the location. */
export function ContactRow({ list, item, disabled, canDelete, children }: ItemProps & { children: ReactNode }) {
  const { borderContrastLow, buttonError } = useTheme()
  const view = useRef<ExpandingViewHandle>(null)
  const isCramped = useIsCramped()
  const hasDelete = canDelete && !disabled
  function remove() {
    list.beginRemoval(item.id)
    // The next one comes to lie under the finger.
    pageChanged()
    view.current?.close()
  }
  return (
    <ExpandingView ref={view} open={list.kind === 'Address'} onClosed={() => list.remove(item.id)}>
      <View
        {...usePassedFocus(false)}
        style={[
          styles.row,
          isCramped && styles.wrapped,
          (hasDelete || isCramped) && styles.withDelete,
          { borderColor: borderContrastLow },
        ]}
      >
        {hasDelete ? (
          <IconButton
            icon="general#minus-circle"
            size={20}
            color={buttonError}
            label={`Remove ${list.spokenTextOf(item)}`}
            onPress={remove}
          />
        ) : (
          isCramped && <View style={styles.indent} />
        )}
        <ItemLocationButton list={list} item={item} disabled={disabled} />
        {isCramped ? <View style={styles.below}>{children}</View> : children}
      </View>
    </ExpandingView>
  )
}

function ItemLocationButton({ list, item, disabled }: ItemProps) {
  const { borderContrastLow } = useTheme()
  const [isOpen, setIsOpen] = useState(false)
  const width = (disabled ? 118 : 86) * useFontScale(1.5)
  const isCramped = useIsCramped()
  const { location } = item.attributes
  return (
    <View style={[styles.location, isCramped ? styles.wide : { width, borderColor: borderContrastLow }]}>
      <Select
        title={location}
        accessibilityLabel="Select location"
        accessibilityValue={{ text: [location, list.spokenTextOf(item)].filter(Boolean).join(', ') }}
        disabled={disabled}
        onPress={() => setIsOpen(true)}
        style={styles.select}
        textStyle={styles.selectText}
      />
      <OptionsModal
        show={isOpen}
        spokenTitle="Location"
        data={contactKinds[list.kind].locations.map((text) => ({ text, value: text }))}
        value={location}
        onSave={(chosen) => list.change(item.id, { location: chosen })}
        onClose={() => setIsOpen(false)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingLeft: platformMargin, borderBottomWidth: 1 },
  // The button brings its own room.
  withDelete: { paddingLeft: platformMargin - space(1.5) },
  // As much as the input below has.
  indent: { width: space(1.5) },
  location: { alignSelf: 'stretch', justifyContent: 'center', borderRightWidth: 1 },
  wrapped: { flexWrap: 'wrap' },
  // So wide that the input never fits beside it.
  wide: { flexGrow: 1, flexBasis: '50%', borderRightWidth: 0 },
  below: { flexDirection: 'row', width: '100%', minHeight: 44 },
  select: { borderWidth: 0, backgroundColor: 'transparent', paddingLeft: 0, paddingRight: space(1) },
  selectText: { paddingRight: 0 },
})
