import { Heading, Select, type SelectProps, space } from 'brindo'
import { StyleSheet, View } from 'react-native'

interface SelectionButtonProps
  extends Pick<SelectProps, 'image' | 'onPress' | 'disabled' | 'textStyle' | 'ellipsizeMode'> {
  title?: string
  buttonText: string
}

export const SelectionButton = ({ title, buttonText, ...select }: SelectionButtonProps) => (
  <View>
    {title && (
      <Heading level={4} style={styles.title}>
        {title}
      </Heading>
    )}
    <Select {...select} title={buttonText} accessibilityLabel={title} style={styles.field} />
  </View>
)

const styles = StyleSheet.create({
  title: { textAlign: 'center', marginBottom: space(1) },
  field: { minHeight: 50 },
})
