import './platform/device/spoken_values'
import { registerRootComponent } from 'expo'
import './root/start_up'
import { App } from './root/app'

// Release builds drop the samples with the condition.
if (process.env.EXPO_PUBLIC_KIRKWAY_TEST === '1' && globalThis.location?.pathname.startsWith('/samples')) {
  import('./root/samples/sample_root').then(({ SampleRoot }) => registerRootComponent(SampleRoot))
} else {
  registerRootComponent(App)
}
