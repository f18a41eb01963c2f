import { Icon } from 'brindo'
import { type StyleProp, type TextStyle, TouchableOpacity, type ViewStyle } from 'react-native'

interface CloseButtonProps {
  onPress: () => void
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

export const CloseButton = ({ onPress, style, textStyle }: CloseButtonProps) => (
  <TouchableOpacity accessibilityRole="button" accessibilityLabel="Close" hitSlop={10} onPress={onPress} style={style}>
    <Icon name="general#x-circle" size={20} style={[{ color: 'rgba(0, 0, 0, .1)' }, textStyle]} />
  </TouchableOpacity>
)
