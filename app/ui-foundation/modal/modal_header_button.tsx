import { Button, type ButtonProps, maxHeaderFontSizeMultiplier, usePressAfterCorrection } from 'brindo'

export type ModalHeaderButtonProps = ButtonProps

/** A text in the header of a sheet. */
export function ModalHeaderButton({ style, textStyle, onPress, ...props }: ModalHeaderButtonProps) {
  return (
    <Button
      system
      style={[headerButtonShape, style]}
      textStyle={[{ fontWeight: '600' }, textStyle]}
      hitSlop={headerButtonTouchMargin}
      maxFontSizeMultiplier={maxHeaderFontSizeMultiplier}
      {...props}
      onPress={usePressAfterCorrection(onPress)}
    />
  )
}

export const headerButtonShape = { paddingVertical: 0, borderRadius: 0 }
export const headerButtonTouchMargin = { top: 15, bottom: 10, left: 20, right: 20 }
