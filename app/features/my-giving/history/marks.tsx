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

export const RECURRING = 'Recurring'

/** Of the gifts of the person with whom one gives. */
export const useOtherGiverText = (giver: string) =>
  giver !== useCurrentPerson().attributes?.name && 'Given by someone else'

export function OtherGiverMark({ giver, size }: { giver: string; size: number }) {
  const label = useOtherGiverText(giver)
  return label && <Mark glyph="people" size={size} label={label} />
}

export const RecurringMark = () => <Mark glyph="general#refresh" size={16} label={RECURRING} />
