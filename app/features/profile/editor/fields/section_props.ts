/*
 * Holds the props that the editor's sections share, and the hook that reads one attribute of the
 * draft's current person.
 */
import type { BuiltInFieldRules } from '../../data/church_settings'
import type { PersonDraft } from '../person_draft'
import { useDraft } from '../use_draft'

export interface SectionProps {
  draft: PersonDraft
  /** Without rules every field is open. */
  builtInFieldRules?: BuiltInFieldRules | undefined
}

export const useAttribute = (draft: PersonDraft, name: string) => useDraft(() => draft.person.attributes[name])
