/**
 * For the view around what a loader lies over: no screen reader goes there meanwhile. Phones draw such a view only while
 * it has a task, and would move all that is in it, web pages too, each time that changes.
 */
export const useCovered = (isCovered: boolean) => ({ 'aria-hidden': isCovered, collapsable: false })
