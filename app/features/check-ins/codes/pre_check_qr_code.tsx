import { QRCode } from '@/platform/drawing/qr_code'
import { CodeCard } from './code_card'

/** By it a kiosk knows the code of a pre-check group. */
const KIOSK_PREFIX = 'KWA-PRE-CHK:'

export const PreCheckQRCode = ({ preCheckGroupId, isEmpty }: { preCheckGroupId: string; isEmpty: boolean }) => (
  <CodeCard>
    <CodeCard.Heading>{isEmpty ? 'No one is selected for precheck.' : 'Your precheck is complete!'}</CodeCard.Heading>
    <CodeCard.Text>
      {isEmpty ? 'Scan this code to pull up your household:' : 'Scan this code at a Check-ins kiosk:'}
    </CodeCard.Text>
    <CodeCard.Pad>
      <QRCode value={KIOSK_PREFIX + preCheckGroupId} size={160} color="black" backgroundColor="white" />
    </CodeCard.Pad>
  </CodeCard>
)
