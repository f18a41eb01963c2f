import { Button, space, Text } from 'brindo'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

const PAUSE = 30_000

/** Offers a new code, but not at once: the first one may still be on its way. */
export function ResendCodePrompt({ onResend }: { onResend: () => void }) {
  // By the clock, since nothing counts while people look for the code in another app.
  const [end, setEnd] = useState(() => Date.now() + PAUSE)
  const [now, setNow] = useState(Date.now)
  const secondsLeft = Math.ceil((end - now) / 1000)
  const isPause = secondsLeft > 0

  useEffect(() => {
    if (!isPause) return
    const timer = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(timer)
  }, [isPause])

  const handleResend = () => {
    setNow(Date.now())
    setEnd(Date.now() + PAUSE)
    onResend()
  }

  return (
    <View style={styles.prompt}>
      {isPause ? (
        <>
          <Text tertiary style={styles.centered}>
            Didn't receive a code?
          </Text>
          <Text tertiary style={styles.centered}>{`You can request another code in ${secondsLeft}s`}</Text>
        </>
      ) : (
        <Button plain text="Resend code" textStyle={styles.underlined} onPress={handleResend} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  prompt: { alignItems: 'center', justifyContent: 'center', minHeight: 40, marginTop: space(2) },
  centered: { textAlign: 'center' },
  underlined: { textDecorationLine: 'underline' },
})
