import appConfiguration from '@/app.json'
import { schedulingApp } from '@/core-services/app-state/installed_apps'
import { appStoreIds, makerApiDomain, webSiteOrigin } from '@/core-services/app-state/settings'

const makerSite = `https://www.${makerApiDomain}`
const helpCenter = `https://help.${makerApiDomain}`

export const INSTALL_URL = `${webSiteOrigin()}/install`

/** These two open the store's own app. */
export const APPLE_STORE_URL = `itms-apps://apps.apple.com/app/id${appStoreIds.kirkway}`
export const GOOGLE_PLAY_URL = `market://details?id=${appConfiguration.expo.android.package}`

export const SERVICES_APPLE_STORE_URL = `https://apps.apple.com/app/id${appStoreIds.scheduling}`
export const SERVICES_GOOGLE_PLAY_URL = `https://play.google.com/store/apps/details?id=${schedulingApp.androidPackage}`

export const TERMS_OF_SERVICE_URL = `${makerSite}/terms`
export const PRIVACY_POLICY_URL = `${makerSite}/privacy`
export const SECURITY_URL = `${makerSite}/security#6`

export const HELP_LOGIN_URL = `${helpCenter}/kirkway#log-in-to-your-church`
export const HELP_FIND_CHURCH_URL = `${helpCenter}/find-your-church`
export const HELP_EMAIL_GROUP_URL = `${helpCenter}/email-people-through-lists`
export const HELP_SCAMMER_GROUP_URL = `${helpCenter}/secure-your-account`
export const SUPPORT_REQUEST_URL = `${helpCenter}/hc/en-us/requests/new`

export const SCREEN_RECORDING_HELP_URLS = {
  ios: 'https://support.apple.com/en-us/102653',
  android: 'https://support.google.com/android/answer/9075928',
}
