/*
 * Screens that lead to one another show how headers and form sheets behave, also with a second
 * stack inside a sheet. SampleNavigator holds the outer stack, and the empty screenOptions given
 * to it replace its default of hidden headers. Nearly all the screens are a Page with the names of
 * the routes that can be reached from it. Filters is the exception, being a navigator with two
 * screens of its own.
 */
import { useHeaderHeight } from '@react-navigation/elements'
import { type ParamListBase, useNavigation } from '@react-navigation/native'
import type { NativeStackNavigationOptions, NativeStackNavigationProp } from '@react-navigation/native-stack'
import { Button, platformMargin, space, Text } from 'brindo'
import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { createNativeStackNavigator } from '@/platform/navigation/stacks'
import { Alert } from '@/platform/windows/alert'
import { HeaderGradient } from '@/ui-foundation/headers/header_gradient'
import { Modal } from '@/ui-foundation/modal/modal'
import { SampleNavigator } from './sample_navigator'

/**
 * Created outside the components, so that the inner stack keeps its identity, and with it its
 * screens, from one drawing to the next.
 */
const Inner = createNativeStackNavigator<ParamListBase>()

/**
 * Hides the header of the outer stack; in Filters the inner stack brings its own. "as const" keeps
 * presentation a literal type, which the options require.
 */
const sheet = {
  presentation: 'formSheet',
  headerShown: false,
  sheetCornerRadius: 16,
  sheetGrabberVisible: true,
} as const

/**
 * The keys must equal the route names, which come from the names of the components in the screens
 * object. Stacks has no entry and gets empty options. The detents are shares of the height:
 * Filters can rest at a half or three quarters, Actions only at a quarter.
 */
const options: Record<string, NativeStackNavigationOptions> = {
  Conversations: { headerBackTitle: 'Start' },
  Filters: { ...sheet, sheetAllowedDetents: [0.5, 0.75] },
  Actions: { ...sheet, sheetAllowedDetents: [0.25] },
  Tabs: { header: ({ route }) => <OwnHeader name={route.name} /> },
}

/** Headers, and form sheets with a stack of their own. */
export const SampleStack = () => (
  <SampleNavigator screens={{ Stacks, Conversations, Filters, Actions, Tabs }} screenOptions={{}} options={options} />
)

const Stacks = () => <Page leadsTo={['Conversations', 'Tabs']} />
const Conversations = () => <Page leadsTo={['Filters']} />
const Tabs = () => <Page leadsTo={['Conversations']} />
const Actions = () => <Page leadsTo={[]} />
const Groups = () => <Page leadsTo={['Teams']} />

const Filters = () => (
  <Inner.Navigator>
    <Inner.Screen name="Groups" component={Groups} />
    <Inner.Screen name="Teams" component={Teams} />
  </Inner.Navigator>
)

/**
 * Actions and Tabs are not in the inner stack, so navigating to them passes on to the outer one.
 * The alert and the modal are opened from here to appear above the sheet.
 */
function Teams() {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Page leadsTo={['Actions', 'Tabs']}>
      <Button secondary text="An alert" onPress={() => Alert.alert('Above the sheet')} />
      <Button secondary text="A modal" onPress={() => setIsOpen(true)} />
      <Modal visible={isOpen} onClose={() => setIsOpen(false)}>
        <Modal.Header title="Above the sheet" />
      </Modal>
    </Page>
  )
}

/**
 * useNavigation gives the navigator nearest to the screen, so the same buttons work in both
 * stacks. The printed height belongs to the header around this page and shows how the headers
 * differ.
 */
function Page({ leadsTo, children }: { leadsTo: string[]; children?: ReactNode }) {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>()
  return (
    <View style={{ padding: platformMargin, gap: space(2) }}>
      <Text>{`Header height: ${useHeaderHeight()}`}</Text>
      {leadsTo.map((name) => (
        <Button key={name} text={`Open ${name}`} onPress={() => navigation.navigate(name)} />
      ))}
      {children}
    </View>
  )
}

/**
 * Takes the place of the navigator's header on Tabs, with a fixed height of 80.
 */
const OwnHeader = ({ name }: { name: string }) => (
  <View style={{ height: 80 }}>
    <HeaderGradient>
      <Text style={{ color: 'white' }}>{`The own header of ${name}`}</Text>
    </HeaderGradient>
  </View>
)
