// Until My Giving has its list of recurring gifts.
import { Button, space } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { EditRecurringDonation } from '@/features/donations'
import { Modal } from '@/ui-foundation/modal/modal'
import { SignedIn } from './signed_in'

/** Ann's, in the stand-in service. */
const giftIds = ['91', '92', '93', '94', '95']

/**
 * Lists a button for each gift and opens the editor for the one pressed. The editor is mounted
 * only while an id is set, so each opening starts with a new one.
 */
export function SampleRecurringGift() {
  const [openId, setOpenId] = useState<string>()
  // Serves both the modal and the editor, so either can end the editing by clearing the id.
  const close = () => setOpenId(undefined)
  return (
    <SignedIn>
      <View style={{ gap: space(2), padding: space(2) }}>
        {giftIds.map((id) => (
          <Button key={id} secondary text={`Gift ${id}`} onPress={() => setOpenId(id)} />
        ))}
      </View>
      <Modal visible={!!openId} onRequestClose={close}>
        {openId && <EditRecurringDonation donationId={openId} closeModalHandler={close} />}
      </Modal>
    </SignedIn>
  )
}
