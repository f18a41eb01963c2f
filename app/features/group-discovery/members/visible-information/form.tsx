import {
  Avatar,
  Checkbox,
  Heading,
  platformMargin,
  ScrollView,
  space,
  Text,
  TextLink,
  useIsCramped,
  useTheme,
} from 'brindo'
import type { Dispatch, ReactNode } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { initials } from '@/core-services/session/person_names'
import { PersonStore } from '@/core-services/session/person_store'
import { usePersonStore } from '@/core-services/session/person_store_hooks'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { spelled } from '@/ui-foundation/spelled'
import { InfoStatusBanner, StatusBannerContent, StatusBannerText } from '@/ui-foundation/status_banner'
import { ProfileEditorSheet } from '../../parts/profile_editor_sheet'
import { type FormAction, type FormState, savedAttributes } from './shared_attributes'

/** Photo, address and number are those of the person's profile, and follow it when it is edited. */
export function Form({ state, dispatch }: { state: FormState; dispatch: Dispatch<FormAction> }) {
  const { name, avatar, emailAddresses, phoneNumbers, applyToCurrentGroups } = state
  const { text2, text3 } = useTheme()
  useUnsavedChanges(savedAttributes(state))
  const person = usePersonStore('person')
  const numberOfLines = useIsCramped() ? undefined : 1
  const email = PersonStore.primaryEmail ?? person?.emails?.[0]?.attributes['address']
  const phone = PersonStore.primaryPhoneNumber ?? person?.phoneNumbers?.[0]?.attributes['number'] ?? ''

  const line = (text: string, checked: boolean, type: Exclude<FormAction['type'], 'SET_FORM_VALUES'>, key?: number) => (
    <FormCheckbox
      key={key}
      disabled={!name.shared}
      checked={checked}
      accessibilityLabel={type === 'TOGGLE_PHONE' ? spelled(text) : text}
      onPress={() => dispatch({ type })}
    >
      <Text secondary numberOfLines={numberOfLines} style={{ flex: 1, color: name.shared ? text2 : text3 }}>
        {text}
      </Text>
    </FormCheckbox>
  )

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={{ gap: space(1) }}>
        <Heading level={3}>Edit your visible information</Heading>
        <Text secondary>Select the information you would like to be visible to the other members of this group.</Text>
        {name.must_share_reason ? (
          <InfoStatusBanner style={{ marginTop: space(1) }}>
            <StatusBannerContent>
              <StatusBannerText>{name.must_share_reason}</StatusBannerText>
            </StatusBannerContent>
          </InfoStatusBanner>
        ) : null}
      </View>
      <View>
        <FormCheckbox
          disabled={!!name.must_share_reason}
          checked={name.shared}
          onPress={() => dispatch({ type: 'TOGGLE_NAME' })}
        >
          <Avatar size={56} image={person?.attributes['avatar_url']} text={person ? initials(person) : undefined} />
          <Text numberOfLines={numberOfLines} style={styles.name}>
            {name.value}
          </Text>
        </FormCheckbox>
        <View style={styles.details}>
          {line('Include profile photo', avatar.shared, 'TOGGLE_AVATAR')}
          {emailAddresses.map(({ shared }, place) => line(email, shared, 'TOGGLE_EMAIL', place))}
          {phoneNumbers.map(({ shared }, place) => line(phone, shared, 'TOGGLE_PHONE', place))}
        </View>
      </View>
      {line('Apply to existing groups', applyToCurrentGroups, 'TOGGLE_APPLY_TO_CURRENT_GROUPS')}
      <Disclaimers />
    </ScrollView>
  )
}

interface FormCheckboxProps {
  disabled: boolean
  checked: boolean
  accessibilityLabel?: string
  onPress: () => void
  children: ReactNode
}

function FormCheckbox({ children, ...box }: FormCheckboxProps) {
  const { tint5 } = useTheme()
  return (
    <Checkbox
      {...box}
      iconProps={{
        type: 'FontAwesome6',
        name: box.checked ? 'square-check' : 'square',
        solid: box.checked,
        size: 24,
        style: box.disabled && { color: tint5 },
      }}
      label={<View style={styles.label}>{children}</View>}
    />
  )
}

function Disclaimers() {
  const editor = useModal()
  const closeEditor = () => {
    // A sheet tells of its closing twice.
    if (editor.isVisible) PersonStore.updateCurrentPersonsProfile().catch(() => {})
    editor.close()
  }
  return (
    <View style={{ gap: space(1) }}>
      <Text footnote>Leaders will always have access to this information</Text>
      <TouchableOpacity accessibilityRole="button" onPress={editor.open}>
        <Text footnote>
          Groups uses your primary contact information, which can be{' '}
          <TextLink accessibilityRole="none" style={{ fontSize: 13 }}>
            edited in your profile
          </TextLink>
        </Text>
      </TouchableOpacity>
      <ProfileEditorSheet visible={editor.isVisible} onClose={closeEditor} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { padding: platformMargin, gap: space(3) },
  label: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: 18, marginLeft: space(1.5) },
  details: { marginLeft: 52, marginTop: space(2), gap: space(2) },
})
