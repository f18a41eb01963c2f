import { Button } from 'brindo'
import { useEffect, useState } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { operatingSystem } from '@/platform/device/operating_system'
import { restartApp } from '@/platform/device/restart'
import { lookUpStoreVersion } from '@/platform/device/store_version'
import { openURL } from '@/platform/navigation/links'
import { APPLE_STORE_URL, GOOGLE_PLAY_URL } from '../app_links'
import { ErrorPage } from './error_page'
import { ErrorReportModal } from './error_report_modal'

const foundBug = 'Looks like you found a bug.'
const foundBugInOldVersion =
  "Looks like you found a bug — but it may be because you're using an outdated version of the app. For the best experience, update to the latest version."

const openStore = () =>
  openURL(operatingSystem === 'android' ? GOOGLE_PLAY_URL : APPLE_STORE_URL).catch((error) =>
    LogManager.error(error, { message: 'The app store could not be opened' }),
  )

/** Whether the app store has a newer version. Without an answer of the store there is none. */
async function needsUpdate(): Promise<boolean> {
  try {
    return (await lookUpStoreVersion()).needsUpdate
  } catch (error) {
    LogManager.error('Error checking version', { error })
    return false
  }
}

/** The end of every failure that no screen has dealt with. Nothing but the phone may be needed here. */
export function ErrorView({ error }: { error: unknown }) {
  const [isOutdated, setIsOutdated] = useState(false)
  const [isReporting, setIsReporting] = useState(false)

  useEffect(() => {
    needsUpdate().then(setIsOutdated)
  }, [])

  return (
    <ErrorPage title="Uh-oh!" message={isOutdated ? foundBugInOldVersion : foundBug}>
      {isOutdated && <Button text="Update app" onPress={openStore} />}
      <Button secondary text="Send a bug report" onPress={() => setIsReporting(true)} />
      <Button plain text="Restart Kirkway" onPress={restartApp} />
      <ErrorReportModal show={isReporting} error={error} onClose={() => setIsReporting(false)} />
    </ErrorPage>
  )
}
