import { iosBlue, useTheme } from 'brindo'
import type { TouchableOpacityProps } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { HeaderIconButton } from '../headers/header_icon_button'

/** The glyph that shares a file, in the header of a sheet. */
export function ShareFileButton(props: TouchableOpacityProps) {
  const { text3 } = useTheme()
  const [name, color] = operatingSystem === 'android' ? ['share-android', text3] : ['share-ios', iosBlue]
  return <HeaderIconButton iconProps={{ name, size: 24, style: { color } }} {...props} />
}
