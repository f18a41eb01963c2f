import { Text } from 'brindo'
import { Pressable, type StyleProp, type TextStyle } from 'react-native'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { copyText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { share } from '@/platform/device/share'
import { BottomSheet } from '@/platform/windows/bottom_sheet'
import { launchInMap } from './launch_in_map'

export interface TouchableAddressProps {
  /** Copied and shared, and shown unless `displayAddress` is. */
  address: string
  displayAddress?: string | undefined
  /** What the maps app looks for. */
  searchAddress?: string | undefined
  /** Whose address it is. */
  name?: string | undefined
  style?: StyleProp<TextStyle>
}

const options =
  operatingSystem === 'ios'
    ? ['Open in Maps app', 'Copy', 'Share', 'Cancel']
    : ['Open in map', 'Copy to\nClipboard', 'Share', 'Cancel']

/** An address that offers what can be done with it on a long press. */
export function TouchableAddress({ address, displayAddress, searchAddress, name, style }: TouchableAddressProps) {
  const copyAddress = () => copyText(address)
  const shareAddress = () => share({ title: name, message: address })
  const actions = [() => launchInMap(searchAddress || address), copyAddress, shareAddress]

  const executeAction = (index = -1) =>
    actions[index]?.().catch((error) => LogManager.error(error, { message: 'An address could not be passed on' }))
  const showOptions = () => BottomSheet.showBottomSheetWithOptions(options, name, address, 4, null, executeAction)
  return (
    <Pressable onLongPress={showOptions}>
      <Text style={style}>{displayAddress || address}</Text>
    </Pressable>
  )
}
