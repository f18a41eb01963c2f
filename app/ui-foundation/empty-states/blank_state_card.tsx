import { Button, space, Text } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { StyleSheet, View } from 'react-native'

interface BlankStateCardProps {
  text: string
  /** Leads to where there is more. Both are needed for the button to show. */
  exploreButtonText?: string | undefined
  onPressExploreButton?: (() => void) | undefined
}

/** Stands in a section that has nothing to show. */
export function BlankStateCard({ text, exploreButtonText, onPressExploreButton }: BlankStateCardProps) {
  const { surface2, text3 } = useTheme()
  return (
    <View style={[styles.card, { backgroundColor: surface2 }]}>
      <Text tertiary style={[styles.text, { color: text3 }]}>
        {text}
      </Text>
      {exploreButtonText && onPressExploreButton && (
        <View style={styles.buttonRow}>
          <Button minor secondary text={exploreButtonText} onPress={onPressExploreButton} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: 4 },
  text: { margin: space(2) },
  buttonRow: { flexDirection: 'row', marginHorizontal: space(2), marginBottom: space(2) },
})
