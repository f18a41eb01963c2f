import { clearImageCache } from 'brindo'
import { fillPushStreamHandlers } from '@/core-services/app-state/push_stream_handlers'
import { fillSessionParticipants } from '@/core-services/app-state/session_participants'
import { EnvironmentManager } from '@/core-services/live/environment_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { fillLogoutSteps } from '@/core-services/session/logout_steps'
import { loadedChat } from '@/features/chat'
import { loadedCheckInsStore } from '@/features/check-ins/screens'
import { resetDonations } from '@/features/giving/screens'
import { clearShownPushes, pushToken } from '@/features/notifications/push/push_token'
import { loadedPlayer } from '@/features/sermon-audio'
import { emptyCacheFolder } from '@/platform/files/cache_folder'
import { Alert } from '@/platform/windows/alert'

// What the areas of the app do when a session begins and ends. The order is theirs who call: the login manager, and
// the list of the logout steps. The login manager itself sees to the person, their tokens and the query cache.

fillSessionParticipants({
  resetPublishing: () => PublishingStore.reset(),
  connectPushStream: EnvironmentManager.connectToPushStream,
  readPublishing: () => PublishingStore.read(),
})

fillPushStreamHandlers({ checkIn: (record) => loadedCheckInsStore()?.handleCheckInCreatedPushStreamEvent(record) })

fillLogoutSteps({
  alerts: Alert.dropLocked,
  listeningPosition: () => loadedPlayer()?.AudioManager.stop(),
  sermon: () => loadedPlayer()?.AudioManager.reset(),
  pushToken: () => pushToken.beginDeregistration(),
  shownPushes: clearShownPushes,
  checkIns: () => loadedCheckInsStore()?.resetStore(),
  publishing: () => PublishingStore.reset(),
  donations: resetDonations,
  pushStream: EnvironmentManager.disconnectFromPushStream,
  chatCache: () => loadedChat()?.resetChat(),
  files: () => emptyCacheFolder(),
  // Nobody waits for the pictures to be gone.
  images: () => {
    clearImageCache().catch((error) => LogManager.warn('images', 'The pictures could not be forgotten', { error }))
  },
})
