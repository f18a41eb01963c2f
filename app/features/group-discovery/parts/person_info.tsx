import { Badge, Heading, Avatar as Picture, platformMargin, Skeleton, space, Text } from 'brindo'
import { date } from 'datetime-fmt'
import { createContext, type ReactNode, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { copyText } from '@/platform/device/clipboard'
import { placePhoneCall, sendEmail, sendTextMessage } from '@/ui-foundation/contact/contact_links'
import { BlankStateCard } from '@/ui-foundation/empty-states/blank_state_card'
import { ListItem, ListSegment } from '@/ui-foundation/lists/list_segment'
import { offerActions } from '@/ui-foundation/offer_actions'
import { spelled } from '@/ui-foundation/spelled'
import { instantOf } from '../data/event_rules'
import { Screen } from './screen'

type PersonFacts = {
  [Fact in 'name' | 'role' | 'joinedAt' | 'emailAddress' | 'phoneNumber']?: string | null | undefined
}
type Parent = { children?: ReactNode }

const PersonContext = createContext<PersonFacts>({})

const Person = ({ children, ...facts }: PersonFacts & Parent) => <PersonContext value={facts}>{children}</PersonContext>

const HeaderRow = ({ children }: Parent) => <View style={styles.headerRow}>{children}</View>

const HeaderColumn = ({ children }: Parent) => <View style={styles.headerColumn}>{children}</View>

const Avatar = ({ url }: { url: string | null | undefined }) => (
  <Picture image={url ?? undefined} style={styles.avatar} />
)

const Name = () => (
  <Heading level={1} numberOfLines={2} adjustsFontSizeToFit style={{ fontWeight: '600' }}>
    {useContext(PersonContext).name}
  </Heading>
)

const Subtitle = ({ children }: Parent) => <View style={styles.subtitle}>{children}</View>

function JoinedAt() {
  const { joinedAt } = useContext(PersonContext)
  return joinedAt && instantOf(joinedAt) ? <Text tertiary>Joined {date(joinedAt, { year: true })}</Text> : null
}

const Leader = () => useContext(PersonContext).role === 'leader' && <Badge>Leader</Badge>

function Contact() {
  const { name, phoneNumber, emailAddress } = useContext(PersonContext)
  if (!phoneNumber && !emailAddress) {
    return (
      <PersonSection title="Contact">
        <BlankStateCard text="There is currently no contact information available." />
      </PersonSection>
    )
  }
  return (
    <ListSegment variant="no-surface" heading="Contact">
      {phoneNumber ? (
        <ContactRow
          value={phoneNumber}
          spoken={spelled(phoneNumber)}
          onPress={() => offerPhone(name ?? '', phoneNumber)}
        />
      ) : null}
      {emailAddress ? <ContactRow value={emailAddress} onPress={() => offerEmail(name ?? '', emailAddress)} /> : null}
    </ListSegment>
  )
}

const ContactRow = ({ value, spoken, onPress }: { value: string; spoken?: string; onPress: () => void }) => (
  <ListItem accessibilityRole="button" accessibilityLabel={spoken} onPress={onPress}>
    <ListItem.Content>
      <Text style={{ flexShrink: 1 }}>{value}</Text>
    </ListItem.Content>
  </ListItem>
)

function offerPhone(name: string, number: string): void {
  const actions = [
    { label: 'Call phone number', action: () => placePhoneCall(number) },
    { label: 'Text message', action: () => sendTextMessage(number) },
    { label: 'Copy phone', action: () => copyText(number) },
  ]
  offerActions(actions, name, `Phone: ${number}`)
}

function offerEmail(name: string, address: string): void {
  const actions = [
    { label: 'Send email', action: () => sendEmail(address) },
    { label: 'Copy email', action: () => copyText(address) },
  ]
  offerActions(actions, name, `Email address: ${address}`)
}

/** A person's header and contact details, put together from its members. */
export const PersonInfo = Object.assign(Person, {
  HeaderRow,
  HeaderColumn,
  Avatar,
  Name,
  Subtitle,
  JoinedAt,
  Leader,
  Contact,
})

/** A further section of a person's page. */
export const PersonSection = ({ title, children }: Parent & { title: string }) => (
  <View style={styles.section}>
    <Heading level={2}>{title}</Heading>
    {children}
  </View>
)

export const PersonInfoSkeleton = () => (
  <Screen style={{ paddingHorizontal: platformMargin, paddingVertical: space(2) }}>
    <Skeleton>
      <Skeleton.Column gap={space(3)}>
        <Skeleton.Row gap={space(2)}>
          <Skeleton.Circle size={80} />
          <Skeleton.Rect width="50%" height={32} />
        </Skeleton.Row>
        <Skeleton.Rect width="20%" height={40} />
        <Skeleton.Rect width="50%" height={20} />
        <Skeleton.Rect width="50%" height={20} />
      </Skeleton.Column>
    </Skeleton>
  </Screen>
)

const styles = StyleSheet.create({
  headerRow: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: platformMargin },
  headerColumn: { flex: 1, alignItems: 'flex-start' },
  avatar: { marginRight: space(2) },
  subtitle: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space(1) },
  section: { marginTop: space(3), marginHorizontal: platformMargin, gap: space(1.5) },
})
