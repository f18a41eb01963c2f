import { space, useFontScale } from 'brindo'
import {
  ErrorStatusBanner,
  InfoStatusBanner,
  StatusBannerContent,
  StatusBannerText,
  WarningStatusBanner,
} from '@/ui-foundation/status_banner'
import { alertText, type CheckInAlert } from '../data/records'

export function InlineAlert({ text, type }: { text: string; type: string }) {
  const scale = useFontScale()
  const Banner = type === 'error' ? ErrorStatusBanner : type === 'info' ? InfoStatusBanner : WarningStatusBanner
  return (
    <Banner iconSize={16 * scale} style={{ width: '90%', marginTop: space(1), padding: space(1) * scale }}>
      <StatusBannerContent>
        <StatusBannerText>{text}</StatusBannerText>
      </StatusBannerContent>
    </Banner>
  )
}

export const InlineAlerts = ({ alerts }: { alerts: CheckInAlert[] }) =>
  alerts.map((alert, index) => <InlineAlert key={index} text={alertText(alert)} type={alert.attributes.type} />)
