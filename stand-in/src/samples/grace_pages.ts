// What Grace Church publishes: a home page with every kind of block, and a page for everything that a page can be.
import type { Attributes } from '../frame/record_store.ts'
import { scene } from '../pictures/addresses.ts'

interface Block {
  type: string
  attributes: Attributes
}

/**
 * The blocks below are constants made with this, so that several pages can hold the same one. A
 * change to welcome, thisWeek, schedule or location shows on every page that uses it.
 */
const block = (type: string, attributes: Attributes): Block => ({ type, attributes })
/**
 * Takes finished HTML and escapes nothing: write the tags, and entities where they are needed.
 */
const text = (to_html: string, text_align = 'left') => block('Text', { to_html, text_align })

/**
 * One word at three sizes, all twice as wide as high like the drawn landscape. For "doorway" the
 * small one is "/uploads/scenes/doorway.jpg?g=640x320".
 */
const headerImage = (word: string) => ({
  attributes: {
    variants: { small: scene(word, '640x320'), medium: scene(word, '960x480'), large: scene(word, '2000x1000') },
  },
})

/**
 * Also the pattern for the headers of the draft and of the page "serve", which copy these
 * attributes and replace some. The word "dusk" has its own dark colours among the pictures, which
 * suits the light text.
 */
const welcome = block('SectionHeader', {
  background_image_enabled: true,
  background_image_url: scene('dusk'),
  height: 'regular',
  callout_text_enabled: true,
  callout_text: 'There is a seat for you',
  callout_text_color: 'light',
  callout_position: 'center',
  callout_button_enabled: true,
  callout_button_text: 'Plan a visit',
  callout_link_url: '/pages/visit',
})

/**
 * The header without a picture. The page "plain" copies it and lets it run to the edges, which
 * gives the case of a full-width header with nothing behind it.
 */
const thisWeek = block('SectionHeader', {
  background_image_enabled: false,
  callout_text_enabled: true,
  callout_text: 'This week',
  callout_position: 'left',
})

/**
 * Grouped by the name of the day, and days without events are left out. The times are finished
 * text: nothing here sorts or converts them, so write them in the order in which they should
 * stand.
 */
const schedule = block('EventSchedule', {
  events_by_day_json: {
    Sunday: [
      { human_readable_start_time: '9:00 am', name: 'Service with coffee before and after' },
      { human_readable_start_time: '11:00 am', name: 'Service with children’s church' },
    ],
    Wednesday: [{ human_readable_start_time: '7:30 pm', name: 'Evening prayer' }],
  },
})

/**
 * Buttons are enabled for the whole grid, but only the first two items have a text and a link for
 * one. The last two give the case of an item without a button, so leave them bare.
 */
const firstSteps = block('Grid', {
  columns_mobile: 2,
  items_position: 'center',
  image_enabled: true,
  image_constraint_enabled: true,
  image_scale_up_enabled: true,
  title_enabled: true,
  body_enabled: true,
  button_enabled: true,
  button_style: 'outline',
  button_size: 'small',
  items: [
    {
      title: 'Groups',
      body: 'Small enough to be missed in.',
      button_text: 'Find yours',
      link_url: '/groups',
      src: scene('porch'),
    },
    {
      title: 'Serve',
      body: 'An hour a month is plenty.',
      button_text: 'See how',
      link_url: '/pages/serve',
      src: scene('kitchen'),
    },
    { title: 'Children', body: 'Next door, from birth to 12.', src: scene('garden') },
    { title: 'Prayer', body: 'Somebody reads every card.', src: scene('chapel') },
  ],
})

/**
 * The channel is the one that the page "sermons" and the sample addresses use as well. A channel's
 * id is text here, while the fund in the giving block is a number.
 */
const sermons = block('Sermon', {
  headline_enabled: true,
  headline: 'Listen again',
  resource_type: 'episodes',
  layout: 'gallery',
  display: 'most_recent',
  featured: true,
  channel_id: '501',
  resource_maximum: 4,
})

/**
 * The count in limit_count goes with limit_by: "count". Another kind of limit would need its own
 * value beside it.
 */
const events = block('CalendarEvents', {
  headline_enabled: true,
  headline: 'Coming up',
  layout: 'gallery',
  limit_by: 'count',
  limit_count: 3,
})

const signups = block('Registrations', {
  headline_enabled: true,
  headline: 'Sign up',
  event_times_scope: 'all',
  limit_by: 'count',
  limit_count: 3,
})

/**
 * The amounts differ on purpose in form: 25.5 has a fraction and 1000 has four digits, so both
 * kinds of formatting come up on one page.
 */
const giving = block('Giving', {
  headline_enabled: true,
  headline: 'Give to the winter shelter',
  alignment: 'center',
  fund_id: 7,
  text: 'Give',
  suggested_amounts_enabled: true,
  suggested_amounts: [{ amount: 10 }, { amount: 25.5 }, { amount: 100 }, { amount: 1000 }],
  suggested_amounts_other_enabled: true,
})

/**
 * Used by the home page and by "visit". The coordinates are written out and not derived from the
 * street, so a new address needs new ones; west of Greenwich the longitude is negative.
 */
const location = block('Location', {
  location_type: 'street_address',
  street: '200 Main St',
  city: 'Chicago',
  state: 'IL',
  zip: '60614',
  latitude: 41.9227,
  longitude: -87.6533,
  google_map_enabled: true,
})

