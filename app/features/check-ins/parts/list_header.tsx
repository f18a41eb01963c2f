import { Heading, platformMargin, space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { CheckinsLogo } from '@/ui-foundation/pictures/checkins_logo'

export const ListHeader = ({ heading, text }: { heading: string; text?: string }) => (
  <>
    <View style={styles.header}>
      <CheckinsLogo />
      <Heading level={2} style={styles.centered}>
        {heading}
      </Heading>
      {text && <Text style={[styles.centered, styles.text]}>{text}</Text>}
    </View>
    <ItemSeparator leftPadded={false} />
  </>
)

const styles = StyleSheet.create({
  header: { alignItems: 'center', paddingHorizontal: platformMargin, paddingVertical: space(4) },
  centered: { textAlign: 'center' },
  text: { marginTop: space(1) },
})
