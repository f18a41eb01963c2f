import type { NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ComponentType, ReactNode } from 'react'
import { chatHost } from '../host/host'
import type { ChatLayoutProps, ChatOptionsProps, ChatRouteName, ChatScreenProps } from './chat_routes'

interface RouteEntry<Name extends ChatRouteName> {
  screen: ComponentType<ChatScreenProps<Name>>
  options?: NativeStackNavigationOptions | ((props: ChatOptionsProps<Name>) => NativeStackNavigationOptions)
  /** In place of the stack's `screenLayout`. */
  layout?: (props: ChatLayoutProps<Name>) => ReactNode
  /** A hook: the route exists while it says so. */
  if?: () => boolean
  linking?: { path: string }
}

interface StackTable<Names extends ChatRouteName> {
  /** The first one is where the stack begins. */
  screens: { [Name in Names]: RouteEntry<Name> }
  screenOptions?: NativeStackNavigationOptions
  screenLayout?: (props: ChatLayoutProps<Names>) => ReactNode
}

type MakeStack = (table: unknown) => { getComponent: () => ComponentType }

/** The stack is made when it is first drawn: the app hands over what makes it only after this has loaded. */
export function createStack<Names extends ChatRouteName>(table: StackTable<Names>): () => ReactNode {
  let Navigator: ComponentType | undefined
  return function Stack() {
    Navigator ??= (chatHost().createNativeStackNavigator as unknown as MakeStack)(table).getComponent()
    return <Navigator />
  }
}
