import { Icon, useTheme } from 'brindo'
import { View } from 'react-native'

function Mark({ glyph, size, label }: { glyph: string; size: number; label: string }) {
  const { iconContrastHigh } = useTheme()
  return (
    <View accessible role="img" aria-label={label}>
      <Icon name={glyph} size={size} style={{ color: iconContrastHigh }} />
    </View>
  )
}

export const RECURRING = 'Recurring'

export const OTHER_GIVER = 'Given by someone else'

export const OtherGiverMark = ({ size }: { size: number }) => <Mark glyph="people" size={size} label={OTHER_GIVER} />

export const RecurringMark = () => <Mark glyph="general#refresh" size={16} label={RECURRING} />
