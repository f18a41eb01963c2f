import { BottomSheet } from '@/platform/windows/bottom_sheet'

export interface Action {
  label: string
  action: () => unknown
  destructive?: boolean | undefined
}

/** A sheet to choose from, with "Cancel" below. An action that fails tells people itself. */
export function offerActions(actions: Action[], title?: string, message?: string): void {
  const labels = [...actions.map(({ label }) => label), 'Cancel']
  const marked = actions.flatMap(({ destructive }, index) => (destructive ? [index] : []))
  const destructive = marked.length > 1 ? marked : marked[0]
  BottomSheet.showBottomSheetWithOptions(labels, title, message, actions.length, destructive, async (index = -1) => {
    try {
      await actions[index]?.action()
    } catch {}
  })
}
