import { Skeleton } from 'brindo'
import type { ReactElement } from 'react'
import { lazyView } from '@/ui-foundation/lazy_view'
import type { PageBlock } from '../published_page'
import { BlockBoundary } from './block_boundary'
import { blockMargin } from './block_looks'
import { ButtonBlock } from './button_block'
import { ContactBlock } from './contact_block'
import { EventScheduleBlock } from './event_schedule_block'
import { GivingBlock } from './giving_block'
import { GridBlock } from './grid_block'
import { HtmlBlock } from './html_block'
import { LoadingView } from './loading_view'
import { SectionHeaderBlock } from './section_header_block'
import { SocialBlock } from './social_block'

const placeholders: Record<string, ReactElement> = {
  CalendarEvents: <LoadingView />,
  Location: <Skeleton.Rect height={200} marginBottom={blockMargin} />,
  Registrations: <LoadingView />,
  Sermon: <LoadingView />,
}

// Maps, the date library and what reads from the service: most home pages show their first blocks without them.
const LocationBlock = lazyView(async () => (await import('./location_block')).LocationBlock, placeholders['Location'])
const Sermons = lazyView(async () => (await import('../sermons/sermons')).Sermons, placeholders['Sermon'])
const eventBlocks = () => import('@/features/calendar-registrations')
const CalendarEvents = lazyView(async () => (await eventBlocks()).CalendarEventsBlock, placeholders['CalendarEvents'])
const Registrations = lazyView(async () => (await eventBlocks()).RegistrationsBlock, placeholders['Registrations'])

interface RenderBlockProps {
  block: PageBlock
  /** The position on the page, from 0. */
  index: number
  nextBlockType: string | undefined
}

/** One block of a page. */
export const RenderBlock = (props: RenderBlockProps) => (
  <BlockBoundary placeholder={placeholders[props.block.type]}>
    <Block {...props} />
  </BlockBoundary>
)

/** A type that the app doesn't know shows as the service has written it. */
function Block({ block: { type, attributes }, index, nextBlockType }: RenderBlockProps) {
  switch (type) {
    case 'Button':
      return <ButtonBlock attributes={attributes} />
    case 'CalendarEvents':
      return <CalendarEvents attributes={attributes} />
    case 'Contact':
      return <ContactBlock attributes={attributes} />
    case 'EventSchedule':
      return <EventScheduleBlock attributes={attributes} />
    case 'Giving':
      return <GivingBlock attributes={attributes} />
    case 'Grid':
      return <GridBlock attributes={attributes} />
    case 'Location':
      return <LocationBlock attributes={attributes} />
    case 'Registrations':
      return <Registrations attributes={attributes} />
    case 'SectionHeader':
      return (
        <SectionHeaderBlock
          attributes={attributes}
          isFirstBlock={index === 0}
          nextBlockIsSectionHeader={nextBlockType === 'SectionHeader'}
        />
      )
    case 'Sermon':
      return <Sermons attributes={attributes} />
    case 'Social':
      return <SocialBlock attributes={attributes} />
    case 'Text':
      return <HtmlBlock html={attributes['to_html']} textAlign={attributes['text_align']} />
    default:
      return <HtmlBlock html={attributes['to_html']} useHardwareLayerTypeForAndroid />
  }
}
