// For packages with a look of their own: what `brindo` draws with, the same on a phone and in a browser.
export { ariaState } from './aria_state'
export { GradientFill } from './gradient_fill'
export { NativeSwitch } from './native_switch'
export { NativeText } from './native_text'
export { NativeTextInput } from './native_text_input'
export type { Optional } from './optional'
export { SvgGlyph } from './svg_glyph'
export { TurningView } from './turning_view'
