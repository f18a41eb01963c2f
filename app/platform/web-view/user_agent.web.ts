/** What a web view calls itself when it is given no name of ours. */
export const readSystemUserAgent = async (): Promise<string> => navigator.userAgent
