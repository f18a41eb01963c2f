import { Button, Icon, maxBottomBarFontMultiplier, space, useTheme } from 'brindo'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { idSegment } from '../data/addresses'
import type { Group } from '../data/records'
import { BarButtons } from '../parts/bar_buttons'

interface ActionBarContainerProps {
  group: Group
  appliedToGroup: boolean
  isGroupMember: boolean
  justJoin: () => void
  requestToJoin: () => void
  askToContact: () => void
  /** A question is on its way. */
  isAsking: boolean
}

export function ActionBarContainer({
  group,
  appliedToGroup,
  isGroupMember,
  isAsking,
  ...actions
}: ActionBarContainerProps) {
  const { text1 } = useTheme()
  const { enrollment_open, enrollment_strategy, can_contact } = group.attributes
  const enrollmentText = enrollment_open ? 'Group is open' : 'This group is not currently accepting new members'
  const join =
    enrollment_strategy === 'open_signup'
      ? { text: 'Join', onPress: actions.justJoin }
      : { text: 'Request to join', onPress: actions.requestToJoin }
  const contact = { text: 'Contact', secondary: true, disabled: isAsking, onPress: actions.askToContact }
  const standing = (icon: string, text: string) => ({
    message: (
      <>
        <Icon name={icon} size={12} style={{ color: text1 }} /> {text}
      </>
    ),
    messageStyle: { color: text1, fontWeight: '700', marginBottom: space(0.5) } as const,
  })

  if (appliedToGroup) {
    return (
      <AVPlayerAwareActionBar
        {...standing('general#info-circle', 'Pending')}
        infoText="Your membership request is being reviewed"
      />
    )
  }
  if (isGroupMember) {
    return (
      <AVPlayerAwareActionBar
        {...standing('general#check-circle', 'You are a member of this group')}
        infoText={enrollmentText}
        buttonText="View group"
        buttonOnPress={() => proposeVisit(`my/groups/${idSegment(group.id)}`)}
      />
    )
  }
  if (can_contact && enrollment_open) {
    return (
      <AVPlayerAwareActionBar>
        <BarButtons buttons={[contact, join]} />
      </AVPlayerAwareActionBar>
    )
  }
  if (can_contact) {
    return (
      <AVPlayerAwareActionBar infoText={enrollmentText} barStyles={{ gap: space(1.5) }}>
        <Button {...contact} maxFontSizeMultiplier={maxBottomBarFontMultiplier} />
      </AVPlayerAwareActionBar>
    )
  }
  return (
    <AVPlayerAwareActionBar
      infoText={enrollmentText}
      buttonText={enrollment_open ? join.text : undefined}
      buttonOnPress={join.onPress}
    />
  )
}
