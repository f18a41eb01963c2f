import type { IconProps } from 'brindo'

/** Drawn by the app itself, each in a solid and an outline form. */
const appIcons = new Set([
  'three-dots',
  'check-ins',
  'directory',
  'giving',
  'groups',
  'home',
  'podcasts',
  'profile',
  'registrations',
  'services',
  'signups',
])

const fontIcons = new Set([
  'bell',
  'book',
  'calendar',
  'church',
  'comment',
  'envelope',
  'expand-arrows-alt',
  'globe',
  'hand-wave',
  'hands',
  'hands-helping',
  'heart',
  'info-circle',
  'link',
  'map-marker-alt',
  'megaphone',
  'microphone',
  'money-bill',
  'music',
  'praying-hands',
  'phone',
  'podcast',
  'question-circle',
  'rss',
  'school',
  'star',
  'sticky-note',
  'toolbox',
  'tv',
  'users',
  'user-circle',
  'user-plus',
  'video',
  'facebook-f',
  'instagram',
  'twitter',
  'youtube',
])

/** Churches choose icons by the names of the font's fifth version; the sixth has renamed these. */
const renamedFontIcons = new Map([
  ['praying-hands', 'hands-praying'],
  ['sticky-note', 'note-sticky'],
  ['info-circle', 'circle-info'],
  ['user-circle', 'circle-user'],
  ['question-circle', 'circle-question'],
  ['expand-arrows-alt', 'maximize'],
  ['hands-helping', 'handshake-angle'],
  ['map-marker-alt', 'location-dot'],
])

const convertFa5ToFa6 = (identifier: string) => renamedFontIcons.get(identifier) ?? identifier

/** How the icon is drawn that a church has chosen for an entry of its menu. */
export function translateMenuItemIconIdentifierToIconProps(identifier: string, outline: boolean): IconProps {
  if (appIcons.has(identifier)) return { name: outline ? `${identifier}-o` : identifier }
  if (!fontIcons.has(identifier)) return { name: 'circle-question', type: 'FontAwesome6Pro' }
  return { name: convertFa5ToFa6(identifier), type: 'FontAwesome6Pro', solid: !outline, thin: outline }
}
