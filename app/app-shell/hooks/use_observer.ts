import { type IObservableValue, type IValueDidChange, observe } from 'mobx'
import { useEffect } from 'react'

/**
 * Listens to an observable value while the component is shown, always with the listener of the last drawing. Nothing
 * needs it now.
 */
export function useObserver<Value>(
  observable: IObservableValue<Value>,
  listener: (change: IValueDidChange<Value>) => void,
): void {
  useEffect(() => observe(observable, listener))
}
