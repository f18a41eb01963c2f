// For the forms that show a card's or an account's number.
import { Icon, space, Text, useTheme } from 'brindo'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { crashReporter } from '@/platform/services/crash_reporter'

let openForms = 0

/** While the component is there, crash reports carry no picture of the screen. */
export function useNoScreenshots(): void {
  useEffect(() => {
    openForms += 1
    crashReporter.allowScreenshots(false)
    return () => {
      openForms -= 1
      if (openForms === 0) crashReporter.allowScreenshots(true)
    }
  }, [])
}

export function SecurityNote({ text, onLearnMore }: { text: string; onLearnMore: () => void }) {
  const { brand, text3 } = useTheme()
  return (
    <Text tertiary style={[styles.note, { color: text3 }]}>
      <Icon name="general#lock" size={12} style={{ color: text3 }} />
      {`${text}\n`}
      <Text tertiary accessibilityRole="link" onPress={onLearnMore} style={{ color: brand }}>
        Learn more.
      </Text>
    </Text>
  )
}

const styles = StyleSheet.create({ note: { textAlign: 'center', marginVertical: space(2) } })
