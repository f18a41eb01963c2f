import { useNavigation } from '@react-navigation/native'
import { visitAppPath } from '@/core-services/app-state/visit_port'
import { backGlyph } from '@/platform/navigation/back_glyph'
import { HeaderIconButton, ICON_SIZE } from './header_icon_button'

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
