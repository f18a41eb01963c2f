import type { StyleProp, TextStyle } from 'react-native'
import { AnalyticsManager } from '../../core-services/monitoring/analytics_manager'
import { operatingSystem } from '../../platform/operating_system'
import { type ShareContent, share, shareByMail } from '../../platform/share'
import { HeaderIconButton, ICON_SIZE } from './header_icon_button'

export type ShareButtonProps = ShareContent & {
  /** Goes straight there, without the share sheet. */
  social?: 'email' | undefined
  size?: number | undefined
  style?: { shareIcon?: StyleProp<TextStyle> }
}

const onAndroid = operatingSystem === 'android'
const glyph = onAndroid ? 'share-android' : 'share-ios'
const glyphOffset = onAndroid ? { top: 0, left: -3 } : { top: -4, left: 0.5 }

export function ShareButton({ social, size = ICON_SIZE, style, ...content }: ShareButtonProps) {
  const shareContent = async () => {
    AnalyticsManager.share('Share Button Component', 'Content')
    try {
      await (social === 'email' ? shareByMail(content) : share(content))
    } catch (error) {
      AnalyticsManager.logError('Share button error', { error_data: (error as Error).message })
    }
  }
  return (
    <HeaderIconButton
      withAnimatedBackground
      accessibilityLabel="Share"
      iconProps={{ name: glyph, size, style: [glyphOffset, style?.shareIcon] }}
      onPress={shareContent}
    />
  )
}
