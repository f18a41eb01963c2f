import { Sheet, type SheetState } from '@/ui-foundation/modal/sheet'
import { DirectoryOptInView } from './directory_opt_in_view'

interface OptInSheetProps {
  of: SheetState
  /** Closes it. */
  onSaved?: () => void
}

/** Somebody who was hidden in it would stay listed if it were closed without a word. */
export const OptInSheet = ({ of, onSaved = of.close }: OptInSheetProps) => (
  <Sheet of={of} asksToDiscard>
    <DirectoryOptInView refreshDirectoryHandler={onSaved} />
  </Sheet>
)
