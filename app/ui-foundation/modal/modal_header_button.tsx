import { Button, type ButtonProps, maxHeaderFontSizeMultiplier } from 'brindo'

export type ModalHeaderButtonProps = ButtonProps

/** A text in the header of a sheet. */
export function ModalHeaderButton({ style, textStyle, ...props }: ModalHeaderButtonProps) {
  return (
    <Button
      system
      style={[headerButtonShape, style]}
      textStyle={[{ fontWeight: '600' }, textStyle]}
      hitSlop={headerButtonTouchMargin}
      maxFontSizeMultiplier={maxHeaderFontSizeMultiplier}
      {...props}
    />
  )
}

export const headerButtonShape = { paddingVertical: 0, borderRadius: 0 }
export const headerButtonTouchMargin = { top: 15, bottom: 10, left: 20, right: 20 }
