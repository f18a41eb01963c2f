import { THEMES, type ThemeChoice, useTheme } from 'brindo'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { RadioRow } from '@/ui-foundation/lists/settings_rows'
import { SettingsPage } from './settings_page'

export function SelectTheme() {
  const { selected, setUserPreference } = useTheme()
  return (
    <SettingsPage>
      <ListSegment variant="no-surface">
        {Object.entries(THEMES).map(([choice, label]) => (
          <RadioRow
            key={choice}
            text={label}
            checked={choice === selected}
            onPress={() => setUserPreference(choice as ThemeChoice)}
          />
        ))}
      </ListSegment>
    </SettingsPage>
  )
}
