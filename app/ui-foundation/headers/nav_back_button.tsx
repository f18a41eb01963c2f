import { useNavigation } from '@react-navigation/native'
import { visitAppPath } from '@/core-services/app-state/visit_port'
import { operatingSystem } from '@/platform/device/operating_system'
import { HeaderIconButton, ICON_SIZE } from './header_icon_button'

/** The phone's own arrow, and where it stands. */
export const backGlyph =
  operatingSystem === 'android'
    ? ({ name: 'arrow-back', type: 'Material', marginLeft: 0 } as const)
    : ({ name: 'chevron-left', type: 'Feather', marginLeft: -4 } as const)

/** For screens that a link may have opened, with nothing below them to go back to. */
export function NavBackButton({ onPress }: { onPress?: (() => void) | undefined }) {
  const navigation = useNavigation()
  const goBack = () => (navigation.canGoBack() ? navigation.goBack() : visitAppPath('home'))
  const { name, type, marginLeft } = backGlyph
  return (
    <HeaderIconButton
      accessibilityLabel="Go back"
      iconProps={{ name, type, size: ICON_SIZE, style: { marginLeft } }}
      onPress={onPress ?? goBack}
    />
  )
}
