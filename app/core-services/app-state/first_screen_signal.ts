let isChosen = false
const waiting: (() => void)[] = []

/**
 * For whatever opens a screen while the app starts, such as the notification that started it: before this moment the
 * app's own first screen would take its place.
 */
export const firstScreenIsChosen = (): Promise<void> =>
  new Promise((resolve) => {
    if (isChosen) resolve()
    else waiting.push(resolve)
  })

/** For whoever chooses it. Each sign-in brings another one. */
export function setFirstScreenIsChosen(chosen: boolean): void {
  isChosen = chosen
  if (chosen) for (const resolve of waiting.splice(0)) resolve()
}

let ahead: string | undefined

/** The route that the app opens on, where that is known before anything is drawn. Only during that first drawing. */
export const firstScreenAhead = () => ahead

export function setFirstScreenAhead(routeName: string | undefined): void {
  ahead = routeName
}
