import type { NetworkEnvironment } from '@/core-services/app-state/environment'
import { EnvironmentManager } from '@/core-services/live/environment_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { deviceInfo } from '@/platform/device/device_info'
import { Alert } from '@/platform/windows/alert'

const showDevAlert = (message: string) => Alert.alert('Kirkway', message, [{ text: 'OK' }])

async function switchEnvironment(environment: NetworkEnvironment, announcement: string): Promise<void> {
  try {
    await EnvironmentManager.waitablySetEnvironment(environment)
    showDevAlert(announcement)
  } catch (error) {
    LogManager.error(error, { message: 'Failed to switch the network environment', environment })
  }
}

function handleEnvironmentCommand(text: string): void {
  if (text.endsWith('enabled')) switchEnvironment('staging', 'Staging enabled!')
  else if (text.endsWith('disabled')) switchEnvironment('production', 'Staging disabled!')
}

const handleVersionAlert = () => showDevAlert(`Version ${deviceInfo.appVersion} build: ${deviceInfo.buildNumber}`)

const commands: [beginning: string, run: (text: string) => void][] = [
  ['@testenv-', handleEnvironmentCommand],
  ['@buildno', handleVersionAlert],
  ['@fault', () => LogManager.triggerCrash()],
]

/** Does what a developer has typed in place of an address. False when the text is none of their commands. */
export function runDeveloperCommand(text: string): boolean {
  const command = commands.find(([beginning]) => text.startsWith(beginning))
  command?.[1](text)
  return command !== undefined
}
