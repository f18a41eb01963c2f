import { phone } from 'brindo/host'
import { type ReactNode, useState } from 'react'
import { Dimensions, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useChatContext } from '../host/chat_context'
import { chatHost } from '../host/host'

export function useKeyboardOpen(): boolean {
  const { useKeyboardIsOpen } = chatHost()
  return useKeyboardIsOpen()
}

/** Keeps what lies at its bottom above the keyboard. */
export function KeyboardView({ children }: { children: ReactNode }) {
  const { KeyboardAvoidingView } = chatHost()
  const { edgeToEdge } = useChatContext()
  const { bottom } = useSafeAreaInsets()
  const isOpen = useKeyboardOpen()
  const [offset, setOffset] = useState(0)
  const onIos = phone() === 'ios'
  return (
    <View
      style={styles.fill}
      onLayout={({ nativeEvent }) => setOffset(Dimensions.get('screen').height - nativeEvent.layout.height)}
    >
      <KeyboardAvoidingView
        {...((onIos || edgeToEdge) && { behavior: 'padding' })}
        enabled={onIos || isOpen}
        keyboardVerticalOffset={offset - bottom}
        style={styles.fill}
      >
        {children}
      </KeyboardAvoidingView>
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
