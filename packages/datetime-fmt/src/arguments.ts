import { type Configuration, configurationWith, type Instant, type Options } from './configuration.ts'
import moment, { type Moment } from './moment.ts'

export type FormatArguments =
  | [start: Instant, endOrOptions?: Instant | Options | null]
  | [start: Instant, end: Instant | null | undefined, options: Options | null | undefined]

export type Range = { start: Moment; end?: Moment | undefined; configuration: Configuration }

export function normalizeArguments(args: FormatArguments): Range {
  // Pages call this from their own markup, where no type check counts the arguments.
  if (args.length < 1 || args.length > 3) throw 'How did this happen?'

  const [first, second, third] = args
  const hasEnd = isInstant(second)
  const configuration = configurationWith(args.length === 2 && !hasEnd ? (second as Options) : third)
  const start = toZone(first, configuration)
  const end = hasEnd ? toZone(second, configuration) : undefined
  return end?.isBefore(start) ? { start: end, end: start, configuration } : { start, end, configuration }
}

export function toZone(instant: Instant | undefined, { timeZone }: Configuration): Moment {
  return moment.tz(instant, timeZone)
}

function isInstant(value: unknown): value is Instant {
  return typeof value === 'string' || moment.isDate(value) || moment.isMoment(value)
}
