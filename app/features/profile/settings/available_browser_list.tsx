import { useEffect, useState } from 'react'
import { type Browser, BrowserHelper } from '@/app-shell/browser_helper'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { RadioRow } from '@/ui-foundation/lists/settings_rows'
import { SettingsPage } from './settings_page'

export function AvailableBrowserList() {
  const [browsers, setBrowsers] = useState<Browser[]>([])
  const [chosen, setChosen] = useState<Browser>()
  useEffect(() => {
    BrowserHelper.availableBrowsers().then(setBrowsers)
    BrowserHelper.getDefaultBrowser().then(setChosen)
  }, [])

  const choose = (browser: Browser) => {
    setChosen(browser)
    BrowserHelper.setDefaultBrowser(browser)
  }
  return (
    <SettingsPage scenario="light">
      <ListSegment variant="no-surface">
        {chosen &&
          browsers.map((browser) => (
            <RadioRow
              key={browser.name}
              text={browser.name}
              checked={browser.name === chosen.name}
              onPress={() => choose(browser)}
            />
          ))}
      </ListSegment>
    </SettingsPage>
  )
}
