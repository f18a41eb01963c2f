/*
 * Draws an avatar from parts that a caller nests inside one root. The root fixes the size, scales
 * its measures once by the font scale and shares them through a context, so the picture, icon and
 * presence dot grow together. The grid of pictures records how each address fared and reports to
 * the root once those it shows have all loaded or failed. The group loader reads that flag from
 * the same root and covers the avatar until then. Parts that read the context throw when rendered
 * outside a root.
 */
import type { Optional } from 'brindo/primitives'
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'
import { MAX_FONT_SIZE_MULTIPLIER } from '../../theme/constants'
import { type FontScaleBounds, useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { compound } from '../compound'
import { Icon } from '../icon'
import { Image, type ImageProps } from '../image'
import { Spinner } from '../spinner'

/**
 * Unscaled measures for each size: the avatar's side, the presence dot's diameter and the fallback
 * icon's size.
 */
const sizes = {
  xs: { side: 20, dot: 8, glyph: 10 },
  sm: { side: 24, dot: 10, glyph: 12 },
  md: { side: 32, dot: 12, glyph: 16 },
  lg: { side: 40, dot: 14, glyph: 20 },
}

export type Presence = 'online' | 'offline'
export type AvatarFrameProps = FontScaleBounds & Optional<{ size: keyof typeof sizes; style: StyleProp<ViewStyle> }>

/** The measures are scaled already. */
type AvatarState = typeof sizes.md & { allImagesLoaded: boolean; setAllImagesLoaded: (loaded: boolean) => void }

const AvatarContext = createContext<AvatarState | undefined>(undefined)

function useAvatar(): AvatarState {
  // The context has no default value, so a missing root shows up here as an error and not as an
  // avatar with undefined measures.
  const avatar = useContext(AvatarContext)
  if (!avatar) throw new Error('Avatar components must be used within Avatar.Root')
  return avatar
}

const circle = (diameter: number) => ({ width: diameter, height: diameter, borderRadius: diameter / 2 })

function AvatarRoot({ size = 'md', style, children, ...bounds }: AvatarFrameProps & { children: ReactNode }) {
  // The caller's own limit wins; without one the shared maximum applies, so the avatar does not
  // follow the system's text size without bound.
  const scale = useFontScale({
    ...bounds,
    maxFontSizeMultiplier: bounds.maxFontSizeMultiplier ?? MAX_FONT_SIZE_MULTIPLIER,
  })
  const [allImagesLoaded, setAllImagesLoaded] = useState(false)
  const { side, dot, glyph } = sizes[size]
  // At a scale of 1.5 the md size gives a side of 48, a dot of 18 and a glyph of 24. Parts must
  // use these numbers as they are, since scaling them again would apply the factor twice.
  const avatar = { side: side * scale, dot: dot * scale, glyph: glyph * scale, allImagesLoaded, setAllImagesLoaded }
  return (
    <AvatarContext value={avatar}>
      <View style={[{ width: avatar.side, height: avatar.side }, style]}>{children}</View>
    </AvatarContext>
  )
}

/**
 * A radius of the whole side is more than the half a circle needs, so the corners stay fully
 * round. The mask's own style comes after the spread and replaces a style passed in.
 */
const AvatarMask = (props: ViewProps) => <View {...props} style={[styles.mask, { borderRadius: useAvatar().side }]} />

/**
 * The spread comes last, so a caller can replace the loader size, the empty alt text or the
 * wrapper style.
 */
const AvatarImage = ({ sourceUri, ...props }: Omit<ImageProps, 'source'> & { sourceUri: string }) => (
  <Image source={{ uri: sourceUri }} loaderSize={useAvatar().side} alt="" wrapperStyle={styles.whole} {...props} />
)

function AvatarImageFallback({ name = 'general.person' }: { name?: string | undefined }) {
  const { colors } = useChatTheme()
  return (
    <View style={[styles.fallback, { backgroundColor: colors.fillColorNeutral070 }]}>
      <Icon name={name} size={useAvatar().glyph} color={colors.iconColorDefaultDim} accessibilityElementsHidden />
    </View>
  )
}

/** Belongs beside the mask, which would cut it. */
function AvatarPresence({ presence = 'offline', ...props }: ViewProps & { presence?: Presence }) {
  const { colors } = useChatTheme()
  const fills = { online: colors.fillColorInteractionOnlineDefault, offline: colors.iconColorDefaultDisabled }
  const look = { backgroundColor: fills[presence], borderColor: colors.fillColorNeutral100Inverted }
  return <View {...props} style={[styles.presence, circle(useAvatar().dot), look]} />
}

/** Up to four pictures, or the icon if none of them can be had. */
function AvatarGrid({
  sourceUris,
  fallbackIconName,
}: { sourceUris: string[] } & Optional<{ fallbackIconName: string }>) {
  const { setAllImagesLoaded } = useAvatar()
  // By their addresses: lists hand their rows on to others.
  const [outcomes, setOutcomes] = useState<Record<string, 'loaded' | 'failed'>>({})
  const shown = sourceUris.slice(0, 4)
  const count = shown.length
  // A failed picture counts as settled too, otherwise one broken address would keep the loader up
  // for good. The check on count is needed because every() is true for an empty list.
  const areAllSettled = count > 0 && shown.every((uri) => outcomes[uri])
  // The flag lives in the root's state, so it is set in an effect and not while the grid renders.
  // The effect stands above the early return to keep the order of hooks the same in each render.
  useEffect(() => setAllImagesLoaded(areAllSettled), [areAllSettled, setAllImagesLoaded])

  // An empty list passes this test as well and shows the icon. If only some of the pictures fail,
  // the grid stays and their cells keep their place.
  if (shown.every((uri) => outcomes[uri] === 'failed')) return <AvatarImageFallback name={fallbackIconName} />

  const cell = (place: number, style: ViewStyle) => {
    const uri = shown[place] ?? ''
    // Returning the same object for a known outcome spares a render. The updater works from the
    // latest record, so pictures that settle close together do not overwrite each other's entries.
    const settle = (outcome: 'loaded' | 'failed') => () =>
      setOutcomes((known) => (known[uri] === outcome ? known : { ...known, [uri]: outcome }))
    return (
      <Image
        source={{ uri }}
        hideLoader
        alt=""
        wrapperStyle={style}
        onLoad={settle('loaded')}
        onError={settle('failed')}
      />
    )
  }
  // The second half defaults to the next picture in order: row(2) places pictures 2 and 3. With
  // three pictures the caller passes a column instead.
  const row = (first: number, second: ReactNode = cell(first + 1, styles.half)) => (
    <View style={styles.row}>
      {cell(first, styles.half)}
      {second}
    </View>
  )
  if (count === 1) return cell(0, styles.whole)
  if (count === 2) return row(0)
  if (count === 3) {
    // The first picture takes the left half at full height, and the other two share the right
    // half, one above the other.
    return row(
      0,
      <View style={[styles.half, styles.column]}>
        {cell(1, styles.flat)}
        {cell(2, styles.flat)}
      </View>,
    )
  }
  return (
    <View style={[styles.whole, styles.column]}>
      {row(0)}
      {row(2)}
    </View>
  )
}

function AvatarGroupLoader() {
  // Only the grid sets this flag, so the loader belongs under the same root as a grid; beside a
  // single picture it would never go away.
  const { side, allImagesLoaded } = useAvatar()
  return allImagesLoaded ? null : <Spinner size={side} style={[StyleSheet.absoluteFill, circle(side)]} />
}

export const ChatAvatarParts = compound('Avatar', {
  Root: AvatarRoot,
  Image: AvatarImage,
  ImageFallback: AvatarImageFallback,
  Presence: AvatarPresence,
  Group: AvatarGrid,
  GroupLoader: AvatarGroupLoader,
  Mask: AvatarMask,
})

const styles = StyleSheet.create({
  mask: { width: '100%', height: '100%', overflow: 'hidden' },
  whole: { width: '100%', height: '100%' },
  half: { width: '50%', height: '100%' },
  flat: { width: '100%', height: '50%' },
  row: { flex: 1, flexDirection: 'row', gap: 1 },
  column: { gap: 1 },
  fallback: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  presence: { position: 'absolute', bottom: -1, right: -1, borderWidth: 2 },
})
