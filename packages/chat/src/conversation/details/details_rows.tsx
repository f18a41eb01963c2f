import { type ComponentRef, type ReactNode, useRef } from 'react'
import { Pressable, StyleSheet, type TextInput, View } from 'react-native'
import { Badge } from '../../display/badge'
import { Icon } from '../../display/icon'
import { MultilineInput } from '../../display/multiline_input'
import { Switch } from '../../display/switch'
import { Text } from '../../display/text'
import type { ChatGroup } from '../../service/conversations/conversation'
import { useChatTheme } from '../../theme/theme_context'

interface ListSectionProps {
  isStart: boolean
  isEnd: boolean
  showBottomBorder: boolean | undefined
  children: ReactNode
}

/** One row as its piece of a card. */
export function ListSection({ isStart, isEnd, showBottomBorder, children }: ListSectionProps) {
  const { surfaceColor100: backgroundColor, borderColorDefaultBase: borderBottomColor } = useChatTheme().colors
  const border = showBottomBorder && !isEnd && { borderBottomColor, borderBottomWidth: StyleSheet.hairlineWidth }
  return (
    <View style={[styles.section, { backgroundColor }, isStart && styles.start, isEnd && styles.end]}>
      <View style={[styles.inner, border]}>{children}</View>
    </View>
  )
}

export function TitleInput({
  canUpdate,
  title,
  setTitle,
}: {
  canUpdate: boolean
  title: string
  setTitle: (title: string) => void
}) {
  const { colors } = useChatTheme()
  const input = useRef<ComponentRef<typeof TextInput>>(null)
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={() => input.current?.focus()} style={styles.field}>
      <View style={styles.label}>
        <Text variant="tertiary">Title</Text>
        {!canUpdate && <Icon name="general.lock" color={colors.iconColorDefaultSecondary} />}
      </View>
      <MultilineInput
        ref={input}
        accessibilityLabel="Title"
        value={title}
        onChangeText={setTitle}
        editable={canUpdate}
        maxLength={255}
        returnKeyType="done"
        submitsOnReturn
        onSubmitEditing={() => input.current?.blur()}
        style={!canUpdate && { color: colors.textColorDefaultSecondary }}
      />
      {!title.trim() && (
        <View style={[styles.error, { borderTopColor: colors.statusErrorBorder }]}>
          <Text variant="footnote" style={{ color: colors.statusErrorText }}>
            A title is required for your conversation.
          </Text>
        </View>
      )}
    </Pressable>
  )
}

interface SettingRowProps {
  title: string
  subtitle?: string
  value: boolean
  onChange: (value: boolean) => void
}

export const SettingRow = ({ title, subtitle, value, onChange }: SettingRowProps) => (
  <View style={styles.setting}>
    <View style={styles.words}>
      <Text>{title}</Text>
      {!!subtitle && <Text variant="footnote">{subtitle}</Text>}
    </View>
    <Switch accessibilityLabel={title} value={value} onValueChange={onChange} />
  </View>
)

export const TeamsGroup = ({ teams }: { teams: ChatGroup[] }) => (
  <View style={styles.teams}>
    {teams.map(({ id, name }) => (
      <Badge key={id} label={name} />
    ))}
  </View>
)

const styles = StyleSheet.create({
  section: { paddingLeft: 16 },
  start: { borderTopLeftRadius: 8, borderTopRightRadius: 8, paddingTop: 4 },
  end: { borderBottomLeftRadius: 8, borderBottomRightRadius: 8, paddingBottom: 4, marginBottom: 16 },
  inner: { paddingVertical: 12, paddingRight: 16 },
  field: { gap: 8 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  error: { borderTopWidth: 1, paddingTop: 8 },
  setting: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  words: { flex: 1, gap: 2 },
  teams: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
})
