/** The text that a part of an address stands for. One with a stray percent sign is taken as it is. */
export function decodePart(part: string): string {
  try {
    return decodeURIComponent(part)
  } catch {
    return part
  }
}

const secretInPath =
  /((?:^|\/)(?:login|impersonate|groups\/join|encrypted_rsvps|expirable_tokens|digest_subscriptions|forms\/submissions|scheduling_request\/[^/?#]+)\/)[^/?#]+/gi
const secretName = /token|secret|code|key|password|signature/i

/** Hides what opens a session or stands for a person in an address, also in one that it carries along. */
export function redactAddress(address: string): string {
  return address
    .replace(secretInPath, '$1…')
    .replace(/([?&#][^=&#]*=)([^&#]*)/g, (pair: string, name: string, value: string) => {
      if (secretName.test(name)) return `${name}…`
      const carried = decodePart(value)
      const redacted = redactAddress(carried)
      return redacted === carried ? pair : name + redacted
    })
}

/** An address as logs may hold it: without its query, which can name people, and without secrets. */
export function addressForLog(address: unknown): string {
  return redactAddress(String(address ?? '').replace(/[?#].*$/s, ''))
}
