import type { Icon } from '@expo/vector-icons/build/createIconSet'
import { useEffect, useReducer } from 'react'

type FontIcons = Icon<string, string>
/** FontAwesome 6 comes in several styles, each with a font of its own. */
type StyledFontIcons = { StyledIconSet: (style: string, name: string) => FontIcons }
type Family = FontIcons | StyledFontIcons

const fontAwesome6 = () => import('@expo/vector-icons/FontAwesome6')

const families = {
  Entypo: () => import('@expo/vector-icons/Entypo'),
  EvilIcons: () => import('@expo/vector-icons/EvilIcons'),
  Feather: () => import('@expo/vector-icons/Feather'),
  FontAwesome: () => import('@expo/vector-icons/FontAwesome'),
  FontAwesome6: fontAwesome6,
  // The paid font can't be shipped; the free one has most of its icons.
  FontAwesome6Pro: fontAwesome6,
  Ionicons: () => import('@expo/vector-icons/Ionicons'),
  Material: () => import('@expo/vector-icons/MaterialIcons'),
}

export type IconType = keyof typeof families

export const isIconType = (type: string | undefined): type is IconType =>
  type !== undefined && Object.hasOwn(families, type)

const loadedFamilies = new Map<IconType, Family>()
const iconsWithFont = new WeakSet<FontIcons>()

const iconsOf = (family: Family, name: string, solid: boolean) =>
  'StyledIconSet' in family ? family.StyledIconSet(solid ? 'solid' : 'light', name) : family

async function loadIcons(type: IconType, name: string, solid: boolean) {
  const family = ((await families[type]()) as { default: Family }).default
  const icons = iconsOf(family, name, solid)
  await icons.loadFont()
  loadedFamilies.set(type, family)
  iconsWithFont.add(icons)
}

/** The component that draws this icon, once its family and font are there. */
export function useFontIcons(type: IconType, name: string, solid: boolean) {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const family = loadedFamilies.get(type)
  const icons = family && iconsOf(family, name, solid)
  const ready = icons && iconsWithFont.has(icons) ? icons : undefined

  useEffect(() => {
    if (ready) return
    let wanted = true
    loadIcons(type, name, solid).then(
      () => wanted && redraw(),
      // Without a connection the gap stays; the next icon of the family tries again.
      () => {},
    )
    return () => {
      wanted = false
    }
  }, [ready, type, name, solid])

  return ready
}
