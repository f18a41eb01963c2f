import { phone } from 'brindo/host'
import { tokens } from './tokens'

const onIos = phone() === 'ios'

export const MAX_FONT_SIZE_MULTIPLIER = 1.5
/** For what people find their way by: headers, filters, section headings. */
export const MAX_FONT_SIZE_MULTIPLIER_LANDMARK = 1.2
export const CONVERSATION_MESSAGE_LIST_PADDING_HORIZONTAL = 16
export const MESSAGE_AUTHOR_AVATAR_COLUMN_WIDTH = 32

export const platformFontWeightMedium = onIos ? tokens.fontWeightMedium : tokens.fontWeightBold
export const platformFontWeightBold = onIos ? tokens.fontWeightSemiBold : tokens.fontWeightBold
/** Android shows a ripple instead. */
export const platformPressedOpacityStyle = { opacity: onIos ? 0.5 : 1 }
