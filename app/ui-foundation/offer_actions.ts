import { BottomSheet } from '@/platform/windows/bottom_sheet'

export interface Action {
  label: string
  action: () => unknown
}

/** A sheet to choose from, with "Cancel" below. An action that fails tells people itself. */
export function offerActions(actions: Action[], title?: string, message?: string): void {
  const labels = [...actions.map(({ label }) => label), 'Cancel']
  BottomSheet.showBottomSheetWithOptions(labels, title, message, actions.length, null, async (index = -1) => {
    try {
      await actions[index]?.action()
    } catch {}
  })
}
