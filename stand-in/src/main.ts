// node stand-in/src/main.ts --port 4100 --scenario rich --app app/dist
import { parseArgs } from 'node:util'
import { localDomains } from 'service-contract'
import { contacts } from './samples/sample_people.ts'
import { scenarioNamed } from './samples/scenarios.ts'
import { startStandIn } from './stand_in.ts'

export { scenarioNamed } from './samples/scenarios.ts'
export { type StandIn, type StandInOptions, startStandIn } from './stand_in.ts'

/** Refuses an option or a scenario that doesn't exist. */
export function readArguments(args: string[]) {
  // parseArgs is strict unless told otherwise: an unknown option, a stray word or an option
  // without its value throws here. The port stays text until serve turns it into a number.
  const { values } = parseArgs({
    args,
    options: {
      port: { type: 'string', default: '4100' },
      scenario: { type: 'string', default: 'signed-in' },
      app: { type: 'string' },
    },
  })
  // The scenario's fields come last and win over an option of the same name.
  return { ...values, ...scenarioNamed(values.scenario) }
}

async function serve(): Promise<void> {
  const { app: appFolder, scenario, about, signedIn, guestOf, ...chosen } = readArguments(process.argv.slice(2))
  // The key appFolder is left out altogether when no folder was given, and then the service alone
  // is announced below.
  const { port, url } = await startStandIn({ port: Number(chosen.port), scenario, ...(appFolder && { appFolder }) })
  const hasSession = signedIn || guestOf
  const address = `${url}/phone${hasSession ? '?sign-in' : ''}`
  const hint = hasSession ? ' To begin as on a new phone, open it without "?sign-in" in a private window.' : ''
  console.log(`
  ${appFolder ? 'Kirkway is open at' : 'The service answers at'}  ${appFolder ? address : `http://api.${localDomains.development}:${port}`}

  ${about}${hint}
  To sign in, choose Grace Church and enter ${contacts.oneMatch}. The code appears here.
`)
}

// Other modules import this one for its exports; only starting it directly opens a port.
if (import.meta.main) {
  serve().catch((error: NodeJS.ErrnoException) => {
    // Only a port in use gets its own advice. Any other failure, a wrong option included, shows
    // its own message, and both end with code 1.
    const taken = error.code === 'EADDRINUSE'
    console.error(taken ? 'The port is taken. End what uses it, or choose another one with --port.' : error.message)
    process.exit(1)
  })
}
