import { growing } from '@/ui-foundation/lists/growing'

/** For a recycling list whose rows may also come and go above the ones that are seen. */
export const pagedList = (pages: Parameters<typeof growing>[0]) => ({
  ...growing(pages),
  maintainVisibleContentPosition: { disabled: true },
})
