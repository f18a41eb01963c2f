import { tokens } from './tokens'

export type ColorScheme = 'light' | 'dark'

const lightScale = {
  fillColorNeutral000: tokens.colorNeutral12,
  fillColorNeutral010: tokens.colorNeutral24,
  fillColorNeutral020: tokens.colorNeutral45,
  fillColorNeutral030: tokens.colorNeutral58,
  fillColorNeutral040: tokens.colorNeutral81,
  fillColorNeutral050Base: tokens.colorNeutral88,
  fillColorNeutral060: tokens.colorNeutral93,
  fillColorNeutral070: tokens.colorNeutral95,
  fillColorNeutral080: tokens.colorNeutral97,
  fillColorNeutral090: tokens.colorNeutral98,
  fillColorNeutral100Inverted: tokens.colorNeutral100White,
}

type Scale = Record<keyof typeof lightScale, string>

const darkScale: Scale = {
  fillColorNeutral000: tokens.colorNeutral98,
  fillColorNeutral010: tokens.colorNeutral88,
  fillColorNeutral020: tokens.colorNeutral68,
  fillColorNeutral030: tokens.colorNeutral50,
  fillColorNeutral040: tokens.colorNeutral32,
  fillColorNeutral050Base: tokens.colorNeutral24,
  fillColorNeutral060: tokens.colorNeutral19,
  fillColorNeutral070: tokens.colorNeutral17,
  fillColorNeutral080: tokens.colorNeutral15,
  fillColorNeutral090: tokens.colorNeutral12,
  fillColorNeutral100Inverted: tokens.colorNeutral7,
}

function colorsOn(name: ColorScheme, scale: Scale) {
  const isDark = name === 'dark'
  const semantic = {
    borderColorDefaultBase: scale.fillColorNeutral050Base,
    borderColorDefaultDark: scale.fillColorNeutral040,
    borderColorDefaultDarker: scale.fillColorNeutral020,
    borderColorDefaultDarkest: scale.fillColorNeutral030,
    borderColorDefaultDisabled: scale.fillColorNeutral050Base,
    borderColorDefaultDim: scale.fillColorNeutral070,
    borderColorDefaultWhite: scale.fillColorNeutral100Inverted,
    iconColorDefaultPrimary: scale.fillColorNeutral010,
    iconColorDefaultSecondary: scale.fillColorNeutral020,
    iconColorDefaultDim: scale.fillColorNeutral030,
    iconColorDefaultDisabled: scale.fillColorNeutral040,
    iconColorDefaultInverted: scale.fillColorNeutral100Inverted,
    textColorDefaultHeadline: scale.fillColorNeutral000,
    textColorDefaultPrimary: scale.fillColorNeutral010,
    textColorDefaultSecondary: scale.fillColorNeutral020,
    textColorDefaultDisabled: scale.fillColorNeutral040,
    textColorDefaultPlaceholder: scale.fillColorNeutral030,
    textColorDefaultInverted: scale.fillColorNeutral100Inverted,
    fillColorInteractionOnlineDefault: tokens.colorInteractionOnlineDefault,
    fillColorInteractionDefault: isDark ? tokens.fillColorInteractionDefaultDark : tokens.fillColorInteractionDefault,
    fillColorStatusErrorMedium: tokens.fillColorStatusErrorMedium,
    fillColorButtonNeutralSolidDisabled: scale.fillColorNeutral070,
    androidRippleNeutral: isDark ? tokens.fillColorTransparencyLight020 : tokens.fillColorTransparencyDark020,
    surfaceColorCard: scale.fillColorNeutral100Inverted,
    surfaceColorCanvas: scale.fillColorNeutral090,
    surfaceColor100: scale.fillColorNeutral100Inverted,
    surfaceColor090: scale.fillColorNeutral090,
    surfaceColor080: scale.fillColorNeutral080,
    needsDesignPass: isDark ? 'pink' : 'hotpink',
  }
  return { name, ...scale, ...(semantic as Record<keyof typeof semantic, string>) }
}

/** Each scheme's greys, from the strongest to the background, and the colours that are named after their use. */
export const aliasTokensColorMap = { light: colorsOn('light', lightScale), dark: colorsOn('dark', darkScale) }
