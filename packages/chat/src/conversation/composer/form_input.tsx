import { useEffect } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ImageAttachmentPreview, VideoAttachmentPreview } from '../../display/attachment_previews'
import { Icon } from '../../display/icon'
import { MultilineInput } from '../../display/multiline_input'
import { Text } from '../../display/text'
import { announce, chatHost } from '../../host/host'
import type { AttachmentUpload } from '../../messages/attachments/uploads/picked_files'
import { chatPluralize } from '../../text/pluralize'
import { useChatTheme } from '../../theme/theme_context'
import { LONGEST_MESSAGE, LONGEST_SEARCH, useMessageForm } from './message_form_state'

/** Whatever was pasted beyond that is missing. An emoji without room for the whole of it is left out before the end. */
const isFull = (text: string) => text.length > LONGEST_MESSAGE - 12

export function FormInput({ autoFocus = false }: { autoFocus?: boolean }) {
  const { input, text, onChangeText, onSubmit, usingGiphy, attachmentUploader } = useMessageForm()
  const { attachments, errorMessage, isPicking, stopPicking, removeAttachment, uploadAgain } = attachmentUploader
  const { colors } = useChatTheme()
  const placeholder = usingGiphy ? 'search GIFs' : 'Send a message'
  return (
    <View style={[styles.box, { borderColor: colors.borderColorDefaultBase }]}>
      {(isPicking || attachments.length > 0) && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.previews}
        >
          {attachments.map((upload) => (
            <MessageFormAttachment
              key={upload.file.uri}
              upload={upload}
              onRemovePress={() => removeAttachment(upload)}
              onRetryPress={() => uploadAgain(upload)}
            />
          ))}
          {isPicking && (
            <ImageAttachmentPreview size="sm" fileName="photo or video" loading onRemovePress={stopPicking} />
          )}
        </ScrollView>
      )}
      {!!errorMessage && <Complaint>{errorMessage}</Complaint>}
      {attachments.some(({ status }) => status === 'error') && (
        <Complaint>Failed to upload. Tap to try again.</Complaint>
      )}
      {isFull(text) && <FullNotice />}
      <View style={styles.row}>
        {usingGiphy && (
          <View style={styles.row}>
            <Icon name="general.bolt" color={colors.interaction} />
            <Text variant="tertiary" style={{ color: colors.interaction }}>
              /giphy
            </Text>
          </View>
        )}
        <MultilineInput
          ref={input}
          autoFocus={autoFocus}
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          value={text}
          onChangeText={onChangeText}
          maxLength={usingGiphy ? LONGEST_SEARCH : LONGEST_MESSAGE}
          submitsOnReturn={usingGiphy}
          // Android learns what its return key does only together with another kind of text.
          autoCapitalize={usingGiphy ? 'none' : 'sentences'}
          {...(usingGiphy && { onSubmitEditing: onSubmit })}
          style={styles.input}
        />
      </View>
    </View>
  )
}

/** Whoever shows one also announces it: phones say nothing by themselves. */
const Complaint = ({ children }: { children: string }) => (
  <Text variant="tertiary" style={{ color: useChatTheme().colors.statusErrorText }}>
    {children}
  </Text>
)

function FullNotice() {
  const text = `A message can have up to ${chatPluralize(LONGEST_MESSAGE, 'character')}.`
  useEffect(() => announce(text), [text])
  return <Complaint>{text}</Complaint>
}

function MessageFormAttachment({
  upload: { file, status },
  ...presses
}: {
  upload: AttachmentUpload
  // A slow upload can be given up: until it ends, nothing can be sent.
  onRemovePress: () => void
  onRetryPress: () => void
}) {
  const { Arrival } = chatHost()
  const state = { loading: status === 'uploading', error: status === 'error', ...presses }
  return (
    <>
      {/* When it is removed, the next one comes to lie under the finger. */}
      <Arrival />
      {file.type.startsWith('video/') ? (
        <VideoAttachmentPreview name={file.name} {...state} />
      ) : (
        <ImageAttachmentPreview size="sm" uri={file.uri} fileName={file.name} {...state} />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    minHeight: 38,
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 19,
  },
  previews: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  input: { flex: 1, maxHeight: 200 },
})
