/*
 * Builds two ready-made banners from the banner parts: a fixed one and one that opens on a press.
 * Both put the same icon, heading and description inside a root that hands down the appearance,
 * and both draw nothing when heading and description are empty.
 */
import type { Optional } from 'brindo/primitives'
import { isValidElement, type ReactNode, useState } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { StatusAppearance } from '../../theme/status_colors'
import { BannerParts } from './banner_parts'

export type BannerProps = Optional<{
  appearance: StatusAppearance
  heading: string
  description: ReactNode
  iconName: string
  showIcon: boolean
  style: StyleProp<ViewStyle>
}>

type WithChildren = BannerProps & { children?: ReactNode }

/** An element is shown as the caller built it. */
export function ConditionalDescription({ description }: Pick<BannerProps, 'description'>) {
  if (description === undefined || description === null || description === '') return null
  // Only a single element passes through unchanged. Strings, numbers and arrays are wrapped in the
  // banner's text, which takes its colour from the root and so must be rendered inside one.
  return isValidElement(description) ? description : <BannerParts.Text>{description}</BannerParts.Text>
}

const Inside = ({ heading, description, iconName, showIcon = true, children }: WithChildren) => (
  <>
    {showIcon && <BannerParts.StatusIcon iconName={iconName} />}
    <BannerParts.Content>
      {!!heading && <BannerParts.Heading>{heading}</BannerParts.Heading>}
      <ConditionalDescription description={description} />
      {children}
    </BannerParts.Content>
  </>
)

export function Banner({ appearance, style, ...inside }: BannerProps) {
  if (!inside.heading && !inside.description) return null
  return (
    <BannerParts.Root appearance={appearance}>
      <BannerParts.StaticLayout style={style}>
        <Inside {...inside} />
      </BannerParts.StaticLayout>
    </BannerParts.Root>
  )
}

/** A press shows its children. */
export function BannerCollapsible({ appearance, style, children, ...inside }: WithChildren) {
  const [expanded, setExpanded] = useState(false)
  // This return has to stay below useState, since hooks must run in the same order even when the
  // banner is empty.
  if (!inside.heading && !inside.description) return null
  return (
    <BannerParts.Root appearance={appearance}>
      <BannerParts.CollapsibleLayout expanded={expanded} onPress={() => setExpanded(!expanded)} style={style}>
        <Inside {...inside}>{expanded && children}</Inside>
      </BannerParts.CollapsibleLayout>
    </BannerParts.Root>
  )
}
