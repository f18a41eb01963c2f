import { useTheme } from 'brindo'
import { SpokenIcon } from '@/ui-foundation/spoken_icon'

function Mark({ glyph, size, label }: { glyph: string; size: number; label: string }) {
  const { iconContrastHigh } = useTheme()
  return <SpokenIcon label={label} name={glyph} size={size} style={{ color: iconContrastHigh }} />
}

export const RECURRING = 'Recurring'

export const OTHER_GIVER = 'Given by someone else'

export const OtherGiverMark = ({ size }: { size: number }) => <Mark glyph="people" size={size} label={OTHER_GIVER} />

export const RecurringMark = () => <Mark glyph="general#refresh" size={16} label={RECURRING} />
