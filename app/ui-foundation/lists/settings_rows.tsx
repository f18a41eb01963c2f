import { Switch, type SwitchProps, space, Text, useFontScale, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { ListItem } from './list_item'

interface LinkRowProps {
  text: string
  icon?: string
  /** What is chosen behind the row. */
  value?: string
  /** From this text size on the value stands below the text. */
  stacksAbove?: number
  onPress: () => void
}

export function LinkRow({ text, icon, value, stacksAbove = Infinity, onPress }: LinkRowProps) {
  const { text3 } = useTheme()
  const isStacked = useFontScale() > stacksAbove
  return (
    <ListItem accessibilityLabel={text.trim()} accessibilityValue={{ text: value }} onPress={onPress}>
      {icon && <ListItem.Icon name={icon} />}
      <ListItem.Content style={styles.content}>
        <View style={[styles.grown, !isStacked && styles.line]}>
          <Text>{text}</Text>
          {!!value && <Text style={[styles.value, { color: text3 }]}>{value}</Text>}
        </View>
        <ListItem.PlatformDisclosure />
      </ListItem.Content>
    </ListItem>
  )
}

export function SwitchRow({ text, ...props }: SwitchProps & { text: string }) {
  return (
    <ListItem>
      <ListItem.Content style={styles.content}>
        <Text style={styles.grown}>{text}</Text>
        <Switch {...props} />
      </ListItem.Content>
    </ListItem>
  )
}

export function RadioRow({ text, checked, onPress }: { text: string; checked: boolean; onPress: () => void }) {
  return (
    <ListItem accessibilityRole="radio" accessibilityState={{ checked }} onPress={onPress}>
      <ListItem.Content>
        <Text style={styles.value}>{text}</Text>
        <ListItem.SelectedIcon selected={checked} />
      </ListItem.Content>
    </ListItem>
  )
}

export function ActionRow({ text, footnote, onPress }: { text: string; footnote?: string; onPress: () => void }) {
  return (
    <ListItem accessibilityRole="button" onPress={onPress}>
      <ListItem.Content>
        <View style={styles.grown}>
          <Text>{text}</Text>
          {footnote && <Text footnote>{footnote}</Text>}
        </View>
      </ListItem.Content>
    </ListItem>
  )
}

const styles = StyleSheet.create({
  content: { gap: space(1) },
  grown: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space(1) },
  value: { flexShrink: 1 },
})
