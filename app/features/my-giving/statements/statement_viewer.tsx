import { useState } from 'react'
import { openURL } from '@/core-services/app-state/visit_port'
import { PdfView } from '@/platform/files/pdf_view'
import { SharePDFButton } from '@/ui-foundation/files/share_pdf_button'
import { Modal } from '@/ui-foundation/modal/modal'
import { FileFailure } from '../file_failure'
import { LoadingIndicator } from '../loading_indicator'

interface StatementViewerProps {
  url: string
  title: string
  closeModal: () => void
}

export function StatementViewer({ url, title, closeModal }: StatementViewerProps) {
  const [pdfPath, setPdfPath] = useState<string>()
  const [hasFailed, setHasFailed] = useState(false)
  return (
    <Modal.Content>
      <Modal.Header
        title={title}
        backLabel="Done"
        closeModalHandler={closeModal}
        headerRight={<SharePDFButton pdfPath={pdfPath} />}
      />
      {hasFailed ? (
        <FileFailure />
      ) : (
        <PdfView
          address={url}
          fileName={`${title}.pdf`}
          renderLoading={() => <LoadingIndicator />}
          onLoad={setPdfPath}
          onError={() => setHasFailed(true)}
          onPressLink={openURL}
        />
      )}
    </Modal.Content>
  )
}
