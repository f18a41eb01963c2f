/** A stack whose screens let through what lies behind them. */
export { createStackNavigator } from '@react-navigation/stack'
