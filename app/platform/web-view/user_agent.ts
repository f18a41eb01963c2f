import Constants from 'expo-constants'

/** What a web view calls itself when it is given no name of ours. */
export const readSystemUserAgent = async (): Promise<string> => (await Constants.getWebViewUserAgentAsync()) ?? ''
