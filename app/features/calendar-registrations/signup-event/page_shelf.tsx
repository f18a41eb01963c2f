import { platformMargin, Shelf } from 'brindo'
import type { ReactNode } from 'react'

/** Begins at the page's margin and scrolls to the screen's edges. */
export const PageShelf = ({ children }: { children: ReactNode }) => (
  <Shelf style={{ marginHorizontal: -platformMargin }} contentContainerStyle={{ paddingLeft: platformMargin }}>
    {children}
  </Shelf>
)
