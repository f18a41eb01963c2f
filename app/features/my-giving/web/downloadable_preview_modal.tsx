import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { openURL } from '@/core-services/app-state/visit_port'
import { FileView } from '@/platform/files/file_view'
import { PdfView } from '@/platform/files/pdf_view'
import { shareFile } from '@/platform/files/share_file'
import { ShareFileButton } from '@/ui-foundation/files/share_file_button'
import { Modal } from '@/ui-foundation/modal/modal'
import { FileFailure } from '../file_failure'
import { LoadingIndicator } from '../loading_indicator'
import { type FileInfo, isPdf, shareTypeOf } from './file_info'
import { usePreviewedFile } from './use_previewed_file'

interface DownloadablePreviewModalProps {
  visible: boolean
  url: string
  onDismiss: () => void
}

/** Every showing, and every address, begins with nothing. */
export const DownloadablePreviewModal = ({ visible, url, onDismiss }: DownloadablePreviewModalProps) => (
  <Modal visible={visible} onClose={onDismiss}>
    {visible && <Preview key={url} url={url} />}
  </Modal>
)

function Preview({ url }: { url: string }) {
  const { info, localPath, setLocalPath, failure } = usePreviewedFile(url)
  const [hasFailed, setHasFailed] = useState(false)

  function content() {
    if (failure || hasFailed) return <FileFailure reason={failure} />
    if (!info) return <LoadingIndicator />
    if (!isPdf(info)) return localPath && <FileView address={url} path={localPath} />
    return (
      <PdfView
        address={url}
        fileName={info.fileName}
        renderLoading={() => <LoadingIndicator />}
        onLoad={setLocalPath}
        onError={() => setHasFailed(true)}
        onPressLink={openURL}
      />
    )
  }
  return (
    <Modal.Content>
      <Modal.Header
        title={info?.fileName}
        backLabel="Done"
        headerRight={<ShareDownloadButton downloadPath={localPath} {...info} />}
      />
      {content()}
    </Modal.Content>
  )
}

function ShareDownloadButton({
  downloadPath,
  fileName,
  mimeType = '',
}: Partial<FileInfo> & { downloadPath: string | undefined }) {
  function share() {
    if (downloadPath) shareFile({ path: downloadPath, mimeType: shareTypeOf(mimeType), fileName }).catch(() => {})
  }
  return (
    <ShareFileButton
      accessibilityLabel="Share Download"
      disabled={!downloadPath}
      onPress={share}
      style={!downloadPath && styles.disabled}
    />
  )
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.4 },
})
