import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { canAddMembers, type Group } from '../data/records'
import { AddMemberModal } from './add_member_modal'

export function InviteMembers({ group }: { group: Group }) {
  const { isVisible, open, close } = useModal()
  if (!canAddMembers(group)) return null
  return (
    <>
      <AVPlayerAwareActionBar
        ignoreNotch
        message="Have a new member?"
        messageStyle={{ fontWeight: '700' }}
        infoText="Add them to this group now."
        buttonText="Add"
        buttonOnPress={open}
      />
      <AddMemberModal show={isVisible} onClose={close} group_id={group.id} />
    </>
  )
}
