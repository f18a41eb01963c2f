import { ChurchHome } from './church_home'
import { type SermonRoute, sermonRoutes } from './sermon-pages/sermon_path'

export { homeHeader } from './church_home'

const customPage = async () => (await import('./custom_page')).CustomPage

const sermons = async () => (await import('./sermon-pages/sermons_screen')).SermonsScreen

/** What the app may start with is at hand. */
export const firstScreens = { ChurchHome }

/** The other screens by route name: the functions that load them. */
export const screens = {
  CustomPage: customPage,
  CustomPageAlt: customPage,
  ...(Object.fromEntries(sermonRoutes.map((name) => [name, sermons])) as Record<SermonRoute, typeof sermons>),
}
