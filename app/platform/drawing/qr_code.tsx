import { type ImageSourcePropType, View } from 'react-native'
import Drawing from 'react-native-qrcode-svg'

interface QRCodeProps {
  value: string
  /** Its width and height. */
  size: number
  color?: string
  backgroundColor?: string
  /** Stands in the middle. */
  logo?: ImageSourcePropType
  logoSize?: number
  logoBackgroundColor?: string
}

/** Tests read the value from the test id of the picture "QR code". */
export function QRCode({ value, size, color = 'black', backgroundColor = 'white', ...logo }: QRCodeProps) {
  return (
    <View
      accessible
      role="img"
      aria-label="QR code"
      // White on black, scanners don't know it.
      accessibilityIgnoresInvertColors
      testID={value}
      style={{ width: size, height: size }}
    >
      {/* The library throws at an empty text. */}
      {value !== '' && <Drawing value={value} size={size} color={color} backgroundColor={backgroundColor} {...logo} />}
    </View>
  )
}
