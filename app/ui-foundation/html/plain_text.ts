// "<gus@grace.example>" and "<3" are none.
const tag = /<\/?[a-z][a-z0-9]*(\s[^>]*|\/)?>/i

// Neither the end of a sentence nor the bracket around an address belongs to it.
const address = /https?:\/\/(?:[^\s<>"()]|\([^\s<>"()]*\))+(?<![.,:;!?'])/gi

/** What people write in the app has lines and no tags; what they write on the web is HTML already. */
export function asHtml(text: string): string {
  if (tag.test(text)) return text
  return text
    .replace(/&(?!#?\w+;)/g, '&amp;')
    .replaceAll('<', '&lt;')
    .replace(address, '<a href="$&">$&</a>')
    .replaceAll('\n', '<br>')
}

/** Typed text, of which nothing passes for HTML. */
export const withoutTags = (typed: string): string =>
  typed.replace(/&(?=#?\w+;)/g, '&amp;').replace(/<(?=[a-z/!?])/gi, '&lt;')
