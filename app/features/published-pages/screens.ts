import { sermonRoutes } from './sermon-pages/sermon_path'

const customPage = async () => (await import('./custom_page')).CustomPage

const sermons = async () => (await import('./sermon-pages/sermons_screen')).SermonsScreen

/** By route name: the function that loads the screen. */
export const screens = {
  ChurchHome: async () => (await import('./church_home')).ChurchHome,
  CustomPage: customPage,
  CustomPageAlt: customPage,
  ...Object.fromEntries(sermonRoutes.map((name) => [name, sermons])),
}
