import { Text } from 'brindo'
import { Pressable, type StyleProp, type TextStyle } from 'react-native'
import { copyText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { share } from '@/platform/device/share'
import { offerActions } from '../offer_actions'
import { launchInMap } from './launch_in_map'

interface TouchableAddressProps {
  /** Copied and shared, and shown unless `displayAddress` is. */
  address: string
  displayAddress?: string | undefined
  /** What the maps app looks for. */
  searchAddress?: string | undefined
  /** Whose address it is. */
  name?: string | undefined
  style?: StyleProp<TextStyle>
}

const [open, copy] = operatingSystem === 'ios' ? ['Open in Maps app', 'Copy'] : ['Open in map', 'Copy to\nClipboard']

/** An address that offers what can be done with it on a long press. */
export function TouchableAddress({ address, displayAddress, searchAddress, name, style }: TouchableAddressProps) {
  const actions = [
    { label: open, action: () => launchInMap(searchAddress || address) },
    { label: copy, action: () => copyText(address) },
    { label: 'Share', action: () => share({ title: name, message: address }) },
  ]
  return (
    <Pressable onLongPress={() => offerActions(actions, name, address)}>
      <Text style={style}>{displayAddress || address}</Text>
    </Pressable>
  )
}
