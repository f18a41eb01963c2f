import { space, Text, useTheme } from 'brindo'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DragArea } from '@/platform/gestures/drag_area'

interface CountriesAlphabetListProps {
  letters: string[]
  onScrollTo: (letter: string) => void
}

/** The letters don't grow with the text size. On a small phone they move together. */
const LETTER_HEIGHT = 18

export function CountriesAlphabetList({ letters, onScrollTo }: CountriesAlphabetListProps) {
  const { brand } = useTheme()
  const [room, setRoom] = useState(Number.POSITIVE_INFINITY)
  const height = Math.min(LETTER_HEIGHT, room / letters.length)
  const touched = useRef<string>(undefined)
  const follow = (_x: number, y: number) => {
    const letter = letters[Math.floor(y / height)]
    if (letter && letter !== touched.current) onScrollTo(letter)
    touched.current = letter
  }
  // A browser takes the end of a drag for a press of the letter where it began.
  const release = () => {
    setTimeout(() => {
      touched.current = undefined
    })
  }
  return (
    <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)} style={styles.edge}>
      <DragArea isEnabled onStart={follow} onMove={follow} onEnd={release}>
        {letters.map((letter) => (
          <Text
            key={letter}
            accessibilityRole="button"
            allowFontScaling={false}
            onPress={() => touched.current || onScrollTo(letter)}
            style={[styles.letter, { color: brand, height, lineHeight: height }]}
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
    paddingHorizontal: space(1.5),
    fontSize: 12,
    fontWeight: '700',
    textAlign: 'center',
  },
})
