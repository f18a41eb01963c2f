// Browsers find every name under "localhost" by themselves, Node doesn't. Import this first where Node asks the service.
import dns from 'node:dns'

/**
 * With "all" the address is a list of records; otherwise it is plain text and the family follows
 * as a third argument.
 */
type Callback = (error: Error | null, address: string | dns.LookupAddress[], family?: number) => void

/**
 * The start or a dot has to come before the word, so "api.kirkway.localhost" and "localhost." pass
 * and "mylocalhost" doesn't.
 */
const isLocal = (name: unknown): name is string => typeof name === 'string' && /(^|\.)localhost\.?$/i.test(name)
const here = { address: '127.0.0.1', family: 4 }

/**
 * Both are kept before the module is changed at the end. Read at call time, they would be the
 * replacements, which would call themselves without end.
 */
const systemLookup = dns.lookup
const systemPromise = dns.promises.lookup

function lookup(name: string, ...rest: unknown[]): void {
  if (!isLocal(name)) {
    Reflect.apply(systemLookup, dns, [name, ...rest])
    return
  }
  const callback = rest.at(-1) as Callback
  const options = rest.length > 1 ? rest[0] : undefined
  const wantsAll = typeof options === 'object' && options !== null && (options as dns.LookupOptions).all === true
  // Put off to the next tick, so that the callback doesn't run before lookup has returned, just as
  // with a real lookup.
  process.nextTick(() => (wantsAll ? callback(null, [here]) : callback(null, here.address, here.family)))
}

async function lookupPromise(name: string, ...rest: unknown[]): Promise<unknown> {
  if (!isLocal(name)) return Reflect.apply(systemPromise, dns.promises, [name, ...rest])
  return (rest[0] as dns.LookupOptions | undefined)?.all ? [here] : here
}

Object.assign(dns, { lookup })
Object.assign(dns.promises, { lookup: lookupPromise })
