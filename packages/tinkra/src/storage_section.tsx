/*
 * Lists the keys in the app's storage and copies a key's value to the clipboard when the key is
 * pressed. The keys are read once, after the first render, and stay folded behind a button until
 * asked for. A press marks the key for a short while and starts the copy without waiting for it.
 * `copy` keeps its identity across renders, which the memoised `KeyLine` depends on.
 */
import { memo, useCallback, useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { host } from './host'
import { Button, Heading, Icon, Text } from './ui'
import { DevToolsSection } from './ui/section'
import { EmptyNote, layout } from './ui/section_parts'
import { useDevToolsTheme } from './ui/theme'

const MARK_TIME = 2000

/** The app stores plain texts too: they stay as they are. */
function indented(value: string) {
  try {
    return JSON.stringify(JSON.parse(value), null, 2)
  } catch {
    return value
  }
}

async function copyStoredValue(key: string) {
  const value = await host().storage.get(key)
  // A null, which `readRecord` also takes to mean that nothing is stored, leaves the clipboard as
  // it was.
  if (value !== null) await host().copyText(indented(value))
}

export function StorageSection() {
  const [keys, setKeys] = useState<string[]>([])
  const [showsKeys, setShowsKeys] = useState(false)
  const [copiedKey, setCopiedKey] = useState<string>()
  // In a ref because nothing drawn depends on them. They are collected so that the effect's
  // cleanup can stop those still pending when the section goes away.
  const timers = useRef<ReturnType<typeof setTimeout>[]>([])

  useEffect(() => {
    // The keys are copied before sorting, since `sort` works in place and the array belongs to the
    // storage. If the read fails, the list stays empty and the section shows its note.
    host()
      .storage.keys()
      .then(
        (found) => setKeys([...found].sort()),
        () => {},
      )
    return () => timers.current.forEach(clearTimeout)
  }, [])

  const copy = useCallback((key: string) => {
    setCopiedKey(key)
    timers.current.push(setTimeout(() => setCopiedKey(undefined), MARK_TIME))
    copyStoredValue(key).catch(() => {})
  }, [])

  return (
    <DevToolsSection title="Storage Settings">
      <Heading level={4}>Current Keys</Heading>
      {keys.length === 0 && <EmptyNote>No keys set.</EmptyNote>}
      {keys.length > 0 && !showsKeys && (
        <Button flat text={`Show keys (${keys.length})`} onPress={() => setShowsKeys(true)} />
      )}
      {showsKeys && (
        <>
          <Text tertiary>
            Press a key to copy the stored value. You may need to enable clipboard sharing in settings.
          </Text>
          {keys.map((key) => (
            <KeyLine key={key} name={key} isCopied={key === copiedKey} onPress={copy} />
          ))}
          <Button flat text="Hide keys" onPress={() => setShowsKeys(false)} />
        </>
      )}
    </DevToolsSection>
  )
}

type KeyLineProps = { name: string; isCopied: boolean; onPress: (key: string) => void }

/**
 * Gets its name and passes it to `onPress` itself, because a closure made for each key in the
 * parent would be new on each render and defeat `memo`. When the mark moves from one key to
 * another, just those two lines render again.
 */
const KeyLine = memo(function KeyLine({ name, isCopied, onPress }: KeyLineProps) {
  const { text3, text4, textSuccess } = useDevToolsTheme()
  return (
    <Pressable
      role="button"
      aria-label={isCopied ? `${name}, copied` : name}
      onPress={() => onPress(name)}
      style={layout.row}
    >
      <Text style={[styles.key, { color: text3, textDecorationColor: text4 }]}>{name}</Text>
      {isCopied && <Icon name="outlined-checklist" size={16} style={{ color: textSuccess }} />}
    </Pressable>
  )
})

const styles = StyleSheet.create({
  key: { flexShrink: 1, textDecorationLine: 'underline', textDecorationStyle: 'dotted' },
})
