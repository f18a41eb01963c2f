import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { shareFile } from '@/platform/files/share_file'
import { ShareFileButton } from './share_file_button'

/** Shows once the PDF view has reported its path. */
export function SharePDFButton({ pdfPath }: { pdfPath: string | null | undefined }) {
  if (!pdfPath) return null
  return <ShareFileButton accessibilityLabel="Share PDF" onPress={() => sharePdf(pdfPath)} />
}

async function sharePdf(path: string) {
  AnalyticsManager.share('Share PDF Button', 'PDF')
  try {
    await shareFile({ path, mimeType: 'application/pdf' })
  } catch (error) {
    AnalyticsManager.logError('Share PDF error', { error_data: (error as Error).message })
  }
}
