import { ariaState } from 'brindo/primitives'
import { type ReactNode, useState } from 'react'
import { StyleSheet, View, type ViewProps } from 'react-native'
import { PlatformPressable } from '../display/buttons/platform_pressable'
import { Heading } from '../display/heading'
import { Icon } from '../display/icon'
import { Text } from '../display/text'
import { showAlert } from '../host/host'
import { useChatTheme } from '../theme/theme_context'

type Titled = { title: string; children: ReactNode }

export const onPress = () => showAlert('Button clicked')

export function CollapsableSection({ title, isLast, children }: Titled & { isLast: boolean }) {
  const borderColor = useChatTheme().colors.fillColorNeutral020
  const [expanded, setExpanded] = useState(false)
  return (
    <View style={{ borderColor, borderTopWidth: 1, borderBottomWidth: Number(isLast) }}>
      <PlatformPressable
        accessibilityRole="button"
        {...ariaState({ expanded })}
        onPress={() => setExpanded(!expanded)}
        style={styles.header}
      >
        <Heading>{title}</Heading>
        <Icon name={expanded ? 'general.minus' : 'general.plus'} size={16} />
      </PlatformPressable>
      {expanded && <View style={styles.groups}>{children}</View>}
    </View>
  )
}

export const ShowcaseGroup = ({ title, description, children }: Titled & { description: string }) => (
  <View style={styles.group}>
    <View>
      <Heading variant="h3">{title}</Heading>
      {!!description && <Text variant="tertiary">{description}</Text>}
    </View>
    {children}
  </View>
)

export const Row = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.row, style]} />

export const Column = ({ style, ...props }: ViewProps) => <View {...props} style={[styles.column, style]} />

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 16 },
  groups: { gap: 48, paddingBottom: 24 },
  group: { gap: 24 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 16 },
  column: { gap: 16 },
})
