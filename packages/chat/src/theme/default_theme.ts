import { aliasTokensColorMap, type ColorScheme } from './alias_tokens'
import { tokens } from './tokens'

type Token = keyof typeof tokens
type TokenWithDarkTwin = { [Name in Token]: `${Name}Dark` extends Token ? Name : never }[Token]

const IOS_LINK_COLOR = '#007AFF'

/** These have a colour only when the app gives them one. */
const unset = undefined as string | undefined

function baseColors(name: ColorScheme) {
  const isDark = name === 'dark'
  const shade = (token: TokenWithDarkTwin): string => tokens[isDark ? (`${token}Dark` as const) : token]
  return {
    name,
    androidModalHeaderButtonTextColor: shade('fillColorInteractionDefault'),
    iOSModalHeaderButtonTextColor: IOS_LINK_COLOR,
    buttonStart: unset,
    buttonEnd: unset,
    interaction: shade('fillColorInteractionDefault'),
    androidSwitchThumbColor: unset,
    conversationActionsBackground: isDark ? tokens.colorNeutral7 : tokens.colorNeutral100White,
    testColor: isDark ? 'pink' : 'hotpink',

    statusInfoIcon: shade('iconColorStatusInfoPrimary'),
    statusInfoText: shade('textColorStatusInfo'),
    statusInfoBorder: shade('borderColorStatusInfo'),
    statusInfoFill: shade('fillColorStatusInfoSolid'),
    statusSuccessIcon: shade('iconColorStatusSuccessPrimary'),
    statusSuccessText: shade('textColorStatusSuccess'),
    statusSuccessBorder: shade('borderColorStatusSuccess'),
    statusSuccessFill: shade('fillColorStatusSuccessSolid'),
    statusWarningIcon: shade('iconColorStatusWarningPrimary'),
    statusWarningText: shade('textColorStatusWarning'),
    statusWarningBorder: shade('borderColorStatusWarning'),
    statusWarningFill: shade('fillColorStatusWarningSolid'),
    statusErrorIcon: shade('iconColorStatusErrorPrimary'),
    statusErrorText: shade('textColorStatusError'),
    statusErrorBorder: shade('borderColorStatusError'),
    statusErrorFill: shade('fillColorStatusErrorSolid'),

    statusInfoComposedIcon: shade('iconColorStatusInfoPrimary'),
    statusInfoComposedText: shade('textColorStatusInfo'),
    statusInfoComposedBackground: shade('fillColorStatusInfoGhost'),
    statusSuccessComposedIcon: shade('iconColorStatusSuccessPrimary'),
    statusSuccessComposedText: shade('textColorStatusSuccess'),
    statusSuccessComposedBackground: shade('fillColorStatusSuccessGhost'),
    statusWarningComposedIcon: shade('iconColorStatusWarningPrimary'),
    statusWarningComposedText: shade('textColorStatusWarning'),
    statusWarningComposedBackground: shade('fillColorStatusWarningGhost'),
    statusErrorComposedIcon: shade('iconColorStatusErrorPrimary'),
    statusErrorComposedText: shade('textColorStatusError'),
    statusErrorComposedBackground: shade('fillColorStatusErrorGhost'),
    statusNeutralComposedIcon: shade('iconColorStatusNeutralPrimary'),
    statusNeutralComposedText: shade('textColorStatusNeutral'),
    statusNeutralComposedBackground: shade('fillColorStatusNeutralGhost'),
  }
}

export const defaultTheme = (colorScheme?: ColorScheme | null) => {
  const name = colorScheme || 'light'
  return {
    colors: { ...baseColors(name), ...aliasTokensColorMap[name] },
    button: { borderRadius: 40 },
    showBadgeProductLogo: true,
  }
}

export type ChatTheme = ReturnType<typeof defaultTheme>
export type ChatColors = ChatTheme['colors']
