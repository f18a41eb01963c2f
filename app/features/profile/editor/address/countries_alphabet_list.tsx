import { space, Text, useTheme } from 'brindo'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { DragArea } from '@/platform/gestures/drag_area'

interface CountriesAlphabetListProps {
  letters: string[]
  onScrollTo: (letter: string) => void
}

/** The letters don't grow with the text size, so a finger's place tells its letter. */
const LETTER_HEIGHT = 18

export function CountriesAlphabetList({ letters, onScrollTo }: CountriesAlphabetListProps) {
  const { brand } = useTheme()
  const touched = useRef<string>(undefined)
  const follow = (_x: number, y: number) => {
    const letter = letters[Math.floor(y / LETTER_HEIGHT)]
    if (letter && letter !== touched.current) onScrollTo(letter)
    touched.current = letter
  }
  const release = () => {
    touched.current = undefined
  }
  return (
    <View style={styles.edge}>
      <DragArea isEnabled onStart={follow} onMove={follow} onEnd={release}>
        {letters.map((letter) => (
          <Text
            key={letter}
            accessibilityRole="button"
            allowFontScaling={false}
            onPress={() => onScrollTo(letter)}
            style={[styles.letter, { color: brand }]}
          >
            {letter}
          </Text>
        ))}
      </DragArea>
    </View>
  )
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', top: 0, bottom: 0, right: 0, justifyContent: 'center', pointerEvents: 'box-none' },
  letter: {
    height: LETTER_HEIGHT,
    lineHeight: LETTER_HEIGHT,
    paddingHorizontal: space(1.5),
    fontSize: 12,
    fontWeight: '700',
    textAlign: 'center',
  },
})
