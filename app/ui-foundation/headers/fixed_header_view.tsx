import { useTheme } from 'brindo'
import { useState } from 'react'
import { Animated, View } from 'react-native'
import { useHeaderHeight } from '@/platform/navigation/header_height'
import { FixedHeaderBar, type FixedHeaderBarProps } from './fixed_header_bar'
import { FixedHeaderContent, type FixedHeaderContentProps } from './fixed_header_content'
import { HeaderVisual } from './header_visual'
import { usePosterMotion, useTransitionPosterHeight } from './poster_motion'

export { useHeaderButtonBorderOpacity } from './header_button_border_opacity'

type FixedHeaderViewProps<Item> = FixedHeaderBarProps &
  FixedHeaderContentProps<Item> & {
    /** Without it this is a plain scrolling screen. */
    displayHeaderVisual?: boolean | undefined
    /** By default that of a picture of 16 by 9. */
    posterHeight?: number | undefined
    /** Leaves out the shade that clock and battery stand out from. */
    hideHeaderGradient?: boolean | undefined
  }

/** A screen under a large picture, which makes room for a title bar as the content is scrolled over it. */
export function FixedHeaderView<Item>({
  displayHeaderVisual = true,
  posterHeight: wantedPosterHeight,
  hideHeaderGradient,
  name,
  headerVisual,
  headerRight,
  hideBackButton,
  hideButtonBackground,
  style,
  ...content
}: FixedHeaderViewProps<Item>) {
  const { surface0 } = useTheme()
  const headerHeight = useHeaderHeight()
  const posterHeight = useTransitionPosterHeight(wantedPosterHeight)
  const [offset] = useState(() => new Animated.Value(0))
  const motion = usePosterMotion(offset, posterHeight)

  if (!displayHeaderVisual) {
    return (
      <View style={{ flex: 1, backgroundColor: surface0 }}>
        <FixedHeaderContent {...content} offset={offset} paddingTop={0} posterHeight={0} />
      </View>
    )
  }
  const bar = { name, headerVisual, headerRight, hideBackButton, hideButtonBackground, style }
  const poster = { headerVisual, hideHeaderGradient }
  return (
    <View style={{ flex: 1, overflow: 'hidden', backgroundColor: surface0, paddingTop: headerHeight }}>
      <FixedHeaderBar {...bar} height={headerHeight} motion={motion} />
      <HeaderVisual {...poster} height={posterHeight} motion={motion} />
      <FixedHeaderContent
        {...content}
        offset={offset}
        paddingTop={Math.max(0, posterHeight - headerHeight)}
        posterHeight={posterHeight}
      />
    </View>
  )
}
