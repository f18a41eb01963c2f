import { useEffect, useState } from 'react'
import { operatingSystem } from '@/platform/device/operating_system'
import { canOpenURL, isPackageInstalled } from '@/platform/navigation/links'

interface InstalledApp {
  /** Schemes of the app's links, each with a place that it knows. */
  iOSSchemes: { scheme: string; url: string }[]
  androidPackage: string
}

async function isInstalled({ iOSSchemes, androidPackage }: InstalledApp): Promise<boolean> {
  if (operatingSystem === 'android') return isPackageInstalled(androidPackage)
  const answers = await Promise.all(iOSSchemes.map(({ scheme, url }) => canOpenURL(`${scheme}://${url}`)))
  return answers.includes(true)
}

/** Whether another app is on this phone; false until that is known. */
export function useIsAppInstalled(app: InstalledApp): boolean {
  const [installed, setInstalled] = useState(false)
  const wanted = JSON.stringify(app)
  useEffect(() => {
    let isCurrent = true
    isInstalled(JSON.parse(wanted)).then(
      (answer) => isCurrent && setInstalled(answer),
      () => {},
    )
    return () => {
      isCurrent = false
    }
  }, [wanted])
  return installed
}

/** The companion app for volunteers' schedules. */
export const schedulingApp: InstalledApp = {
  iOSSchemes: [
    { scheme: 'ruradaruviz', url: 'plans/1' },
    { scheme: 'ruduridaru', url: 'plans/1' },
  ],
  androidPackage: 'com.quillmark.Corvane',
}

export const useIsServicesInstalled = () => useIsAppInstalled(schedulingApp)
