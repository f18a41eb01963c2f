import { type ComponentType, type ReactNode, useEffect, useState } from 'react'
import { NetworkError } from '@/core-services/requests/request_errors'

/** A browser fetches the view's file when it is wanted. One that didn't come is no bug: the next try may bring it. */
function explain(failure: unknown): unknown {
  if (failure instanceof Error && failure.name === 'AsyncRequireError')
    return new NetworkError(failure.message, failure)
  return failure ?? new Error('The view could not be loaded')
}

/**
 * A view that is loaded when it is first drawn, and shows at once from then on. `WhenLost` stands in for one whose
 * file didn't come; without it, that goes to the error boundary like any other failure. React's own `lazy` keeps its
 * fallback for 300 ms however fast the view is there, and after a failure never loads it again.
 */
export function lazyView<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  placeholder?: ReactNode,
  WhenLost?: ComponentType<{ onRetry: () => void }>,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | undefined

  return function LazyView(props: Props) {
    const [state, setState] = useState<{ View?: ComponentType<Props> | undefined; failure?: unknown }>({ View: loaded })
    const { View, failure } = state

    useEffect(() => {
      if (View || failure) return
      load().then(
        (view) => {
          loaded = view
          setState({ View: view })
        },
        (error) => setState({ failure: explain(error) }),
      )
    }, [View, failure])

    if (WhenLost && failure instanceof NetworkError) return <WhenLost onRetry={() => setState({})} />
    if (failure) throw failure
    return View ? <View {...props} /> : placeholder
  }
}
