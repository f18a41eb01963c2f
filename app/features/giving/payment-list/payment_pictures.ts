/**
 * Holds the pictures of card brands and other ways to pay as SVG text, and finds the one for a
 * method. The values here are the keys of pictures, and paymentPicture compares them with the
 * brand it is given, so they are data to be matched and not mere labels. The small helpers
 * assemble each document once, when the module loads; a lookup then only returns a finished
 * string.
 */
export const IconType = {
  amex: 'American Express',
  credit: 'credit-card',
  discover: 'Discover',
  masterCard: 'MasterCard',
  visa: 'Visa',
  check: 'check',
  cash: 'cash',
  bank: 'bank',
} as const

/**
 * The drawing fills whatever box it is put in, as width and height are 100%; viewBox names the
 * coordinates that the content is drawn in. These are a square of 1024 unless a picture brings its
 * own, as Mastercard does with 153 by 108. The arguments go into the markup as they are, so a
 * title with an ampersand or an angle bracket would break the document.
 */
const picture = (id: string, title: string, content: string, viewBox = '0 0 1024 1024') =>
  `<svg xmlns="http://www.w3.org/2000/svg" id="icon-svg-${id}" width="100%" height="100%" viewBox="${viewBox}"><title>${title}</title>${content}</svg>`

/**
 * The plate of a card, centered in the square: it begins at 171 and ends at 171 + 682 = 853, which
 * leaves 171 below it. It has to come first in the content, since SVG paints later shapes over
 * earlier ones.
 */
const card = (color: string) => `<rect y="171" width="1024" height="682" rx="80" fill="${color}"/>`

/** Letters as lines, so that no font is needed. */
const letters = (path: string, width: number) =>
  `<path d="${path}" fill="none" stroke="#fff" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

/**
 * No two keys may be equal but for their case, because the lookup ignores case and takes the first
 * match.
 */
const pictures: Record<string, string> = {
  [IconType.amex]: picture(
    'amex',
    'amex',
    `${card('#2f7fc9')}<path d="M110 610L900 414l124 124v235q0 80-80 80H353z" fill="#000" opacity=".08"/>
    ${letters('M110 610l80-196 80 196M140 550h100M330 610V414l80 140 80-140v196M690 414H570v196h120M570 512h100M750 414l150 196M900 414L750 610', 40)}`,
  ),
  [IconType.discover]: picture(
    'discover',
    'discover',
    `${card('#3c4147')}<path d="M1024 570v203q0 80-80 80H270q500-70 754-283z" fill="#f58220"/>
    <circle cx="520" cy="470" r="62" fill="#f58220"/>
    ${letters('M80 410v120q80 0 80-60t-80-60zM205 410v120M315 415q-65-15-65 25t35 30 30 35-65 20M430 415q-75-10-75 55t75 55M605 410l40 120 40-120M795 410h-65v120h65M730 470h55M845 530V410q70 0 70 33t-70 33l75 54', 26)}`,
  ),
  [IconType.masterCard]: picture(
    'mastercard',
    'mastercard',
    `<rect width="153" height="108" rx="12" fill="#111"/><circle cx="58" cy="54" r="31" fill="#e8262b"/>
    <circle cx="95" cy="54" r="31" fill="#f7a823"/><path d="M76.500 29.100a31 31 0 0 1 0 49.800 31 31 0 0 1 0-49.800z" fill="#f26522"/>`,
    '0 0 153 108',
  ),
  [IconType.visa]: picture(
    'visa',
    'visa',
    `${card('#1f4aa8')}${letters('M190 410l60 204 110-204M450 410l-35 204M660 418q-115-30-115 40 0 35 50 54t45 60q-10 62-125 34M700 614l115-204 55 204M745 560h105', 52)}
    <path d="M100 384h110l22 120q-35-85-132-105z" fill="#f7a823"/>`,
  ),
  [IconType.credit]: picture(
    'credit-card',
    'credit-card',
    `${card('#52b788')}<path d="M0 270h1024v130H0zM90 720h560v36H90z" fill="#2d4a3e"/>
    <path d="M90 490h560v130H90zM710 490h224v130H710z" fill="#eaf6ef"/>`,
  ),
  [IconType.check]: picture(
    'check',
    'check',
    `<rect y="250" width="1024" height="560" rx="40" fill="#ecdfc4"/>
    <path d="M80 360h300v28H80zM80 490h600v28H80zM740 450h204v90H740zM80 690h300v28H80zM560 690h384v28H560z" fill="#b7a580"/>
    <path d="M560 590l330-400 90 74-330 400z" fill="#33383d"/><path d="M560 590l90 74-140 86zM800 299l28-34 90 74-28 34z" fill="#f2c037"/>`,
  ),
  [IconType.cash]: picture(
    'cash',
    'cash',
    `<rect y="240" width="1024" height="544" rx="30" fill="#5fae62"/><ellipse cx="512" cy="512" rx="150" ry="185" fill="#c9e7c0"/>
    <path d="M70 310h130q0 130-130 130zM954 310v130q-130 0-130-130zM70 714V584q130 0 130 130zM954 714H824q0-130 130-130z" fill="#c9e7c0"/>`,
  ),
  [IconType.bank]: picture(
    'bank-account',
    'bank account',
    `<rect width="995.905" height="663.937" rx="78" fill="#3f88c5"/>
    <path d="M498 100l498 390v96q0 78-78 78H390L268 550z" fill="#000" opacity=".12"/>
    <path d="M498 100l230 130v40H268v-40zM308 300h80v170h-80zM458 300h80v170h-80zM608 300h80v170h-80zM268 496h460v54H268z" fill="#fff"/>`,
    '0 0 995.905 663.937',
  ),
}

/** The SVG document for a saved method or a gift. A brand that has none gets the generic card. */
export function paymentPicture(methodType: string | null | undefined, brand: string | null | undefined) {
  // Without both there is nothing to go by, and the caller gets no picture. One of them is enough:
  // a method type without a brand leads to the generic card.
  if (!methodType && !brand) return undefined
  // Tested before the brand, as a bank's name there would match no key and end as the generic
  // card.
  if (methodType === 'bank_account' || methodType === 'ach') return pictures[IconType.bank]
  // 'VISA' and 'visa' both find the key 'Visa', and 'american express' finds 'American Express'.
  // Checks and cash are found in the same way, by their brand. A missing brand equals no key, so
  // it falls to the generic card.
  return pictures[Object.keys(pictures).find((key) => key.toLowerCase() === brand?.toLowerCase()) ?? IconType.credit]
}
