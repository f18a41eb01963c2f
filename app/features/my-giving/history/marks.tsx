import { Icon, useTheme } from 'brindo'
import { View } from 'react-native'
import { useCurrentPerson } from '@/core-services/session/session_context'

function Mark({ glyph, size, label }: { glyph: string; size: number; label: string }) {
  const { iconContrastHigh } = useTheme()
  return (
    <View accessible role="img" aria-label={label}>
      <Icon name={glyph} size={size} style={{ color: iconContrastHigh }} />
    </View>
  )
}

/** Shows on the gifts of the person with whom one gives. */
export function OtherGiverMark({ giver, size }: { giver: string; size: number }) {
  const { attributes } = useCurrentPerson()
  return giver !== attributes?.name && <Mark glyph="people" size={size} label="Given by someone else" />
}

export const RecurringMark = () => <Mark glyph="general#refresh" size={16} label="Recurring" />
