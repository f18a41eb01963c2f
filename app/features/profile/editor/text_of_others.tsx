import { Text } from 'brindo'
import type { TextsOfOthers } from './texts_of_others'
import { useDraft } from './use_draft'

export function TextOfOthers({ texts, field }: { texts: TextsOfOthers; field: string }) {
  const text = useDraft(() => texts.shown[field])
  return text && <Text footnote selectable>{`Stored meanwhile: ${text}`}</Text>
}
