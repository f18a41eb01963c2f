import type { ParamListBase, RouteProp } from '@react-navigation/native'
import type { NativeStackNavigationProp } from '@react-navigation/native-stack'

export type PageNavigation = NativeStackNavigationProp<ParamListBase>

export interface PageScreenProps<Parameters extends object = object> {
  navigation: PageNavigation
  route: RouteProp<{ Page: Parameters }, 'Page'>
}
