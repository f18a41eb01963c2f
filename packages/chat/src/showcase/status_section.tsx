import { Badge } from '../display/badge'
import { Banner, BannerCollapsible } from '../display/banners/banner'
import { BannerParts } from '../display/banners/banner_parts'
import { filler } from './sample_data'
import { Column, onPress, Row, ShowcaseGroup } from './showcase_parts'

const statuses = [
  ['Neutral', 'neutral', 'general.star'],
  ['Error', 'error', 'general.exclamationTriangle'],
  ['Info', 'info', 'general.outlinedInfoCircle'],
  ['Success', 'success', 'general.check'],
  ['Warning', 'warning', 'general.shieldExclamation'],
] as const

const StatusBadges = ({ withIcons = false }) => (
  <Row>
    {statuses.map(([label, appearance, icon]) => (
      <Badge key={label} label={label} appearance={appearance} iconName={withIcons ? icon : undefined} />
    ))}
  </Row>
)

const MetaBadges = (props: { variant: 'meta' | 'metaSubtle' }) => (
  <Row>
    <Badge {...props} label="Group" productLogoName="groups" metaLabel={`${filler} ${filler}`} />
    <Badge {...props} label="Group" productLogoName="groups" metaLabel="Young adults" />
    <Badge {...props} label="Plan" productLogoName="services" metaLabel="June 19, 2025" />
    <Badge {...props} label="Team" productLogoName="services" />
  </Row>
)

const heading = 'Banner heading'
const underAge = {
  appearance: 'warning',
  iconName: 'general.shieldExclamation',
  heading: '13 members under age 13',
} as const

export function StatusComponentsSection() {
  const text = <BannerParts.Text>{filler}</BannerParts.Text>
  const withLink = (
    <BannerParts.Text>
      {filler} <BannerParts.Link onPress={onPress}>Learn more</BannerParts.Link>
    </BannerParts.Text>
  )
  return (
    <>
      <ShowcaseGroup
        title="Badge"
        description="A status, or what a conversation belongs to. An app's theme can recolour it and hide the logo."
      >
        <StatusBadges />
        <StatusBadges withIcons />
        <MetaBadges variant="meta" />
        <MetaBadges variant="metaSubtle" />
      </ShowcaseGroup>
      <ShowcaseGroup title="Banner" description="A description with a link is a Banner.Link inside a Banner.Text.">
        <Column>
          <Banner showIcon={false} description={filler} />
          <Banner appearance="info" heading={heading} description={filler} />
          <Banner appearance="success" heading={heading} description={withLink} />
          <Banner {...underAge} description={filler} />
          <Banner appearance="error" heading={heading} description={filler} />
        </Column>
      </ShowcaseGroup>
      <ShowcaseGroup title="BannerCollapsible" description="The same, with children that a tap shows or hides.">
        <Column>
          <BannerCollapsible showIcon={false} heading={heading}>
            {text}
          </BannerCollapsible>
          <BannerCollapsible appearance="info" heading={heading}>
            {text}
          </BannerCollapsible>
          <BannerCollapsible appearance="success" heading={heading}>
            {withLink}
          </BannerCollapsible>
          <BannerCollapsible {...underAge} description="They can't chat.">
            {text}
          </BannerCollapsible>
          <BannerCollapsible appearance="error" heading={heading} description={filler}>
            {text}
            {text}
          </BannerCollapsible>
        </Column>
      </ShowcaseGroup>
    </>
  )
}
