import { ChatAdapters, ClipboardAdapter, configureChatHost, HapticAdapter, resetChat } from 'chat/core'
import { isNetworkEnvironment } from '@/core-services/app-state/environment'
import {
  apiHost,
  gifOrigin,
  makerApiDomainOf,
  type NetworkEnvironment,
  schemeOf,
  uploadOrigin,
} from '@/core-services/app-state/settings'
import { VexoProxyThatHandlesRepeatedChannelSubscriptions } from '@/core-services/live/vexo_proxy'
import { pathSegment } from '@/core-services/requests/path_segment'
import { defaultTimeLimit, sendWithin } from '@/core-services/requests/send'
import { changeStoredValue, useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { retryV2 } from '@/core-services/tokens/retry_v2'
import { announce } from '@/platform/device/announce'
import { appIsLocked } from '@/platform/device/app_lock'
import { currentAppState, onAppStateChange } from '@/platform/device/app_state'
import { copyText, readCopiedText } from '@/platform/device/clipboard'
import { useColorScheme } from '@/platform/device/color_scheme'
import { deviceInfo } from '@/platform/device/device_info'
import { operatingSystem } from '@/platform/device/operating_system'
import { deleteFile } from '@/platform/files/cache_folder'
import { dismissKeyboard, KeyboardAvoidingView, useKeyboardIsOpen } from '@/platform/gestures/keyboard'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { SwipeRow } from '@/platform/gestures/swipe_row'
import { onBackButton } from '@/platform/navigation/back_button'
import { HeaderBackButton, HeaderTitle } from '@/platform/navigation/header_parts'
import { canOpenURL, openURL } from '@/platform/navigation/links'
import { createNativeStackNavigator } from '@/platform/navigation/stacks'
import { appendFile, httpFetch } from '@/platform/network/http'
import { DateTimePicker } from '@/platform/pickers/date_time_picker'
import { Alert } from '@/platform/windows/alert'
import { SystemBars } from '@/platform/windows/system_bars'
import {
  PRIVACY_POLICY_URL,
  SCREEN_RECORDING_HELP_URLS,
  SUPPORT_REQUEST_URL,
  TERMS_OF_SERVICE_URL,
} from '@/ui-foundation/app_links'
import { haptics } from '@/ui-foundation/haptics'
import { KeepTypedForm } from '@/ui-foundation/modal/keep_typed_form'
import { askToDiscard, useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { Arrival } from '@/ui-foundation/use_arrival'
import { useSpokenLoading } from '@/ui-foundation/use_spoken_loading'
import { audioAdapater } from './adapters/audio_adapter'
import { imagePickerAdapter } from './adapters/image_picker_adapter'
import { linkingAdapter } from './adapters/linking_adapter'
import { videoAdapter } from './adapters/video_adapter'
import { ChatWindow } from './chat_window'
import { noteLoadedChat } from './loaded_chat'

/** The package names environments by any text: one that the app doesn't know is production. */
const byName = (setting: (environment: NetworkEnvironment) => string) => (name: string) =>
  setting(isNetworkEnvironment(name) ? name : 'production')

const clipboardAdapter = new ClipboardAdapter({ getStringAsync: readCopiedText, setStringAsync: copyText })
const hapticAdapter = new HapticAdapter(haptics)

/** Behind the lock nobody sees what comes: it doesn't count as read. */
function onSeenStateChange(handler: (state: string) => void): () => void {
  const tell = (state: string) => handler(state === 'active' && appIsLocked.get() ? 'inactive' : state)
  const ends = [onAppStateChange(tell), appIsLocked.listen(() => tell(currentAppState()))]
  return () => {
    for (const end of ends) end()
  }
}

/** Hands the package all that it needs of the phone and of the app. */
export function configureChat(): void {
  configureChatHost({
    createNativeStackNavigator,
    HeaderBackButton,
    HeaderTitle,
    VexoClient: VexoProxyThatHandlesRepeatedChannelSubscriptions,
    send: (address, init) => sendWithin(defaultTimeLimit, address, init),
    sendOnceMore: (send, shouldRetry) => retryV2(send, { shouldRetry }),
    httpFetch,
    appendFile,
    deleteFile,
    pathSegment,
    schemeOf: byName(schemeOf),
    apiHost: byName(apiHost),
    makerApiDomain: byName(makerApiDomainOf),
    uploadOrigin: byName(uploadOrigin),
    gifOrigin: byName(gifOrigin),
    links: {
      termsOfService: TERMS_OF_SERVICE_URL,
      privacyPolicy: PRIVACY_POLICY_URL,
      supportRequest: SUPPORT_REQUEST_URL,
      screenRecordingHelp: SCREEN_RECORDING_HELP_URLS[operatingSystem],
    },
    announce,
    useSpokenLoading,
    Alert,
    openURL,
    canOpenURL,
    onAppStateChange: onSeenStateChange,
    useColorScheme,
    deviceInfo,
    useAsyncStorage,
    changeStoredValue,
    useUnsavedChanges: (value, saved) => useUnsavedChanges(value, { saved, isInChat: true }),
    askToDiscard,
    KeepTypedForm,
    onBackButton,
    Arrival,
    PlatformModal: ChatWindow,
    PullToRefresh,
    SystemBars,
    SwipeRow,
    DateTimePicker,
    KeyboardAvoidingView,
    useKeyboardIsOpen,
    dismissKeyboard,
  })
  ChatAdapters.configure({
    clipboard: clipboardAdapter,
    audio: audioAdapater,
    video: videoAdapter,
    imagePicker: imagePickerAdapter,
    linking: linkingAdapter,
    haptic: hapticAdapter,
  })
  noteLoadedChat({ resetChat })
}
