// "<gus@grace.example>" and "<3" are none.
const tag = /<\/?[a-z][a-z0-9]*(\s[^>]*|\/)?>/i

/** What leaders write in the app has lines and no tags; what they write on the web is HTML already. */
export const asHtml = (text: string): string =>
  tag.test(text) ? text : text.replaceAll('<', '&lt;').replaceAll('\n', '<br>')
