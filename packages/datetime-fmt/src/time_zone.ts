import { type Configuration, configurationWith } from './configuration.ts'
import { type Moment, phoneZone } from './moment.ts'

/** Names the zone once, at the end of the text, where the configuration asks for it. */
export function appendTimeZone(text: string, instant: Moment, { showTimeZone }: Configuration) {
  const shown = showTimeZone === 'automatic' ? differsFromDevice(instant) : showTimeZone === true
  if (!shown) return text

  // Zones without a letter name are called "-03" or "+0530".
  const abbreviation = instant.zoneAbbr().replace(/^(?=[+-]\d)/, 'UTC')
  return `${text.replaceAll(` ${abbreviation}`, '')} ${abbreviation}`
}

/** The same for a text that was put together elsewhere. */
export const withTimeZone = (text: string, instant: Moment) => appendTimeZone(text, instant, configurationWith())

function differsFromDevice(instant: Moment) {
  return instant.utcOffset() !== instant.clone().tz(phoneZone()).utcOffset()
}
