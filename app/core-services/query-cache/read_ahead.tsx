import { Component, type ReactNode, Suspense, use } from 'react'

/**
 * Starts reads side by side for which a screen, and the one that it leads to, would wait one after the other. Only what
 * holds one of them up starts here.
 */
export const ReadAhead = ({ hooks }: { hooks: (() => unknown)[] }) =>
  hooks.map((useRead, index) => (
    <FailuresLeftToTheScreen key={index}>
      <Suspense>
        <Read useRead={useRead} />
      </Suspense>
    </FailuresLeftToTheScreen>
  ))

/** A hook with what it is called with. */
export const reading =
  <Values extends unknown[]>(hook: (...values: Values) => unknown, ...values: Values) =>
  () =>
    hook(...values)

const never = new Promise<never>(() => {})

/** Is never drawn: the answer's age counts from its first drawing, which is the screen's, however late that comes. */
function Read({ useRead }: { useRead: () => unknown }): ReactNode {
  useRead()
  return use(never)
}

class FailuresLeftToTheScreen extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true })
  override state = { hasFailed: false }
  override render = () => (this.state.hasFailed ? null : this.props.children)
}
