export { ActionBar, type ActionBarProps } from './action_bar'
export { ariaState } from './aria_state'
export { Avatar, type AvatarProps, isOwnPicture } from './avatar'
export { Badge, type BadgeProps, type BadgeTheme } from './badge'
export { Banner, type BannerProps } from './banner'
export { iosBlue } from './button_form'
export { Button, type ButtonProps, TextLink, type TextLinkProps } from './buttons'
export { Card, CardDescription, CardHeading, CardHeadingUppercase, type CardProps } from './card'
export { Checkbox, type CheckboxProps } from './checkbox'
export { ExpandingText, type ExpandingTextProps } from './expanding_text'
export { Input, type InputProps, Select, type SelectProps } from './forms'
export { getRandomInt, type Phone, phone, setHost, useFontScale, useIsCramped } from './host'
export { ARROW_LEFT, ARROW_RIGHT, Icon, type IconProps, type IconType } from './icon'
export { BRINDO_IMAGE_ZINDEX, Image, type ImageProps } from './image'
export { clearImageCache, prefetchImages } from './image_cache'
export {
  getColumnWidth,
  maxBottomBarFontMultiplier,
  maxHeaderFontSizeMultiplier,
  platformMargin,
  space,
  tabBarHeight,
} from './layout'
export { colors } from './palette'
export { Row, type RowProps } from './row'
export { RowGroup, RowGroupHeader } from './row_group'
export { Shelf, ShelfItem } from './shelf'
export { Skeleton } from './skeleton'
export { Spinner, type SpinnerProps } from './spinner'
export { Switch, type SwitchProps } from './switch'
export {
  default as ThemeContext,
  LightThemeProvider,
  THEMES,
  type Theme,
  type ThemeChoice,
  type ThemeName,
  type Tokens,
  themeDark,
  themeLight,
  useTheme,
} from './theme_context'
export { ToggleGroup, type ToggleOption } from './toggle_group'
export {
  Heading,
  type HeadingProps,
  LinkedHeading,
  type LinkedHeadingProps,
  smartenChildren,
  smartenQuotes,
  Text,
  type TextProps,
} from './typography'
export { VisualDate } from './visual_date'
