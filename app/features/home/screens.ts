const home = async () => (await import('./my_kirkway')).MyKirkway

const schedule = async () => (await import('./full-schedule/my_kirkway_schedule')).MyKirkwaySchedule

/** By route name: the functions that load the screens. */
export const screens = {
  MyKirkway: home,
  MyKirkwaySubscreen: home,
  Didivizo: home,
  MyKirkwaySchedule: schedule,
  ServicesFullSchedule: schedule,
  ServicesSchedulingRequestPickAndChoose: schedule,
  ServicesBlockoutNotifications: schedule,
}
