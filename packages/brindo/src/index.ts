export { ariaState } from './aria_state'
export { BetweenEdges, useColorToEdges } from './between_edges'
export { ActionBar, type ActionBarProps } from './cards-and-rows/action_bar'
export { Badge, type BadgeProps, type BadgeTheme } from './cards-and-rows/badge'
export { Banner, type BannerProps } from './cards-and-rows/banner'
export { Card, CardDescription, CardHeading, CardHeadingUppercase, type CardProps } from './cards-and-rows/card'
export { Row, type RowProps } from './cards-and-rows/row'
export { RowGroup, RowGroupHeader } from './cards-and-rows/row_group'
export { Shelf, ShelfItem } from './cards-and-rows/shelf'
export { VisualDate } from './cards-and-rows/visual_date'
export { iosBlue } from './controls/button_form'
export { Button, type ButtonProps, TextLink } from './controls/buttons'
export { Checkbox, type CheckboxProps } from './controls/checkbox'
export { Input, type InputProps, Select, type SelectProps } from './controls/forms'
export { Switch, type SwitchProps } from './controls/switch'
export { ToggleGroup } from './controls/toggle_group'
export { usePressAfterCorrection } from './controls/use_press_after_correction'
export { getRandomInt, type Phone, phone, setHost, useFontScale, useIsCramped } from './host'
export { ARROW_LEFT, ARROW_RIGHT, Icon, type IconProps, type IconType } from './icons/icon'
export {
  getColumnWidth,
  maxBottomBarFontMultiplier,
  maxHeaderFontSizeMultiplier,
  platformMargin,
  space,
  tabBarHeight,
} from './layout'
export { Skeleton } from './loading/skeleton'
export { Spinner, type SpinnerProps } from './loading/spinner'
export { Avatar, type AvatarProps, isOwnPicture } from './pictures/avatar'
export { BRINDO_IMAGE_ZINDEX, Image, type ImageProps } from './pictures/image'
export { clearImageCache, prefetchImages } from './pictures/image_cache'
export { ScrollView } from './scroll_view'
export { spokenGroup, spokenPicture, spokenTabs } from './spoken_roles'
export { ExpandingText } from './text/expanding_text'
export {
  Heading,
  type HeadingProps,
  LinkedHeading,
  smartenChildren,
  smartenQuotes,
  Text,
  type TextProps,
} from './text/typography'
export { colors } from './theme/palette'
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
} from './theme/theme_context'
