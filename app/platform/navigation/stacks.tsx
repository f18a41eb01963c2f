/** The phone's own stack, with its headers. */
export { createNativeStackNavigator } from '@react-navigation/native-stack'
/** A stack whose screens let through what lies behind them. */
export { createStackNavigator } from '@react-navigation/stack'
