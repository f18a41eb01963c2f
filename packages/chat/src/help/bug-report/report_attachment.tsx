import { useMutation } from '@tanstack/react-query'
import { View } from 'react-native'
import { ImageAttachmentPreview, VideoAttachmentPreview } from '../../display/attachment_previews'
import { Button } from '../../display/buttons/button'
import { Spinner } from '../../display/spinner'
import { Text } from '../../display/text'
import { ImagePicker } from '../../host/adapters'
import { chatHost } from '../../host/host'
import { useUploadClient } from '../../messages/attachments/uploads/upload_client'
import { useChatTheme } from '../../theme/theme_context'
import { formStyles, WebLink } from './form_parts'

/** Picks one file and uploads it. Its `data` is the attachment. */
export function useReportAttachment() {
  const uploadClient = useUploadClient()
  return useMutation({
    mutationFn: async () => {
      const { canceled, assets } = await ImagePicker.openImageLibraryAsync()
      const picked = !canceled && assets?.[0]
      if (!picked) return null
      const file = {
        uri: picked.uri,
        name: picked.fileName || 'File',
        type: picked.mimeType ?? 'application/octet-stream',
      }
      return { ...file, id: (await uploadClient.uploadFile(file)).id }
    },
  })
}

export function AttachmentField({ upload }: { upload: ReturnType<typeof useReportAttachment> }) {
  const { colors } = useChatTheme()
  const { data: file, isPending, isError, mutate, reset } = upload
  return (
    <View style={formStyles.field}>
      <View style={formStyles.row}>
        <Text>
          Attachment <Text style={{ color: colors.textColorDefaultSecondary }}>(optional)</Text>
        </Text>
        {isPending && <Spinner size={16} />}
      </View>
      {isError && <Text style={{ color: colors.statusErrorText }}>Failed to upload attachment</Text>}
      <View style={formStyles.row}>
        {!file ? (
          <Button
            title="Attach a screenshot or recording"
            size="sm"
            variant="outline"
            iconNameLeft="general.paperclip"
            accessibilityHint="Opens your device's image gallery"
            disabled={isPending}
            onPress={() => mutate()}
          />
        ) : file.type.startsWith('image/') ? (
          <ImageAttachmentPreview uri={file.uri} fileName={file.name} onRemovePress={reset} />
        ) : (
          <VideoAttachmentPreview name={file.name} onRemovePress={reset} />
        )}
      </View>
      <Text variant="footnote">
        Screenshots and screen recordings help us reproduce and fix issues faster.{' '}
        <WebLink address={chatHost().links.screenRecordingHelp}>How to record your screen</WebLink>
      </Text>
    </View>
  )
}
