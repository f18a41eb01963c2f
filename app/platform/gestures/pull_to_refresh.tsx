/** Give it to a list or scroll view as `refreshControl`. Their own `onRefresh` does nothing in a browser. */
export { RefreshControl as PullToRefresh } from 'react-native'
