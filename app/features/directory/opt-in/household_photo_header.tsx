import { Button, Heading, Image, Spinner, space, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { readAnswer } from '@/core-services/requests/read_answer'
import { PersonStore } from '@/core-services/session/person_store'
import { Alert } from '@/platform/windows/alert'
import { ImageManager } from '@/ui-foundation/files/image_manager'
import { offerActions } from '@/ui-foundation/offer_actions'
import type { Household } from '../directory_records'
import type { PhotoReport } from './photo_choice'

interface HouseholdPhotoHeaderProps {
  /** As it is stored: only a stored photo can be removed. */
  household: Household
  avatarURL: string | null
  photoUploadedHandler: (photo: PhotoReport) => void
  /** Lets the owner wait for an upload before it saves. */
  onUploadStart: (succeeds: Promise<boolean>) => void
}

/** Takes, picks and uploads a photo. To save it with the household is the owner's work. */
export function HouseholdPhotoHeader(props: HouseholdPhotoHeaderProps) {
  const { household, avatarURL, photoUploadedHandler, onUploadStart } = props
  const { surface3 } = useTheme()
  const [isBusy, setIsBusy] = useState(false)

  async function upload(picking: Promise<string | undefined>): Promise<boolean> {
    // It fails, too, when none is chosen. Of all else the person has been told.
    const uri = await picking.catch(() => undefined)
    if (!uri) return true
    setIsBusy(true)
    try {
      const { data } = await readAnswer(await PersonStore.uploadProfilePhoto(uri))
      if (data?.[0]) photoUploadedHandler({ newPhotoId: data[0].id, newPhotoURL: uri })
      return true
    } catch (error) {
      const message = 'There was an error uploading your photo. Please try again.'
      uILogAlert({ error, title: 'Oops!', message, buttons: [{ text: 'OK' }] })
      return false
    } finally {
      setIsBusy(false)
    }
  }

  // The owner waits from the first: the phone may still fetch the photo when its own window has gone.
  const takePhoto = () => onUploadStart(upload(ImageManager.openCamera({ checkSize: true })))
  const pickPhoto = () => onUploadStart(upload(ImageManager.openPicker({ checkSize: true }).then(([uri]) => uri)))

  const confirmRemoval = () =>
    Alert.alert('Remove Household Photo', "Are you sure you want to remove this household's photo?", [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Remove', onPress: () => photoUploadedHandler({ newPhotoId: null, newPhotoURL: null }) },
    ])

  function offerChoices() {
    const removal = { label: 'Remove Household Photo', action: confirmRemoval, destructive: true }
    offerActions([
      { label: 'Take Photo', action: takePhoto },
      { label: 'Choose from Photo Library', action: pickPhoto },
      ...(household.attributes.avatar_url ? [removal] : []),
    ])
  }

  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <Heading level={4}>Household Photo</Heading>
        <Button minor secondary text="Edit" disabled={isBusy} onPress={offerChoices} />
      </View>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="Household Photo"
        disabled={isBusy}
        onPress={offerChoices}
        style={[styles.card, { backgroundColor: surface3 }]}
      >
        {isBusy && <Spinner size={20} />}
        {!isBusy && avatarURL && <Image source={{ uri: avatarURL }} style={StyleSheet.absoluteFill} />}
      </TouchableOpacity>
    </View>
  )
}

const cardSize = 200

const styles = StyleSheet.create({
  block: { gap: space(1) },
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  card: { width: cardSize, height: cardSize, borderRadius: cardSize / 2, alignSelf: 'center', overflow: 'hidden' },
})
