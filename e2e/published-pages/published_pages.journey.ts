// What a church publishes: its home page, which changes while one looks, and the pages behind it.
import type { Locator, Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { firstScreen } from '../../scripts/sign_in.ts'
import { addMenu } from '../../stand-in/src/areas/published-pages/index.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { button, heading, link, liveChannels, openLink, openScreen, pressBack } from '../steps.ts'

/**
 * Gives one entry for each reported view, so that a view counted twice shows as a second entry.
 * Calls without a screen name become an empty text, which the filter drops.
 */
const viewsOfHome = (page: Page) =>
  page.evaluate(() =>
    globalThis.kirkwayTest?.serviceCalls
      .map(({ details }) => (details[1] as { screen_name?: string } | undefined)?.screen_name ?? '')
      .filter((name) => name.endsWith(' Home Screen')),
  )

/** Only then does the app hear what is announced. */
const appListens = ({ control }: StandIn) =>
  expect.poll(() => liveChannels({ control }).join()).toContain('events.page')

/** Texts, sermons and events come after the other blocks and move what is below them: a tap at that moment would miss. */
async function homeStandsStill(page: Page): Promise<void> {
  await expect(page.getByText('We are a church in the north of Chicago')).toBeVisible()
  // These three headings stand for the blocks that arrive late; once they are there, the tap
  // targets keep their places.
  for (const name of ['A lamp in the window', 'Neighbourhood breakfast', 'Pottery evening']) {
    await expect(heading(page, name)).toBeVisible()
  }
}

/**
 * Measured from the top edge of the window, so the values can be compared only while nothing
 * scrolls between the readings.
 */
const topOf = async (part: Locator) => (await part.first().boundingBox())?.y ?? Number.NaN

test('the home shows all its blocks in order, and changes when the church publishes another one', async ({
  app,
  service,
}) => {
  await expect(heading(app, 'Home')).toBeVisible()
  const parts = [
    heading(app, 'There is a seat for you'),
    app.getByText('We are a church in the north of Chicago'),
    link(app, 'Invite a friend'),
    heading(app, 'This week'),
    app.getByText('9:00 am'),
    heading(app, 'Groups'),
    heading(app, 'Listen again'),
    heading(app, 'Bread for the road'),
    app.getByRole('link', { name: 'Rain on both fields' }),
    heading(app, 'Neighbourhood breakfast'),
    heading(app, 'Pottery evening'),
    button(app, '$25.50'),
    app.getByRole('img', { name: 'The lake in the evening' }),
    button(app, 'Get directions'),
    link(app, 'Call us'),
    link(app, 'instagram'),
  ]
  // All parts have to be there before the first is measured, as a block that comes late pushes
  // down those below it.
  for (const part of parts) await expect(part.first()).toBeVisible()
  const tops = await Promise.all(parts.map(topOf))
  // The list must equal its own sorted copy: [10, 40, 40] passes, as parts may stand side by side,
  // and [10, 60, 40] does not. toSorted makes a new array, so "tops" keeps the order of the page.
  expect(tops).toEqual(tops.toSorted((a, b) => a - b))

  await appListens(service)
  const changed = {
    slug: 'home',
    blocks: [{ type: 'Text', attributes: { to_html: '<p>The heating works again.</p>' } }],
  }
  // No reload follows: the announcement alone has to bring the new block and take the old ones
  // away.
  service.control.publishPage(changed)
  await expect(app.getByText('The heating works again.')).toBeVisible()
  await expect(heading(app, 'This week')).toHaveCount(0)
  // New content on a screen that is already open is not another view of it.
  expect(await viewsOfHome(app)).toEqual(['Home Home Screen'])

  const asked = () => service.control.requests({ path: '/publishing/v2/page_versions/*' }).length
  const before = asked()
  // The same content again changes nothing on the screen, so the growing number of requests is the
  // only sign that the app has heard of it.
  service.control.publishPage(changed)
  await expect.poll(asked).toBeGreaterThan(before)
  // That no second view is reported can't be waited for, so the app gets a moment in which it
  // could do so wrongly.
  await app.waitForTimeout(300)
  expect(await viewsOfHome(app)).toEqual(['Home Home Screen'])
})

test('whoever looks at drafts sees the draft of the home, and then the published one again', async ({
  app,
  service,
}) => {
  await appListens(service)
  const { world } = service.environments.development
  const relationships = { person: { type: 'Person', id: ann.atGrace } }
  // The record names the person who looks at drafts, by the id that she has in this church. The
  // same record is announced as started and later as finished.
  const draftMode = world.store.add({ type: 'DraftMode', church: grace, relationships })
  world.announce(draftMode, 'started')
  await expect(heading(app, 'Winter is here')).toBeVisible()
  world.announce(draftMode, 'finished')
  await expect(heading(app, 'There is a seat for you')).toBeVisible()
  // The draft has to make way for the published home, not stand beside it.
  await expect(heading(app, 'Winter is here')).toHaveCount(0)
})

test('a page that is closed to one, missing, unwritten or without a picture has a header that leads back', async ({
  app,
}) => {
  const strayed = 'We seem to have strayed off course'
  // A slug that doesn't exist and a page without content end in the same message; a closed page
  // gets one of its own.
  const pages = {
    leaders: 'Sorry, you don’t have access to this page',
    nowhere: strayed,
    blank: strayed,
    plain: 'No picture.',
  }
  for (const [slug, message] of Object.entries(pages)) {
    await openLink(app, `pages/${slug}`)
    await expect(app.getByText(message)).toBeVisible()
    // Going back each time also lets the next link open from the home, and not on top of the page
    // before.
    await app.getByLabel(/back/i).tap()
    await expect(heading(app, 'Home')).toBeVisible()
  }
})

test('a page can’t lead its reader’s login to another part of the service', async ({ app, service }) => {
  const reads = () => service.control.requests({ path: '/people/*' }).length
  const before = reads()
  // "%2F" is an escaped slash, so the slug reads "../../../people/v2/me". Put into the address of
  // a page as it is, it would climb over "pages", "v2" and "publishing" and arrive at
  // /people/v2/me.
  await openLink(app, 'pages/..%2F..%2F..%2Fpeople%2Fv2%2Fme')
  await expect(app.getByText('We seem to have strayed off course')).toBeVisible()
  // Compared with the earlier count and not with zero, as the app may have read people for its own
  // needs. The message above has to come first, or the count would be taken before the page was
  // looked for.
  expect(reads()).toBe(before)
})

test('a page that an outage kept away comes with another try', async ({ app, service }) => {
  // The number is high enough to outlast the app's own retries, so that settle() decides when the
  // outage ends.
  service.control.disturb({ path: '/publishing/v2/pages/plain*', status: 500, times: 99 })
  await openLink(app, 'pages/plain')
  await expect(app.getByText('because of a temporary failure')).toBeVisible()
  service.control.settle()
  await app.getByRole('button', { name: 'Try Again' }).tap()
  await expect(app.getByText('No picture.')).toBeVisible()
})

test('a start page that turns out to be gone makes way for the home, and takes no other screen along', async ({
  app,
  service,
}) => {
  const { world } = service.environments.development
  addMenu(world, { church: grace, start_page_path: '/pages/gone', items: [] })
  // The request is held open, so the start page is still loading when the next screen opens above
  // it. This has to be set up before the reload, which sends the request.
  service.control.disturb({ path: '/publishing/v2/pages/gone*', hold: true, times: 99 })
  await app.reload()
  await expectScreen(app, 'CustomPage')
  await openScreen(app, 'MyKirkwaySubscreen')
  // The indicator belongs to the start page below, which is still waiting for its answer.
  await expect(app.getByTestId('loading-indicator')).toHaveCount(1)
  service.control.settle()
  await expect(app.getByTestId('loading-indicator')).toHaveCount(0)
  // The start page was replaced underneath, and the screen above it stayed where it was.
  await expectScreen(app, 'MyKirkwaySubscreen')
  // Back now leads to the home that took the place of the start page, not to the page that is
  // gone.
  await pressBack(app)
  await expectScreen(app, 'ChurchHome')
})

test('a page follows what is published, stays while it can’t be read, and is asked for anew after a failure', async ({
  app,
  service,
}) => {
  await appListens(service)
  await openLink(app, 'pages/about')
  await expect(heading(app, 'A church in the north of Chicago')).toBeVisible()
  const publish = (content: string) => service.control.publishPage({ slug: 'about', content })
  // Counts every reading of the published page since the start, the first successful one included.
  const asked = () => service.control.requests({ path: '/publishing/v2/pages/about@published' }).length
  service.control.disturb({ path: '/publishing/v2/pages/*', status: 500, times: 99 })
  publish('<h1>We have moved</h1>')
  // More than four readings, of which the first had succeeded, mean that the app went on trying
  // through several failures. Only then does the next line show that the old text outlives them.
  await expect.poll(asked).toBeGreaterThan(4)
  await expect(heading(app, 'A church in the north of Chicago')).toBeVisible()
  service.control.settle()
  // Nothing is tapped or announced after settle(): the app's own next try has to bring the text
  // that was published during the outage.
  await expect(heading(app, 'We have moved')).toBeVisible()
  // A second change shows that the page still follows announcements after it has recovered.
  publish('<h1>We have moved again</h1>')
  await expect(heading(app, 'We have moved again')).toBeVisible()

  await pressBack(app)
  // Unlike "about", this page has not been opened before in this test, so there is no earlier text
  // to keep, and the failure itself is shown.
  service.control.disturb({ path: '/publishing/v2/pages/*', cut: true, times: 99 })
  await openLink(app, 'pages/serve')
  await expect(app.getByText('because of a temporary failure')).toBeVisible()
  service.control.settle()
  await pressBack(app)
  // Opened anew instead of tried again by its button: the failure must not be remembered for the
  // page.
  await openLink(app, 'pages/serve')
  await expect(app.getByText('An hour a month is plenty. Try the kitchen')).toBeVisible()
})

test('suggested amounts lead to the fund, with the amount filled in', async ({ app }) => {
  for (const label of ['$10', '$25.50', '$100', '$1,000', 'Other']) await expect(button(app, label)).toBeVisible()
  // The amounts are visible before the blocks above them have settled, so visibility alone is not
  // enough for the tap.
  await homeStandsStill(app)
  await button(app, '$25.50').tap()
  await expectScreen(app, 'GivingTo')
  await expect(app.getByLabel('Amount')).toHaveText('$25.50')
  await button(app, 'Next').tap()
  // The fund shows only on the step after the amount, which is why two steps back are needed to
  // reach the home again.
  await expect(button(app, 'Fund')).toContainText('Winter shelter')
  await pressBack(app)
  await pressBack(app)
  await button(app, 'Other').tap()
  await expectScreen(app, 'GivingTo')
  // "Other" brings no amount along, and the $25.50 of the visit before must not linger.
  await expect(app.getByLabel('Amount')).toHaveText('$0')
})

// The height follows from the column, as the picture is twice as wide as it is high: 165 / 2 =
// 82.5 and 171 / 2 = 85.5.
for (const { phone, android, column, height } of [
  { phone: 'an iPhone', android: false, column: 165, height: 82.5 },
  { phone: 'Android', android: true, column: 171, height: 85.5 },
]) {
  test.describe(`on ${phone}`, () => {
    test.use(phoneContext({ android }))

    test('two columns share the window, and small pictures grow only where the church wants it', async ({
      app,
      service,
    }) => {
      const src = '/uploads/scenes/lake.jpg?g=100x50'
      // Both items have the same picture, but only the second has a link: one tap can then be
      // shown to do nothing, the other to lead on.
      const items = [
        { title: 'Lake', src },
        { title: 'Pier', src, link_url: '/groups', button_text: 'Go there' },
      ]
      // What is passed in comes last and wins, so the two grids below differ in nothing but the
      // scaling.
      const grid = (more: object) => ({
        type: 'Grid',
        attributes: { columns_mobile: 2, image_enabled: true, button_enabled: true, items, ...more },
      })
      service.control.publishPage({ slug: 'lake', blocks: [grid({}), grid({ image_scale_up_enabled: true })] })
      await openLink(app, 'pages/lake')
      // Reads all pictures of that name at once and in page order, one from each grid. evaluateAll
      // doesn't wait for them to appear, hence the poll around it.
      const sizes = (name: string) =>
        app.getByLabel(name, { exact: true }).evaluateAll((pictures) =>
          pictures.map((picture) => {
            const { width, height } = picture.getBoundingClientRect()
            return [width, height]
          }),
        )
      // The first grid leaves the picture at its own 100 × 50; the second, which may scale up,
      // fills the column.
      await expect
        .poll(() => sizes('Lake'))
        .toEqual([
          [100, 50],
          [column, height],
        ])
      // One button for each grid: "Lake" gets none, although buttons are enabled for the whole
      // grid.
      await expect(link(app, 'Go there')).toHaveCount(2)
      // "Lake" leads nowhere. The forced tap skips Playwright's checks of whether the element can
      // take it, and the page has to stay open.
      await app.getByLabel('Lake', { exact: true }).first().tap({ force: true })
      await expectScreen(app, 'CustomPage')
      await app.getByLabel('Pier', { exact: true }).first().tap()
      await expectScreen(app, 'Groups')
    })
  })
}

test('a setup link is offered for others, as one is set up already', async ({ app }) => {
  await homeStandsStill(app)
  await link(app, 'Invite a friend').tap()
  const alert = app.getByRole('alertdialog', { name: "You're already set up!" })
  await expect(alert).toContainText(
    "You're already connected to Grace Church. Do you want to share this setup link to help someone else get started?",
  )
  await expect(alert.getByRole('button')).toHaveText(['Share link', 'Cancel'])
  await button(app, 'Share link').tap()
  // Only the beginning of the host and the end of the path are fixed; what lies between may
  // differ.
  await expect.poll(() => app.evaluate(() => globalThis.kirkwayTest?.copiedText)).toMatch(/\/\/grace\..*\/setup$/)
  await expectScreen(app, 'ChurchHome')
})

test('a sermon block whose channel is gone leaves the rest of the home alone, also after a restart', async ({
  app,
  service,
}) => {
  await expect(heading(app, 'Bread for the road')).toBeVisible()
  // Kept, so that the very same channel can be put back further down.
  const channel = service.store.get('Channel', '501')
  service.control.remove(channel)
  // The second round starts with whatever the app has kept from the first, so a failure that was
  // stored must not spoil the next start.
  for (let round = 0; round < 2; round += 1) {
    await app.reload()
    await firstScreen(app)
    await expect(app.getByText('This part of the page can’t be shown right now.')).toBeVisible()
    await expect(heading(app, 'This week')).toBeVisible()
    await expect(button(app, '$10')).toBeVisible()
  }
  await app.getByRole('tab', { name: 'Groups' }).tap()
  await expectScreen(app, 'Groups')

  // The channel returns while another tab is in front, and going back to the home has to be enough
  // to show it, without a reload.
  service.store.add(channel)
  await app.getByRole('tab', { name: 'Home' }).tap()
  await expect(heading(app, 'Bread for the road')).toBeVisible()

  // A failing service is told apart from a missing channel: here the block offers another try.
  service.control.disturb({ path: '/publishing/v2/channels/*', status: 500, times: 99 })
  await app.reload()
  await expect(app.getByText('Try again')).toBeVisible()
  service.control.settle()
  await app.getByText('Try again').tap()
  await expect(heading(app, 'Bread for the road')).toBeVisible()
})

test('what a channel shows depends on whether it is live, comes soon or has only its times', async ({
  app,
  service,
}) => {
  await expect(app.getByRole('link', { name: 'A lamp in the window' })).toBeVisible()
  // The pattern has four alternatives and exactly three links may match, so a list that is too
  // long fails as well as one that is too short.
  await expect(app.getByRole('link', { name: /window|mile|fields|one more/ })).toHaveCount(3)

  await openLink(app, 'pages/sermons')
  await expect(heading(app, 'Songs for a weekday')).toBeVisible()
  // Without "exact", the text would also match "Watch live" and "Next Live on …", as Playwright
  // then looks for parts of a text and ignores case.
  await expect(app.getByText('Live', { exact: true })).toBeVisible()
  await expect(app.getByText('Every Sunday at 9am')).toBeVisible()
  await expect(app.getByText(/^Next Live on /)).toBeVisible()
  await expect(heading(app, 'Hope for the city').first()).toBeVisible()
  // Only the query is kept. It is compared as one text, so the order of its parameters counts too.
  const seriesReads = () =>
    service.control.requests({ path: '/publishing/v2/channels/501/series' }).map(({ url }) => new URL(url).search)
  await expect
    .poll(seriesReads)
    .toContain(
      '?per_page=6&order=-ended_at&filter=published,with_published_episodes&utm_campaign=cvn_content_block&utm_medium=app&utm_source=kirkway',
    )
  await button(app, 'Watch live').tap()
  await expectScreen(app, 'EpisodeDeeplink')
})

test('pages open above each other, and back leads through each; a page that sends on leaves nothing behind', async ({
  app,
  service,
}) => {
  await link(app, 'Plan a visit').tap()
  await link(app, 'Who we are').tap()
  // The home below holds the same words in its own link, so the tap has to go to the one that can
  // be seen.
  await app.getByText('Plan a visit').filter({ visible: true }).tap()
  // A lookup by role leaves out hidden elements, so screens that lie below don't add to the count.
  await expect(link(app, 'Who we are')).toHaveCount(1)
  // This tells a new page from a return to the old one: had the last tap gone back to the first
  // "Plan a visit", back would lead to the home instead.
  await pressBack(app)
  await expect(heading(app, 'A church in the north of Chicago')).toBeVisible()

  await app.getByText('find a group').tap()
  await expectScreen(app, 'Groups')
  await pressBack(app)
  await expect(heading(app, 'A church in the north of Chicago')).toBeVisible()

  const shop = 'https://shop.example.com'
  // Gives the whole list, so that opening the same address a second time shows as a second entry.
  const openedLinks = () => app.evaluate(() => globalThis.kirkwayTest?.openedLinks)
  await openLink(app, 'pages/shop')
  await expect.poll(openedLinks).toEqual([shop])
  // The page only sends on, so the home has to be in front again without a press of back.
  await expectScreen(app, 'ChurchHome')
  await appListens(service)
  const { world } = service.environments.development
  const items = [{ label: 'Shop', icon: 'bell', uri: '/pages/shop' }]
  // The new menu reaches the running app by its announcement, which is why the app has to be
  // listening first.
  world.announce(addMenu(world, { church: grace, items }), 'created')
  await app.getByRole('tab', { name: 'Shop' }).tap()
  await expect.poll(openedLinks).toEqual([shop, shop])
  await expectScreen(app, 'ChurchHome')

  // Each page sends on to the other. The app has to give up with a message instead of following
  // them round for ever.
  service.control.publishPage({ slug: 'hen', redirect_uri: '/pages/egg' })
  service.control.publishPage({ slug: 'egg', redirect_uri: '/pages/hen' })
  await openLink(app, 'pages/hen')
  await expect(app.getByText('We seem to have strayed off course')).toBeVisible()
})
