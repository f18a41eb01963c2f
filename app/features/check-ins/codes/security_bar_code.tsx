import { Button, Heading, Icon, platformMargin, ScrollView, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { useWindowDimensions } from '@/platform/device/display'
import { spelled } from '@/ui-foundation/spelled'
import { DoneSheet } from '../parts/done_sheet'
import { Barcode } from './barcode_builder'
import { CodeCard } from './code_card'

const CompletedMessage = () => (
  <>
    <View style={styles.ring}>
      <Icon name="general#check" size={24} style={styles.white} />
    </View>
    <CodeCard.Heading>Check-in completed</CodeCard.Heading>
  </>
)

interface SecurityBarCodeProps {
  securityCode: string
  hideCompletedMessage?: boolean
}

export function SecurityBarCode({ securityCode, hideCompletedMessage = false }: SecurityBarCodeProps) {
  const { width: screenWidth } = useWindowDimensions()
  return (
    <CodeCard>
      {!hideCompletedMessage && <CompletedMessage />}
      <CodeCard.Heading>Ready to check-out? Use this security code if requested.</CodeCard.Heading>
      <CodeCard.Pad style={styles.pad}>
        <Heading level={1} accessibilityLabel={spelled(securityCode)} style={styles.code}>
          {securityCode}
        </Heading>
        <Barcode
          value={securityCode}
          width={3}
          maxWidth={screenWidth - 2 * platformMargin}
          height={50}
          lineColor="black"
          textColor="black"
          background="white"
        />
      </CodeCard.Pad>
    </CodeCard>
  )
}

function MinimizedBarcodeMessage({ securityCode, hideCompletedMessage }: SecurityBarCodeProps) {
  const modal = useModal()
  return (
    <>
      <CodeCard>
        {!hideCompletedMessage && <CompletedMessage />}
        <CodeCard.Text>Need to check-out?</CodeCard.Text>
        <Button
          text="Show Security Code"
          bgColor="transparent"
          style={styles.outline}
          textStyle={styles.white}
          onPress={modal.open}
        />
      </CodeCard>
      <DoneSheet title="Check out" modal={modal}>
        <ScrollView>
          <SecurityBarCode securityCode={securityCode} hideCompletedMessage />
        </ScrollView>
      </DoneSheet>
    </>
  )
}

function MultipleCodesFound() {
  const { surface0: color } = useTheme()
  return (
    <CodeCard>
      <View>
        <CodeCard.Text style={{ color, fontWeight: '600' }}>Multiple security codes found.</CodeCard.Text>
        <CodeCard.Text tertiary style={{ color }}>
          Select a person to view their barcode.
        </CodeCard.Text>
      </View>
    </CodeCard>
  )
}

interface CheckOutSecurityCodesProps {
  /** None, when everybody is out. */
  securityCodes: string[]
  minimizeCheckOutBarcode: boolean
  /** While somebody still has to be checked in. */
  hideCompletedMessage: boolean
}

export function CheckOutSecurityCodes({
  securityCodes: [securityCode, ...others],
  minimizeCheckOutBarcode,
  hideCompletedMessage,
}: CheckOutSecurityCodesProps) {
  if (securityCode === undefined) return null
  if (others.length > 0) return <MultipleCodesFound />
  const Card = minimizeCheckOutBarcode ? MinimizedBarcodeMessage : SecurityBarCode
  return <Card securityCode={securityCode} hideCompletedMessage={hideCompletedMessage} />
}

const styles = StyleSheet.create({
  ring: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    borderWidth: 3,
    borderColor: 'white',
  },
  white: { color: 'white' },
  outline: { borderWidth: 1, borderColor: 'white' },
  // The barcode brings its own white.
  pad: { paddingHorizontal: 0 },
  code: { paddingHorizontal: space(1), color: 'black', textAlign: 'center' },
})
