import { FlashList } from '@shopify/flash-list'
import { Image, space } from 'brindo'
import { useLayoutEffect } from 'react'
import { StyleSheet } from 'react-native'
import { defaultNavigationOptions, hideNavBar } from '@/app-shell/header_options'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useSafeAreaInsets } from '@/platform/device/display'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { MinimalBackButton } from '@/ui-foundation/headers/minimal_back_button'
import { PlanNotFound } from '../plan/plan_not_found'
import { useLeaveScreen } from '../screen_hooks'
import { Page } from '../screen_parts'
import { MainPlan, PlanDetailItem, usualTitle } from './plan_detail_item'
import { headerArtOf, namesPlan, type PublicItem, usePublicPlan } from './public_plan'

type Props = ScreenProps<'ServicesPublicPlanDetail' | 'ServicesPublicPlanDetailBeforeAfter'>

const renderItem = ({ item }: { item: PublicItem }) => <PlanDetailItem item={item} />

function PublicPlanDetail({ navigation, route }: Props) {
  const { plan, isMissing } = usePublicPlan(route.params ?? {})
  const { bottom } = useSafeAreaInsets()
  const leave = useLeaveScreen()
  const art = plan && headerArtOf(plan)
  const title = plan?.dates || usualTitle

  useLayoutEffect(() => {
    const headerLeft = () => navigation.canGoBack() && <MinimalBackButton onPress={leave} />
    navigation.setOptions(
      art ? hideNavBar : defaultNavigationOptions({ headerShown: true, headerBackVisible: false, title, headerLeft }),
    )
  }, [navigation, art, title, leave])

  if (!plan) {
    const unavailable = 'This page is not currently available. Please check back later.'
    return <PlanNotFound message={isMissing ? unavailable : undefined} />
  }
  const items = plan.public_items ?? []
  const list = { renderItem, ListHeaderComponent: <MainPlan plan={plan} /> }
  return (
    <Page>
      {art ? (
        <FixedHeaderView {...list} listItems={items} name={plan.dates ?? ''} headerVisual={<HeaderImage uri={art} />} />
      ) : (
        <FlashList {...list} data={items} contentContainerStyle={{ paddingBottom: bottom + space(2) }} />
      )}
    </Page>
  )
}

const HeaderImage = ({ uri }: { uri: string }) => (
  <Image source={{ uri, priority: 'high' }} resizeMode="cover" style={StyleSheet.absoluteFill} />
)

/** An order of service that the church has published for everybody. */
export function ServicesPublicPlanDetail(props: Props) {
  const ids = props.route.params ?? {}
  if (!namesPlan(ids)) return <PlanNotFound />
  return (
    <Loaded key={JSON.stringify(ids)}>
      <PublicPlanDetail {...props} />
    </Loaded>
  )
}
