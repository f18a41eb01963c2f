/** For the view around what a loader lies over: no screen reader goes there meanwhile. */
export const useCovered = (isCovered: boolean) => ({ 'aria-hidden': isCovered })
