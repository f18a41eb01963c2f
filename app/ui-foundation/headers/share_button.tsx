import type { StyleProp, TextStyle } from 'react-native'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { operatingSystem } from '@/platform/device/operating_system'
import { type ShareContent, share, shareByMail } from '@/platform/device/share'
import { HeaderIconButton, ICON_SIZE } from './header_icon_button'

type ShareButtonProps = ShareContent & {
  /** Goes straight there, without the share sheet. */
  social?: 'email' | undefined
  size?: number | undefined
  style?: { shareIcon?: StyleProp<TextStyle> }
}

const glyph = operatingSystem === 'android' ? 'share-android' : 'share-ios'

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
      iconProps={{ name: glyph, size, style: style?.shareIcon }}
      onPress={shareContent}
    />
  )
}
