import { operatingSystem } from '../device/operating_system'

/** The phone's own arrow, and where it stands. */
export const backGlyph =
  operatingSystem === 'android'
    ? ({ name: 'arrow-back', type: 'Material', marginLeft: 0 } as const)
    : ({ name: 'chevron-left', type: 'Feather', marginLeft: -4 } as const)
