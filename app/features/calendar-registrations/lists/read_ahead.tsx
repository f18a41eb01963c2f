import { Suspense } from 'react'

/** Starts reads side by side that a screen's hooks would wait for one after the other. */
export const ReadAhead = ({ hooks }: { hooks: (() => unknown)[] }) =>
  hooks.map((useRead, index) => (
    <Suspense key={index}>
      <Read useRead={useRead} />
    </Suspense>
  ))

function Read({ useRead }: { useRead: () => unknown }) {
  useRead()
  return null
}
