import { Spinner } from 'brindo'
import { useEffect, useEffectEvent, useState } from 'react'
import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { useNavigation } from '@/core-services/app-state/routes'
import { openURL, proposeVisit } from '@/core-services/app-state/visit_port'
import { fetchResourceLink } from '@/features/group-discovery'
import { operatingSystem } from '@/platform/device/operating_system'
import { PdfView } from '@/platform/files/pdf_view'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { SharePDFButton } from '@/ui-foundation/files/share_pdf_button'
import { Modal } from '@/ui-foundation/modal/modal'
import { Sheet, type SheetState, useSheet } from '@/ui-foundation/modal/sheet'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { alertFailure } from '../parts/writes'
import type { GroupResource } from './resource_api'

/** Android's browsers only download a PDF: there the app shows it, in a `ViewerModal`. */
export function useResourceOpener() {
  const navigation = useNavigation()
  const viewer = useSheet<GroupResource>()
  const { isRunning: isOpening, run } = useOneAtATime()
  /** Whoever has gone on meanwhile is left alone. */
  const ifAwaited =
    <Outcome,>(act: (outcome: Outcome) => void) =>
    (outcome: Outcome) =>
      navigation.isFocused() && act(outcome)
  async function show(resource: GroupResource): Promise<void> {
    if (operatingSystem === 'android' && resource.attributes.icon_class === 'pdf') return viewer.open(resource)
    await run(() => fetchResourceLink(resource).then(ifAwaited(proposeVisit), ifAwaited(alertFailure)))
  }
  return { viewer, isOpening, show }
}

export const ViewerModal = ({ sheet }: { sheet: SheetState<GroupResource> }) => (
  <Sheet of={sheet} presentationStyle="fullScreen">
    {sheet.subject && <GroupResourceViewer resource={sheet.subject} />}
  </Sheet>
)

function GroupResourceViewer({ resource }: { resource: GroupResource }) {
  const title = resource.attributes.name || 'Resource Viewer'
  const [address, setAddress] = useState<string>()
  const [hasFailed, setHasFailed] = useState(false)
  const [pdfPath, setPdfPath] = useState<string>()
  async function load() {
    try {
      setAddress(await fetchResourceLink(resource))
      setHasFailed(false)
    } catch {
      setHasFailed(true)
    }
  }
  const begin = useEffectEvent(load)
  useEffect(() => void begin(), [])
  return (
    <>
      <SetSystemBarsStyles scenario="modal" />
      <Modal.Header title={title} backLabel="Done" headerRight={<SharePDFButton pdfPath={pdfPath} />} />
      {hasFailed ? (
        <TryAgain what="this file" icon="general#outlined-generic-file" onRetry={load} />
      ) : (
        <OverlayView isVisible={!address}>
          {address && (
            <PdfView
              address={address}
              fileName={`${title.replace(/\.pdf$/i, '')}.pdf`}
              renderLoading={() => <Spinner />}
              onLoad={setPdfPath}
              onError={() => setHasFailed(true)}
              onPressLink={openURL}
            />
          )}
        </OverlayView>
      )}
    </>
  )
}
