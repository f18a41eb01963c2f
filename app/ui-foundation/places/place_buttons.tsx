/*
 * Offers the two ways to get to a meeting: a button that leaves the way there to its caller, and
 * one that opens an online address itself.
 */
import { Button } from 'brindo'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { copyText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { share } from '@/platform/device/share'
import { offerActions } from '../offer_actions'

export const DirectionsButton = ({ onPress }: { onPress: () => void }) => (
  <Button minor secondary adjustsFontSizeToFit text="Directions" icon="general#location-pin" onPress={onPress} />
)

/** Opens the address of an online meeting; a long press offers to pass it on. */
export function AttendOnlineButton({ name = '', url }: { name: string | undefined; url: string }) {
  const attend = () => proposeVisit(url)
  // The first choice does the same as a tap. The default for `name` keeps the word "undefined" out
  // of the shared title.
  const actions = [
    { label: 'Open in browser', action: attend },
    { label: operatingSystem === 'ios' ? 'Copy' : 'Copy to\nClipboard', action: () => copyText(url) },
    { label: 'Share', action: () => share({ title: `${name} virtual location`, message: url }) },
  ]
  // The sheet shows the address as its message, so people see what they copy or share.
  return (
    <Button
      minor
      secondary
      text="Attend online"
      onPress={attend}
      onLongPress={() => offerActions(actions, 'Virtual location', url)}
    />
  )
}
