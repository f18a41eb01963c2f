import { platformMargin, space, Text, useTheme } from 'brindo'
import { TouchableOpacity } from 'react-native'
import { useIsServicesInstalled } from '@/core-services/app-state/installed_apps'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { type ChatType, chatTypesRequest, useChatTypes } from '@/core-services/query-cache/chat_types'
import { useChoice } from '@/core-services/query-cache/choices'
import { changeHeldData } from '@/core-services/query-cache/held_answers'
import { useRead } from '@/core-services/query-cache/reads'
import { getCacheKey } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'
import { operatingSystem } from '@/platform/device/operating_system'
import { openURL } from '@/platform/navigation/links'
import { Alert } from '@/platform/windows/alert'
import { SERVICES_APPLE_STORE_URL, SERVICES_GOOGLE_PLAY_URL } from '@/ui-foundation/app_links'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { rereadNow, withAttributes } from '../accepted_changes'
import { DetailLoading } from '../notification_preferences_loading'
import { Explanation, PreferencesPage } from '../preference_rows'
import { AppChoice, tellOfFailedChoice } from './app_choice'
import { AppNames } from './app_logo'

const typesKey = getCacheKey(chatTypesRequest)

async function updatePreferredApp(typeId: string, app: string) {
  await Request.post(`/chat/v2/me/chat_types/${pathSegment(typeId)}/set_preferred_app`, {
    data: { attributes: { app } },
  })
  changeHeldData<ChatType[]>(typesKey, (types) =>
    types.map((type) => (type.id === typeId ? withAttributes(type, { preferred_app: app }) : type)),
  )
}

const useHasLinkedAccounts = (): boolean =>
  useRead<unknown[] | null>('/people/v2/me/connected_people').data?.[0] !== undefined

const thisAppFirst = (names: string[]) => {
  const place = (name: string) => Number(name !== AppNames.Kirkway)
  return [...names].sort((a, b) => place(a) - place(b) || a.localeCompare(b))
}

/** Which app gets the notifications of one kind of conversations. */
export function ChatPreferredAppDetails({ route }: ScreenProps<'ChatPreferredAppDetails'>) {
  const id = route.params.chat_type_id
  return (
    <Loaded key={id} loading={<DetailLoading />}>
      <TypeLoaded id={id} />
    </Loaded>
  )
}

function TypeLoaded({ id }: { id: string }) {
  const hasLinkedAccounts = useHasLinkedAccounts()
  const type = useChatTypes().data.find((one) => one.id === id)
  return type ? <AppChoices type={type} hasLinkedAccounts={hasLinkedAccounts} /> : <PreferencesPage />
}

function AppChoices({ type: { id, attributes }, hasLinkedAccounts }: { type: ChatType; hasLinkedAccounts: boolean }) {
  const isInstalled = useIsServicesInstalled()
  const { value: selected, choose } = useChoice(attributes.preferred_app, {
    name: `app for chat type ${id}`,
    send: (app) => updatePreferredApp(id, app),
    failure: tellOfFailedChoice,
    thenRead: () => rereadNow(typesKey),
  })
  return (
    <PreferencesPage>
      <ListSegment variant="no-surface" heading={`${attributes.title} conversations`}>
        {thisAppFirst(attributes.preferred_app_options).map((name) => (
          <AppChoice
            key={name}
            appName={name}
            isChosen={name === selected}
            isMissing={name === AppNames.Didivizo && !isInstalled}
            onPress={() => choose(name)}
          />
        ))}
      </ListSegment>
      <Explanation>
        All conversations will be available in a filterable view, but you can direct notifications to a single app of
        your choice
        {hasLinkedAccounts &&
          attributes.source_app_name === AppNames.Didivizo &&
          ' All team chat notifications from linked accounts will always appear in Didivizo.'}
      </Explanation>
      {!isInstalled && <DownloadLink />}
    </PreferencesPage>
  )
}

function offerStore() {
  const page = operatingSystem === 'ios' ? SERVICES_APPLE_STORE_URL : SERVICES_GOOGLE_PLAY_URL
  Alert.alert('Visit app store?', undefined, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Ok', onPress: () => void openURL(page).catch(LogManager.error) },
  ])
}

function DownloadLink() {
  const { brand } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="link"
      onPress={offerStore}
      style={{ marginHorizontal: platformMargin, paddingVertical: space(2) }}
    >
      <Text style={{ color: brand }}>Download the Didivizo app</Text>
    </TouchableOpacity>
  )
}