/**
 * The type tells how to read the content, which is kept bare: a phone number in international form
 * without spaces, an address without "mailto:". The icons come from two sets, named before the
 * "#".
 */
const contact = block('Contact', {
  items: [
    { icon: 'general#phone', label: 'Call us', type: 'phone', content: '+13125550142' },
    { icon: 'general#envelope', label: 'Write to us', type: 'email', content: 'hello@grace.example' },
    { icon: 'kirkway#globe', label: 'Web site', type: 'website', content: 'https://grace.example' },
  ],
})

const social = block('Social', {
  items: [
    { icon: 'brand#instagram', url: 'https://example.com/instagram' },
    { icon: 'brand#youtube', url: 'https://example.com/youtube' },
    { icon: 'brand#facebook', url: 'https://example.com/facebook' },
  ],
})

/**
 * Links to a path of the app itself. The sample addresses list "setup" as one that hands on to the
 * church's home.
 */
const invitation = block('Button', {
  text: 'Invite a friend',
  link_url: '/setup',
  style: 'outline',
  position: 'center',
})

/**
 * The picture is named twice, once as the source and once inside the HTML. Change both words
 * together, or the two will show different landscapes.
 */
const picture = block('Image', {
  src: scene('evening'),
  to_html: `<figure><img src="${scene('evening')}" alt="The lake in the evening"></figure>`,
})

/**
 * The order of the list is the order of the page. Keep thisWeek right before schedule, which has
 * no headline of its own and takes it from there. The text is made in place because no other page
 * shares it.
 */
export const graceHome: Attributes = {
  title: 'Home',
  blocks: [
    welcome,
    text('<p>We are a church in the north of Chicago, and most of us came here not knowing anybody.</p>', 'center'),
    invitation,
    thisWeek,
    schedule,
    firstSteps,
    sermons,
    events,
    signups,
    giving,
    picture,
    location,
    contact,
    social,
  ],
}

/**
 * The new picture and words come after the copied attributes and so win over them, while the
 * height, the button and its link stay as in welcome. The copy is a new object, so the published
 * page keeps its own header.
 */
export const graceHomeDraft: Attributes = {
  title: 'Home',
  blocks: [
    block('SectionHeader', {
      ...welcome.attributes,
      background_image_url: scene('winter'),
      callout_text: 'Winter is here',
    }),
    text('<p>Only those who look at drafts see this page.</p>'),
    schedule,
  ],
}

/**
 * What is given in "more" comes last and replaces the defaults. "All series" thus turns "single"
 * into "gallery" and "episodes" into "series", and "Our favourite" swaps the most recent episode
 * for the one named by resource_id. With nothing given, the channel's most recent episode is asked
 * for.
 */
const channelBlock = (headline: string, channel_id: string, more: Attributes = {}) =>
  block('Sermon', {
    headline_enabled: true,
    headline,
    resource_type: 'episodes',
    layout: 'single',
    display: 'most_recent',
    channel_id,
    ...more,
  })

/** By slug. */
export const gracePages: Record<string, Attributes> = {
  about: {
    title: 'About us',
    content:
      '<h1>A church in the north of Chicago</h1><p>We meet at two places. <a href="/pages/visit">Plan a visit</a>, or <a href="/pages/find-a-group">find a group</a> near you.</p><p>Whatever is on your mind, you can <a href="/people/forms/987">ask for prayer</a>.</p>',
  },
  visit: {
    title: 'Plan a visit',
    header_image: headerImage('doorway'),
    blocks: [
      text('<p>Come as you are. Somebody at the door shows you where the coffee is.</p>'),
      location,
      block('Button', { text: 'Who we are', link_url: '/pages/about' }),
    ],
  },
  serve: {
    title: 'Serve',
    blocks: [
      block('SectionHeader', {
        ...welcome.attributes,
        mobile_full_bleed_enabled: true,
        background_image_url: scene('kitchen'),
      }),
      text('<p>An hour a month is plenty. Try the kitchen, the door or the sound desk.</p>'),
      block('Button', { text: 'Plan a visit', link_url: '/pages/visit', style: 'outline', size: 'medium' }),
    ],
  },
  /** Covers the header without having a picture for it. */
  plain: {
    title: 'Plain',
    blocks: [
      block('SectionHeader', { ...thisWeek.attributes, mobile_full_bleed_enabled: true }),
      text('<p>No picture.</p>'),
    ],
  },
  sermons: {
    title: 'Sermons',
    blocks: [
      channelBlock('On the air', '502'),
      channelBlock('Soon', '503'),
      channelBlock('Every week', '504'),
      channelBlock('The newest', '501', { featured: false }),
      channelBlock('Our favourite', '501', { display: 'specific_resource', resource_id: '705' }),
      channelBlock('The last series', '501', { resource_type: 'series' }),
      channelBlock('All series', '501', { resource_type: 'series', layout: 'gallery' }),
    ],
  },
  'find-a-group': { title: 'Find a group', redirect_uri: '/groups' },
  shop: { title: 'Shop', redirect_uri: 'https://shop.example.com' },
  leaders: { title: 'For leaders', access: 'leaders', content: '<p>The key is under the third pot.</p>' },
}
