import { setHost } from 'brindo/host'
import { registerRootComponent } from 'expo'
import { avatarOrigin } from './core-services/app-state/settings'
import { SampleRoot } from './root/samples/sample_root'

setHost({ avatarAddress: avatarOrigin() })
registerRootComponent(SampleRoot)
