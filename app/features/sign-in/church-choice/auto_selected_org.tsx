import { useFocusEffect } from '@react-navigation/native'
import { Heading, space, Text, TextLink } from 'brindo'
import { useCallback, useContext, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { webSiteOrigin } from '@/core-services/app-state/settings'
import { openURL } from '@/core-services/app-state/visit_port'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import type { Resource } from '@/core-services/requests/json_api'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import {
  Animated,
  FadeIn,
  FadeOut,
  LayoutAnimationConfig,
  LinearTransition,
  SlideInLeft,
  SlideInRight,
  SlideOutLeft,
  SlideOutRight,
} from '@/platform/drawing/view_transitions'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { LogoView } from '../frame/logo_view'
import type { SignInScreenProps } from '../sign_in_routes'
import { campusAddress } from './campus_address'
import { CampusLogin } from './campus_login'
import { CampusMap } from './campus_map'
import { CampusesList } from './campuses_list'
import { useCampuses } from './church_records'
import { useBeginLogin, wayTo } from './use_begin_login'
import { useSignInBelow } from './use_sign_in_below'

type Navigation = SignInScreenProps<'AutoSelectedOrg'>['navigation']

/** The church of a link. */
export function AutoSelectedOrg({ navigation, route }: SignInScreenProps<'AutoSelectedOrg'>) {
  useSignInBelow(navigation, route.params?.wantedBefore)
  const subdomain = route.params?.subdomain ?? LoginManager.autoSelectedSubdomain ?? ''
  const address = route.params?.url ?? webSiteOrigin().replace('://', `://${subdomain}.`)
  // The next link may come while this one's church is shown.
  return (
    <Loaded key={subdomain} retryable>
      <ChurchOfLink subdomain={subdomain} address={address} navigation={navigation} />
    </Loaded>
  )
}

interface ChurchOfLinkProps {
  subdomain: string
  address: string
  navigation: Navigation
}

function ChurchOfLink({ subdomain, address, navigation }: ChurchOfLinkProps) {
  const { data: church, isFetching } = useCampuses(subdomain)

  // What is remembered about the link may be out of date.
  const isUnknown = !church && !isFetching
  const handleNoCampusesFound = useEffectEvent(() => {
    uILogAlert({
      type: 'warning',
      title: 'Sorry',
      message: "We weren't able to find this link in the Kirkway app. Would you like to open it in a browser?",
      buttons: [
        { text: 'Open in browser', onPress: () => openURL(address, { forceOpenInBrowser: true }) },
        { text: 'Cancel' },
      ],
    })
    navigation.replace('FindChurch', { searchByPostalCode: true })
  })
  useEffect(() => {
    if (isUnknown) handleNoCampusesFound()
  }, [isUnknown])

  return church && <ChurchWithCampuses {...church} navigation={navigation} />
}

interface ChurchWithCampusesProps {
  organization: Resource
  campuses: Resource[]
  navigation: Navigation
}

function ChurchWithCampuses({ organization, campuses, navigation }: ChurchWithCampusesProps) {
  const { setGlobal } = useContext(GlobalsContext)
  const [campus, setCampus] = useState(campuses.length === 1 ? campuses[0] : undefined)
  const beginLogin = useBeginLogin()

  // Again whenever somebody comes back: they may have been at another church's screens.
  useFocusEffect(
    useCallback(() => {
      setGlobal('auth', 'selectedOrg', organization)
      setGlobal('auth', 'selectedCampus', campus ?? null)
    }, [setGlobal, organization, campus]),
  )

  const { name, website } = organization.attributes
  const title = campus?.attributes['name'] ?? name
  return (
    <LogoView organization={organization} navigation={navigation} style={styles.content}>
      <LayoutAnimationConfig skipEntering skipExiting>
        <Animated.View key={title} entering={FadeIn} exiting={FadeOut}>
          <Heading level={2} numberOfLines={2} style={styles.title}>
            {title}
          </Heading>
        </Animated.View>
        {campus && (
          <Animated.View entering={FadeIn} exiting={FadeOut}>
            <Text style={styles.line}>{campusAddress(campus)}</Text>
          </Animated.View>
        )}
        {website && (
          <Animated.View layout={LinearTransition}>
            <TextLink numberOfLines={2} style={styles.line} onPress={() => openURL(website)}>
              {website}
            </TextLink>
          </Animated.View>
        )}
        {campus ? (
          <Animated.View key="log in" entering={SlideInRight} exiting={SlideOutRight} style={styles.view}>
            <CampusMap campus={campus} />
            <View style={styles.login}>
              <CampusLogin
                church={organization}
                campus={campus}
                navigation={navigation}
                openLink={openURL}
                onLogin={() => navigation.navigate(...wayTo(beginLogin(campus)))}
                onCancel={() => setCampus(undefined)}
              />
            </View>
          </Animated.View>
        ) : (
          <Animated.View key="campuses" entering={SlideInLeft} exiting={SlideOutLeft} style={styles.view}>
            <CampusesList
              campuses={campuses}
              onSelected={setCampus}
              onSelectDifferentChurch={() => navigation.navigate('FindChurch', { searchByPostalCode: true })}
            />
          </Animated.View>
        )}
      </LayoutAnimationConfig>
    </LogoView>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 0 },
  title: { fontWeight: '600', textAlign: 'center', marginHorizontal: space(4) },
  line: { textAlign: 'center', marginHorizontal: space(4) },
  view: { marginTop: space(2) },
  login: { marginHorizontal: space(4) },
})
