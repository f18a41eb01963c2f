import { Icon, Image, Spinner, space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { offerActions } from '@/ui-foundation/offer_actions'
import { confirmRemoval } from '../confirm_removal'
import { InputWrapper } from '../fields/input_wrapper'
import { IconButton } from '../icon_button'
import type { CustomFieldProps } from './custom_field_props'
import {
  captureImage,
  getFileInfo,
  handleFile,
  maxSizeText,
  type PickedFile,
  pickDocument,
  pickImage,
} from './field_files'

/** One photo or document, which is uploaded as soon as it is picked. */
export function FileField({ draft, values, label, readonly }: CustomFieldProps) {
  const { buttonError } = useTheme()
  const [uploaded, setUploaded] = useState<PickedFile>()
  const [isBusy, setIsBusy] = useState(false)
  const [record] = values.items
  const stored = record?.attributes
  const file = uploaded ?? (stored?.file ? { name: stored.file_name ?? '', uri: '' } : undefined)

  // "Update" waits from the first: the phone may still fetch a photo when its own window has gone.
  async function upload(picking: Promise<PickedFile | undefined>): Promise<boolean> {
    const picked = await picking
    if (!picked) return true
    setIsBusy(true)
    const value = await handleFile(picked)
    setIsBusy(false)
    if (!value) return false
    values.set({ value })
    setUploaded(picked)
    return true
  }
  const from = (pick: () => Promise<PickedFile | undefined>) => () => draft.waitFor(upload(pick()))
  const handleRemove = () => {
    setUploaded(undefined)
    if (record) values.remove(record.id)
  }
  const showRemoveConfirmation = () =>
    confirmRemoval('Remove File', 'Are you sure you want to remove this file?', handleRemove)
  const removal = {
    label: 'Remove File',
    destructive: true,
    action: operatingSystem === 'ios' ? handleRemove : showRemoveConfirmation,
  }
  const showFileSourceOptions = () =>
    offerActions(
      [
        { label: 'Take Photo', action: from(captureImage) },
        { label: 'Choose from Camera Roll', action: from(pickImage) },
        { label: 'Choose Document', action: from(pickDocument) },
        ...(file ? [removal] : []),
      ],
      'Add File',
    )

  const remove = (
    <IconButton icon="general#x" size={14} color={buttonError} label="Remove file" onPress={showRemoveConfirmation} />
  )
  return (
    <InputWrapper
      label={label}
      text={file?.name ?? (readonly ? '' : 'Add file')}
      readonly={readonly}
      accessibilityLabel={label}
      accessory={file && !isBusy && remove}
      onPress={isBusy ? undefined : showFileSourceOptions}
    >
      {isBusy ? <Uploading /> : file ? <ShownFile file={file} /> : <NoFile />}
    </InputWrapper>
  )
}

const Uploading = () => (
  <View style={styles.line}>
    <View style={styles.preview}>
      <Spinner size={24} />
    </View>
    <Text>Uploading...</Text>
  </View>
)

function ShownFile({ file: { name, uri } }: { file: PickedFile }) {
  const { iconContrastHigh } = useTheme()
  const { isImage, icon } = getFileInfo(name)
  return (
    <View style={styles.line}>
      {isImage && uri ? (
        <Image source={{ uri }} style={styles.preview} />
      ) : (
        <Icon name={icon} size={32} style={{ color: iconContrastHigh }} />
      )}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </View>
  )
}

function NoFile() {
  const { brand } = useTheme()
  return (
    <>
      <View style={styles.line}>
        <Icon name="general#plus" size={14} style={{ color: brand }} />
        <Text style={{ color: brand }}>Add file</Text>
      </View>
      <Text footnote>{`Accepts photos and documents. Maximum size ${maxSizeText}.`}</Text>
    </>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space(1), paddingVertical: space(0.5) },
  preview: { width: 32, height: 32, borderRadius: 4 },
  name: { flex: 1 },
})
