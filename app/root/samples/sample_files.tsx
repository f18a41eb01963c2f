import { Button, platformMargin, Spinner, space, Text } from 'brindo'
import { useState } from 'react'
import { ScrollView } from 'react-native'
import { Request } from '@/core-services/requests/request'
import { type UploadSource, uploadFile } from '@/core-services/requests/upload_file'
import { downloadFile } from '@/platform/files/cache_folder'
import type { FileViewProps } from '@/platform/files/file_types'
import { FileView } from '@/platform/files/file_view'
import { PdfView } from '@/platform/files/pdf_view'
import { pickDocument } from '@/platform/pickers/document_picker'
import { formatBytes } from '@/ui-foundation/files/file_facts'
import { ImageManager } from '@/ui-foundation/files/image_manager'
import { SharePDFButton } from '@/ui-foundation/files/share_pdf_button'
import { Modal } from '@/ui-foundation/modal/modal'
import { SignedIn } from './signed_in'

/** Picking and uploading files, and looking at those of the church. */
export const SampleFiles = () => (
  <SignedIn>
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
      <Uploads />
      <PdfSheet />
      <TableSheet />
    </ScrollView>
  </SignedIn>
)

const pickers: Record<string, () => Promise<(UploadSource & { size?: number | undefined }) | undefined>> = {
  'Take a photo': async () => ({ uri: await ImageManager.openCamera({ checkSize: true }), name: 'camera.jpg' }),
  'Choose a photo': async () => {
    const [uri] = await ImageManager.openPicker({ checkSize: true })
    return uri ? { uri, name: 'library.jpg' } : undefined
  },
  'Choose a document': async () => (await pickDocument()).assets[0],
}

function Uploads() {
  const [outcome, setOutcome] = useState('')
  const send = async (pick: (typeof pickers)[string]) => {
    try {
      const file = await pick()
      if (!file) return setOutcome('Nothing chosen')
      const label = file.size ? `${file.name} (${formatBytes(file.size)})` : file.name
      const { data } = await uploadFile(file, (share) => setOutcome(`Sending ${label}: ${Math.round(share * 100)}%`))
      setOutcome(data?.[0]?.id ? `Uploaded ${label} as ${data[0].id}` : 'The service has refused the file')
    } catch (error) {
      setOutcome((error as Error).message)
    }
  }
  return (
    <>
      {Object.entries(pickers).map(([text, pick]) => (
        <Button key={text} secondary text={text} onPress={() => send(pick)} />
      ))}
      <Text role="status">{outcome}</Text>
    </>
  )
}

function PdfSheet() {
  const [address, setAddress] = useState<string>()
  const [path, setPath] = useState<string>()
  const [hasFailed, setHasFailed] = useState(false)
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
    const address = 'data:text/csv,Name,Brings%0AAnn,Bread%0ABen,Soup'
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
