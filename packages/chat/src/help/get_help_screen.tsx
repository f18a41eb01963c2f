import type { Optional } from 'brindo/primitives'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { TextInlineButton } from '../display/buttons/text_inline_button'
import { Heading } from '../display/heading'
import { PressableRow } from '../display/pressable_row'
import { Text } from '../display/text'
import { useAppName } from '../host/app_name'
import { openInBrowser } from '../host/web_addresses'
import { type ChatScreenProps, useChatNavigation } from '../routes/chat_routes'
import { useApiGet } from '../service/cache/single_reads'
import { useChatTheme } from '../theme/theme_context'
import { chatPlacePhoneCall, chatSendEmail } from './contact_links'

/** `type` names the screens that it helps with. */
type HelpUrl = Record<'id' | 'title' | 'link' | 'product', string> & { type?: string | string[] }

const useHelpUrls = () => useApiGet<HelpUrl[]>({ url: '/help_urls', data: { fields: { HelpUrl: [] } } }).data ?? []

const useChurch = () =>
  useApiGet<Optional<Record<'name' | 'contactEmail' | 'contactPhoneNumber', string>>>({
    url: '/',
    data: {
      fields: {
        Organization: [
          'contact_phone_number',
          'contact_email',
          'name',
          'kirkway_chat_help_url',
          'services_chat_help_url',
        ],
      },
    },
  }).data ?? {}

export function GetHelpScreen({ route }: ChatScreenProps<'GetHelp'>) {
  const navigation = useChatNavigation()
  const appName = useAppName()
  const { name, contactEmail: email, contactPhoneNumber: phone } = useChurch()
  const articles = useHelpUrls().filter(
    ({ product, type }) => product === appName && type?.includes(route.params?.type ?? 'chat'),
  )
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {articles.length > 0 && (
        <Section title="How-to articles">
          {articles.map(({ id, title, link }) => (
            <LinkRow key={id} text={title} iconPath="general.newWindow" onPress={() => openInBrowser(link)} />
          ))}
        </Section>
      )}
      {!!(email || phone) && (
        <Section title={`Contact ${name}`}>
          {!!email && <LinkRow text={email} iconPath="services.email" onPress={() => chatSendEmail(email)} />}
          {!!phone && <LinkRow text={phone} iconPath="general.phone" onPress={() => chatPlacePhoneCall(phone)} />}
        </Section>
      )}
      <View style={styles.report}>
        <Heading variant="h2">Report a bug</Heading>
        <Text>
          Having an issue?{' '}
          <TextInlineButton accessibilityRole="link" onPress={() => navigation.navigate('BugReport')}>
            Submit a bug report
          </TextInlineButton>{' '}
          to the development team.
        </Text>
      </View>
    </ScrollView>
  )
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <View style={[styles.heading, { borderBottomColor: useChatTheme().colors.borderColorDefaultBase }]}>
      <Heading variant="h2">{title}</Heading>
    </View>
    {children}
  </View>
)

const LinkRow = (props: { text: string; iconPath: string; onPress: () => void }) => (
  <PressableRow isActive isLink {...props} />
)

const styles = StyleSheet.create({
  page: { gap: 32, paddingVertical: 24 },
  heading: { marginLeft: 16, paddingRight: 16, paddingBottom: 12, borderBottomWidth: 1 },
  report: { gap: 8, paddingHorizontal: 16 },
})
