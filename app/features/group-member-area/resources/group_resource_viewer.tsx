import { Spinner } from 'brindo'
import { useEffect, useEffectEvent, useState } from 'react'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { fetchResourceLink } from '@/features/group-discovery'
import { operatingSystem } from '@/platform/device/operating_system'
import { PdfView } from '@/platform/files/pdf_view'
import { SharePDFButton } from '@/ui-foundation/files/share_pdf_button'
import { Modal } from '@/ui-foundation/modal/modal'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { Sheet, type SheetState, useSheet } from '../parts/sheet'
import type { GroupResource } from './resource_api'

/** Android's browsers only download a PDF: there the app shows it, in a `ViewerModal`. */
export function useResourceOpener() {
  const viewer = useSheet<GroupResource>()
  async function show(resource: GroupResource): Promise<void> {
    if (operatingSystem === 'android' && resource.attributes.icon_class === 'pdf') return viewer.open(resource)
    const address = await fetchResourceLink(resource).catch(() => undefined)
    if (address) proposeVisit(address)
  }
  return { viewer, show }
}

export const ViewerModal = ({ sheet }: { sheet: SheetState<GroupResource> }) => (
  <Sheet of={sheet} presentationStyle="fullScreen">
    {sheet.subject && <GroupResourceViewer resource={sheet.subject} />}
  </Sheet>
)

function GroupResourceViewer({ resource }: { resource: GroupResource }) {
  const [link, setLink] = useState<{ address?: string }>()
  const [pdfPath, setPdfPath] = useState<string>()
  const readLink = useEffectEvent(() => fetchResourceLink(resource))
  useEffect(() => {
    readLink().then(
      (address) => setLink({ address }),
      () => setLink({}),
    )
  }, [])
  return (
    <>
      <SetSystemBarsStyles scenario="modal" />
      <Modal.Header
        title={resource.attributes.name || 'Resource Viewer'}
        backLabel="Done"
        headerRight={<SharePDFButton pdfPath={pdfPath} />}
      />
      <OverlayView isVisible={!link}>
        {link?.address ? (
          <PdfView cached address={link.address} renderLoading={() => <Spinner />} onLoad={setPdfPath} />
        ) : null}
      </OverlayView>
    </>
  )
}
