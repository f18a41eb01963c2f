import { Button, type ButtonProps, maxBottomBarFontMultiplier, space } from 'brindo'
import { View } from 'react-native'

/** Buttons in the middle of an action bar, one below the other where the text is large. */
export const BarButtons = ({ buttons }: { buttons: ButtonProps[] }) => (
  <View style={{ width: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space(1.5) }}>
    {buttons.map((button) => (
      <Button key={button.text} {...button} maxFontSizeMultiplier={maxBottomBarFontMultiplier} />
    ))}
  </View>
)
