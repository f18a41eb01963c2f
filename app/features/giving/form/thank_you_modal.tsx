import { Button, Heading, ScrollView, space, Text, useTheme } from 'brindo'
import { fade, solidColor } from 'brindo/color-shades'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppState } from '@/platform/device/app_state'
import { SvgDrawing } from '@/platform/drawing/svg_drawing'
import { haptics } from '@/ui-foundation/haptics'
import { Modal } from '@/ui-foundation/modal/modal'
import { useDonorBehind } from '../service/history_hooks'
import { type GivenDonation, thankYouTexts } from './form_rules'

/** Slides up once there is a gift and the app is in front. */
export function ThankYouSheet({ gift, onDone }: { gift: GivenDonation | undefined; onDone: () => void }) {
  const donors = useDonorBehind()
  // Not "active": a glance at an iPhone's notices would end the sheet, or open it again while it still slides away.
  const isInFront = useAppState() !== 'background'
  const [isClosed, setIsClosed] = useState(false)
  // A sheet reports its closing twice, and the second report would empty the next amount.
  const wasReported = useRef(false)

  function close() {
    if (!gift || wasReported.current) return
    wasReported.current = true
    setIsClosed(true)
    onDone()
  }
  return (
    <Modal visible={!!gift && isInFront && !isClosed} onRequestClose={close}>
      {gift && (
        <ThankYouModal
          {...thankYouTexts(gift, donors?.donor.attributes.sends_receipts !== 'never')}
          closeModalHandler={() => {
            gift.thanksWereRead()
            close()
          }}
        />
      )}
    </Modal>
  )
}

const heart = (from: string, to: string) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 239 192">
<defs><linearGradient id="shade" x1="0" y1="0" x2="1" y2="1">
<stop offset="0" stop-color="${solidColor(from)}"/><stop offset="1" stop-color="${solidColor(to)}"/></linearGradient></defs>
<path fill="url(#shade)" fill-rule="evenodd" d="M119.500 192C60 152 8 114 8 62 8 26 35 0 68 0c21 0 40 10 51.500 27C131 10 150 0 171 0c33 0 60 26 60 62 0 52-52 90-111.500 130z
M119.500 173C172 137 215 104 215 62c0-27-20-46-44-46-22 0-41 14-51.500 42C109 30 90 16 68 16 44 16 24 35 24 62c0 42 43 75 95.500 111z"/></svg>`

function ThankYouModal({
  title,
  text,
  closeModalHandler,
}: ReturnType<typeof thankYouTexts> & { closeModalHandler: () => void }) {
  const { surface0, text2, buttonStart, buttonEnd } = useTheme()
  useEffect(() => {
    haptics.notificationSuccess()
  }, [])

  return (
    <ScrollView style={{ backgroundColor: fade(surface0, 0.95) }} contentContainerStyle={styles.page}>
      <View style={styles.heart}>
        <SvgDrawing svg={heart(buttonStart, buttonEnd)} />
      </View>
      <Heading level={2} style={{ color: text2 }}>
        {title}
      </Heading>
      <Text style={styles.text}>{text}</Text>
      <Button secondary text="Done" onPress={closeModalHandler} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  heart: { width: '100%', height: 72, marginBottom: space(3) },
  text: { textAlign: 'center', marginTop: space(2), marginHorizontal: space(2), marginBottom: space(5) },
})
