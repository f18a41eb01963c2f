/*
 * Shows the profile photo as a button that offers the camera, the photo library and, where there
 * is a photo, its removal. A pick goes to `PhotoDraft` as a promise; that starts the upload and
 * writes the picture's address into the person draft, from which it is shown here. While the
 * upload runs, the picture is dimmed and a spinner shows.
 */
import { Avatar, isOwnPicture, Spinner, space, Text, useTheme } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { initials } from '@/core-services/session/person_names'
import { operatingSystem } from '@/platform/device/operating_system'
import { ImageManager } from '@/ui-foundation/files/image_manager'
import { offerActions } from '@/ui-foundation/offer_actions'
import { type FieldRule, isLocked } from '../../data/church_settings'
import { confirmRemoval } from '../confirm_removal'
import type { PhotoDraft } from '../photo_draft'
import { useDraft } from '../use_draft'
import { type SectionProps, useAttribute } from './section_props'

/**
 * Avatar and spinner both take this, so they keep the same size.
 */
const SIZE = 80

function choosePhotoSourceHandler(photo: PhotoDraft, hasPhoto: boolean): void {
  const remove = () => photo.onRemoveUpload()
  // On iOS the tap removes the photo at once; elsewhere the same `remove` is handed to a
  // confirmation.
  const removal = {
    label: 'Remove Profile Photo',
    destructive: true,
    // Android's sheet marks nothing as destructive.
    action: () =>
      operatingSystem === 'ios'
        ? remove()
        : confirmRemoval('Remove Profile Photo', 'Are you sure you want to remove this profile photo?', remove),
  }
  offerActions([
    { label: 'Take Photo', action: () => photo.pick(ImageManager.openCamera({ checkSize: true })) },
    {
      label: 'Choose from Photo Library',
      // The picker resolves to a list and the draft takes a single address. An empty list gives
      // undefined, which `PhotoDraft` treats as no choice, so the present photo stays.
      action: () => photo.pick(ImageManager.openPicker({ checkSize: true }).then(([uri]) => uri)),
    },
    ...(hasPhoto ? [removal] : []),
  ])
}

interface EditProfilePhotoProps extends SectionProps {
  /**
   * Has to be built on the same `draft`: this one writes `avatar_url`, and the component reads it
   * from there.
   */
  photo: PhotoDraft
  profilePhotoFieldRule: FieldRule
}

export function EditProfilePhoto({ draft, photo, profilePhotoFieldRule }: EditProfilePhotoProps) {
  const { brand, legacySurface1, borderContrastLow } = useTheme()
  // A removal leaves null in the draft, which becomes undefined here to fit the declared type.
  const address: string | undefined = useAttribute(draft, 'avatar_url') ?? undefined
  // The button isn't disabled meanwhile. A second pick replaces `upload`, and the result of the
  // first is then ignored.
  const isUploading = useDraft(() => !!photo.upload)
  const hasPhoto = isOwnPicture(address)
  const readonly = isLocked(profilePhotoFieldRule, hasPhoto)
  return (
    <View style={[styles.block, { backgroundColor: legacySurface1, borderColor: borderContrastLow }]}>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="Update photo"
        aria-busy={isUploading}
        disabled={readonly}
        onPress={() => choosePhotoSourceHandler(photo, hasPhoto)}
        style={styles.control}
      >
        <View>
          <View style={isUploading && styles.uploading}>
            <Avatar size={SIZE} image={address} text={initials(draft.original)} />
          </View>
          {isUploading && <Spinner size={SIZE} />}
        </View>
        {!readonly && (
          <Text footnote style={{ color: brand }}>
            Update photo
          </Text>
        )}
      </TouchableOpacity>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingVertical: space(2), borderBottomWidth: 1 },
  control: { alignItems: 'center', gap: space(1) },
  uploading: { opacity: 0.5 },
})
