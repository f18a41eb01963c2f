// What happens before anything is drawn. A module runs only when something of it is first used (metro.config.cjs):
// one that nobody imports, since it fills in what a lower floor calls (`fillVisitPort`), has to be named here.
import './stored_for_start'
import '@/platform/windows/splash'
import '@/core-services/session/login_manager'
// It sets up mobx, which doesn't last when it happens inside an action.
import '@/core-services/session/person_store'
import '@/app-shell/browser_helper'
import '@/app-shell/navigation_store'
import '@/features/notifications/push/push_handling'
import './logout_order'
import { setHost } from 'brindo/host'
import { avatarOrigin } from '@/core-services/app-state/settings'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { makeControlsReachable } from '@/platform/gestures/reachable_controls'
import { keepReadingOrder } from '@/platform/gestures/reading_order'

// Release builds drop it with the condition.
if (process.env.EXPO_PUBLIC_KIRKWAY_TEST === '1') require('@/platform/testing/test_object_members')

LogManager.init()
makeControlsReachable()
keepReadingOrder()
setHost({ avatarAddress: avatarOrigin() })
