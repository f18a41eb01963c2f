declare module 'scheduler' {
  export const unstable_ImmediatePriority: number
  export function unstable_scheduleCallback(priority: number, callback: () => void): void
}
