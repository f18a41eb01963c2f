/*
 * Hosts the rich text editor with the HTML it last reported below it, and a field from which other
 * HTML can be loaded. The value reaches the editor from two sides, its own changes and the button,
 * while the report is written only by the editor.
 */
import { platformMargin, ScrollView, space } from 'brindo'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DevTools, RichTextEditor } from 'tinkra'
import { useDevToolsTheme } from 'tinkra/theme'

export function SampleEditor() {
  const { surface0 } = useDevToolsTheme()
  const [value, setValue] = useState('<div>Welcome to <b>Grace</b></div>')
  const [reported, setReported] = useState('')
  // Kept apart from value, so typing half a tag does not touch the editor until the button is
  // pressed.
  const [draft, setDraft] = useState('')

  // Stores the HTML twice: once to show it, and once to give it back to the editor, so that value
  // keeps up with what was typed.
  const takeChange = (html: string) => {
    setReported(html)
    setValue(html)
  }

  return (
    <View style={{ flex: 1, backgroundColor: surface0 }}>
      <RichTextEditor value={value} onChange={takeChange} />
      <View style={styles.controls}>
        <DevTools.Heading level={4}>Reported last</DevTools.Heading>
        <ScrollView style={styles.box}>
          <DevTools.Text tertiary testID="reported-html">
            {reported}
          </DevTools.Text>
        </ScrollView>
        <DevTools.TextInput
          multiline
          placeholder="HTML to load"
          value={draft}
          onChangeText={setDraft}
          style={styles.box}
        />
        <DevTools.Button text="Set value" onPress={() => setValue(draft)} />
      </View>
    </View>
  )
}

/**
 * The box neither grows nor shrinks, so long HTML scrolls inside its 96 points and leaves the rest
 * of the height to the editor.
 */
const styles = StyleSheet.create({
  controls: { padding: platformMargin, gap: space(1) },
  box: { height: 96, flexGrow: 0, flexShrink: 0 },
})
