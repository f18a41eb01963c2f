/*
 * Two buttons open a PDF and a small table, each in a modal of its own, once SignedIn shows its
 * content. Each sheet keeps what it displays in local state, and that same state decides whether
 * its modal is visible. Clearing it on close therefore hides the modal and takes the viewer out of
 * the tree in one step.
 */
import { Button, platformMargin, Spinner, space, Text } from 'brindo'
import { useState } from 'react'
import { ScrollView } from 'react-native'
import { Request } from '@/core-services/requests/request'
import { downloadFile } from '@/platform/files/cache_folder'
import type { FileViewProps } from '@/platform/files/file_types'
import { FileView } from '@/platform/files/file_view'
import { PdfView } from '@/platform/files/pdf_view'
import { SharePDFButton } from '@/ui-foundation/files/share_pdf_button'
import { Modal } from '@/ui-foundation/modal/modal'
import { SignedIn } from './signed_in'

/** Looking at the files of the church. */
export const SampleFiles = () => (
  <SignedIn>
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
      <PdfSheet />
      <TableSheet />
    </ScrollView>
  </SignedIn>
)

function PdfSheet() {
  const [address, setAddress] = useState<string>()
  const [path, setPath] = useState<string>()
  const [hasFailed, setHasFailed] = useState(false)
  // PdfSheet stays mounted between openings, so the path and the failure of the last one are
  // cleared first; otherwise the share button would hold an old path and an old error would stand
  // above the new document. The modal appears only when signedLogin has answered.
  const open = async () => {
    setPath(undefined)
    setHasFailed(false)
    setAddress(await Request.signedLogin('/uploads/documents/Welcome.pdf'))
  }
  return (
    <>
      <Button secondary text="Open a PDF" onPress={open} />
      <Modal visible={!!address} onClose={() => setAddress(undefined)}>
        <Modal.Header title="Welcome" backLabel="Done" headerRight={<SharePDFButton pdfPath={path} />} />
        {hasFailed && <Text style={{ padding: platformMargin }}>The PDF could not be loaded</Text>}
        {address && (
          <PdfView
            address={address}
            fileName="Welcome.pdf"
            renderLoading={() => <Spinner />}
            onLoad={setPath}
            onError={() => setHasFailed(true)}
          />
        )}
      </Modal>
    </>
  )
}

function TableSheet() {
  const [file, setFile] = useState<FileViewProps>()
  const open = async () => {
    // The table is the address itself: %0A stands for a line break, so the file has the header
    // "Name,Brings" and the two rows "Ann,Bread" and "Ben,Soup".
    const address = 'data:text/csv,Name,Brings%0AAnn,Bread%0ABen,Soup'
    // The file is set only after the download, because FileView takes the address and the local
    // path together.
    setFile({ address, path: (await downloadFile(address, 'potluck.csv')).uri })
  }
  return (
    <>
      <Button secondary text="Open a table" onPress={open} />
      <Modal visible={!!file} onClose={() => setFile(undefined)}>
        <Modal.Header title="potluck.csv" backLabel="Done" />
        {file && <FileView {...file} />}
      </Modal>
    </>
  )
}
