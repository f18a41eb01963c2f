/*
 * Draws one filter as a row of three controls: its kind, its value and a button to remove it. The
 * component holds no draft of its own: each edit goes up through `onChange` as a whole new
 * `FilterRow`, and the changed row comes back as a prop. Kinds and log types are both picked
 * through `Choice`, which asks in an alert of the host.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { host } from '../host'
import { Text, TextInput } from '../ui'
import { useIsDimmed } from '../ui/dimmed'
import { RemoveButton } from '../ui/section_parts'
import { useDevToolsTheme } from '../ui/theme'
import { type FilterKind, type FilterRow, isTypeKind, type LogType, withKind } from './log_filters'

/**
 * The `Record` type demands a label for each kind, and the order here is the order of the choices
 * in the alert.
 */
const kindLabels: Record<FilterKind, string> = {
  typeIs: 'Type is',
  typeIsNot: 'Type is not',
  contains: 'Log includes',
  doesNotContain: 'Log excludes',
}

const typeLabels: Record<LogType, string> = { info: 'Info', log: 'Log', warn: 'Warning', error: 'Error' }

type LogOptionProps = { row: FilterRow; onChange: (row: FilterRow) => void; onRemove: () => void }

export function LogOption({ row, onChange, onRemove }: LogOptionProps) {
  const { borderContrastHigh, text4 } = useDevToolsTheme()
  // Types are picked from a list, keywords are typed. Both inputs are declared at module level, so
  // the text field stays mounted and keeps its focus from letter to letter; a component made
  // during render would be mounted anew each time.
  const ValueInput = isTypeKind(row.type) ? LogTypeInput : LogKeywordInput
  return (
    <View style={[styles.box, { borderColor: borderContrastHigh }]}>
      <FilterTypeInput value={row.type} onChange={(kind) => onChange(withKind(row, kind))} />
      <ValueInput value={row.value} onChange={(value) => onChange({ ...row, value })} />
      <RemoveButton label="Remove filter" color={text4} onPress={onRemove} />
    </View>
  )
}

type InputProps<Value> = { value: string; onChange: (value: Value) => void }

function FilterTypeInput(props: InputProps<FilterKind>) {
  const { borderContrastHigh } = useDevToolsTheme()
  const style = { borderRightWidth: 1, borderColor: borderContrastHigh }
  return <Choice {...props} question="Select filter type" labels={kindLabels} style={style} />
}

const LogTypeInput = (props: InputProps<string>) => (
  <Choice {...props} question="Select log type" labels={typeLabels} style={styles.value} />
)

const LogKeywordInput = ({ value, onChange }: InputProps<string>) => (
  <TextInput
    placeholder="Enter keywords or regex"
    autoCapitalize="none"
    value={value}
    onChangeText={onChange}
    style={[styles.value, styles.borderless]}
  />
)

type ChoiceProps<Value extends string> = InputProps<Value> & {
  question: string
  labels: Record<Value, string>
  style: StyleProp<ViewStyle>
}

function Choice<Value extends string>({ question, labels, value, onChange, style }: ChoiceProps<Value>) {
  const isDimmed = useIsDimmed()
  const choices = Object.entries(labels) as [Value, string][]
  // Undefined for a value without a label, such as the '' that `withKind` leaves when a keyword
  // can't become a type. The button then shows no text, and its accessible name is the question.
  const label = choices.find(([choice]) => choice === value)?.[1]
  const ask = () =>
    host().Alert.alert(question, '', [
      ...choices.map(([choice, text]) => ({ text, onPress: () => onChange(choice) })),
      { text: 'Cancel', style: 'cancel' },
    ])
  return (
    <Pressable
      role="button"
      aria-label={label ?? question}
      disabled={isDimmed}
      onPress={ask}
      style={[styles.choice, style]}
    >
      <Text>{label}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 4 },
  choice: { alignSelf: 'stretch', justifyContent: 'center', padding: 8 },
  value: { flexGrow: 1, flexBasis: 0 },
  borderless: { borderWidth: 0 },
})
