import { Heading, space, useTheme } from 'brindo'
import { openURL } from '@/core-services/app-state/visit_port'
import { operatingSystem } from '@/platform/device/operating_system'
import { HELP_SCAMMER_GROUP_URL } from '@/ui-foundation/app_links'
import {
  StatusBannerContent,
  StatusBannerLink,
  StatusBannerText,
  WarningStatusBanner,
} from '@/ui-foundation/status_banner'

const textSize =
  operatingSystem === 'android' ? { fontSize: 14.25, lineHeight: 19 } : { fontSize: 14, lineHeight: 16.8 }

export function ScammerWarning({ firstName }: { firstName: string }) {
  const { warningForeground } = useTheme()
  return (
    <WarningStatusBanner>
      <StatusBannerContent style={{ gap: space(1) }}>
        <Heading level={3} style={{ fontSize: textSize.fontSize, fontWeight: '700', color: warningForeground }}>
          Do you know {firstName}?
        </Heading>
        <StatusBannerText style={textSize}>
          Internet scammers sometimes pose as congregants to gain access to group information. Use caution when adding
          people to groups.
        </StatusBannerText>
        <StatusBannerLink onPress={() => openURL(HELP_SCAMMER_GROUP_URL)}>
          <StatusBannerText style={textSize}>More info on keeping your church safe</StatusBannerText>
        </StatusBannerLink>
      </StatusBannerContent>
    </WarningStatusBanner>
  )
}
