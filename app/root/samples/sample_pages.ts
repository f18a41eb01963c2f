/*
 * Maps the last part of an address to a title and a way to load the page. Each loader imports its
 * module only when it is called and picks the component out by its export name, so the list can be
 * drawn without running any page. Two entries go through afterDevTools, which waits for that
 * module before it loads the page itself. SampleRoot turns the entries into addresses and links,
 * in the order in which they stand here.
 */
import type { ComponentType } from 'react'

/**
 * The key of an entry is not repeated in it, as SampleRoot builds the address from the key:
 * "forms" becomes "/samples/forms". Renaming a key therefore changes the address of the page.
 */
interface SamplePage {
  title: string
  /**
   * Must resolve to the component itself, not to the module around it, which is why each entry
   * ends by naming an export.
   */
  load: () => Promise<ComponentType>
}

/** The developer tools must be set up before the first drawing, and a plain import runs only when it is first used. */
const afterDevTools = (load: SamplePage['load']) => () => import('../dev_tools').then(load)

/** The pages under "/samples/", by the last part of their address. */
export const samplePages: Record<string, SamplePage> = {
  text: { title: 'Text and headings', load: async () => (await import('./gallery/text')).GalleryText },
  buttons: { title: 'Buttons and links', load: async () => (await import('./gallery/buttons')).GalleryButtons },
  display: { title: 'Cards, badges, pictures', load: async () => (await import('./gallery/display')).GalleryDisplay },
  forms: { title: 'Forms', load: async () => (await import('./gallery/forms')).GalleryForms },
  rows: { title: 'Rows, shelves, skeletons', load: async () => (await import('./gallery/rows')).GalleryRows },
  loaders: { title: 'Loaders and sheets', load: async () => (await import('./gallery/loaders')).GalleryLoaders },
  lists: { title: 'Lists and option pickers', load: async () => (await import('./gallery/lists')).GalleryLists },
  status: { title: 'Banners and inline forms', load: async () => (await import('./gallery/status')).GalleryStatus },
  html: { title: 'What churches write', load: async () => (await import('./gallery/html')).GalleryHtml },
  blank: { title: 'Nothing to show', load: async () => (await import('./gallery/blank')).GalleryBlank },
  sheets: { title: 'Sheets', load: async () => (await import('./sample_sheets')).SampleSheets },
  updates: { title: 'Updates', load: async () => (await import('./sample_updates')).SampleUpdates },
  failures: { title: 'Failures', load: async () => (await import('./sample_failures')).SampleFailures },
  pictures: { title: 'Pictures', load: async () => (await import('./gallery/pictures')).GalleryPictures },
  chat: { title: 'The chat’s parts', load: async () => (await import('@/features/chat/chat_showcase')).ChatShowcase },
  icons: { title: 'Icons', load: async () => (await import('./gallery/icons')).GalleryIcons },
  dates: { title: 'Dates and times', load: async () => (await import('./gallery/dates')).GalleryDates },
  'dev-tools': {
    title: 'Developer tools',
    load: afterDevTools(async () => (await import('./sample_dev_tools')).SampleDevTools),
  },
  editor: {
    title: 'Rich text editor',
    load: afterDevTools(async () => (await import('./sample_editor')).SampleEditor),
  },
  phone: { title: 'Phone', load: async () => (await import('./gallery/platform')).GalleryPlatform },
}
