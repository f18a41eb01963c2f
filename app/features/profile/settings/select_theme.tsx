import { THEMES, type ThemeChoice, useTheme } from 'brindo'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { SettingsPage } from './settings_page'
import { RadioRow } from './settings_rows'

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
