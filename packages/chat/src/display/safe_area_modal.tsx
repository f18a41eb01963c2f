import { phone } from 'brindo/host'
import { type ModalProps, type StyleProp, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useChatContext } from '../host/chat_context'
import { chatHost } from '../host/host'

export function SafeAreaModal({
  containerStyle,
  children,
  ...props
}: ModalProps & { containerStyle?: StyleProp<ViewStyle> }) {
  const { PlatformModal } = chatHost()
  const { edgeToEdge } = useChatContext()
  const { top, bottom } = useSafeAreaInsets()
  const beginsBelowClock = phone() === 'ios' && ['pageSheet', 'formSheet'].includes(props.presentationStyle ?? '')
  return (
    <PlatformModal statusBarTranslucent={edgeToEdge} navigationBarTranslucent={edgeToEdge} {...props}>
      <View style={[{ flex: 1 }, containerStyle, { paddingTop: beginsBelowClock ? 0 : top, paddingBottom: bottom }]}>
        {children}
      </View>
    </PlatformModal>
  )
}
