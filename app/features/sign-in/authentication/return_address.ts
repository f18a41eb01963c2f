/** Appends `value` to an address that may have a query already. An e-mail address in it stays readable. */
export function withValue(address: string, value: string | undefined): string {
  if (!value) return address
  const [page = '', ...fragment] = address.split('#')
  const encoded = encodeURIComponent(value).replaceAll('%40', '@')
  return [`${page}${page.includes('?') ? '&' : '?'}value=${encoded}`, ...fragment].join('#')
}
