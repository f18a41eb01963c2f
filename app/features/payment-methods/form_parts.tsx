// What the forms about bank accounts share.
import { Button, Heading, Input, type InputProps, platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { CheckinsLogo } from '@/ui-foundation/pictures/checkins_logo'

export const Field = ({ label, ...input }: InputProps & { label: string }) => (
  <View style={styles.field}>
    <Input secondary label={label} accessibilityLabel={label.trim()} {...input} style={styles.input} />
  </View>
)

export function Success({ text, onDone }: { text: string; onDone: () => void }) {
  const { surface0 } = useTheme()
  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={styles.success}>
      <CheckinsLogo />
      <Heading level={1} style={formStyles.bold}>
        Success!
      </Heading>
      <Text style={styles.successText}>{text}</Text>
      <Button text="Done" onPress={onDone} />
    </ScrollView>
  )
}

export const formStyles = StyleSheet.create({
  page: { flexGrow: 1, gap: space(2), padding: platformMargin },
  centred: { textAlign: 'center' },
  picture: { width: '100%', height: 100 },
  button: { alignSelf: 'center' },
  bold: { fontWeight: '700' },
})

const styles = StyleSheet.create({
  field: { gap: space(0.5) },
  input: { fontSize: 16, fontWeight: '400', paddingHorizontal: 12 },
  success: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  successText: { maxWidth: '70%', textAlign: 'center', marginTop: space(2), marginBottom: space(4) },
})
