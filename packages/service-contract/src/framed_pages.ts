/**
 * In a browser the app shows the church's pages in a frame, and no page may reach into a frame of another origin. So the
 * stand-in's pages speak to the window around them, in messages of this form, and do what a phone's web view would do.
 */
export interface FramedPage {
  url: string
  title: string
  canGoBack: boolean
  /** Of the answer that brought the page. */
  status: number
}

export type PageReport =
  /** The page's elements are there. */
  | { kirkwayPage: 'begun'; page: FramedPage }
  /** All of it is there. */
  | { kirkwayPage: 'loaded'; page: FramedPage }
  /** The page has changed its address or title by itself. */
  | { kirkwayPage: 'changed'; page: FramedPage }
  /** What the page has to say to the app. */
  | { kirkwayPage: 'message'; text: string }
  /** The page asks for a new window. */
  | { kirkwayPage: 'window'; url: string }

/** A page in a window that the app has opened tells of a tapped link into an app, which a browser can't follow. */
export interface WindowReport {
  kirkwayAppLink: string
}

export type FrameOrder =
  | { kirkwayFrame: 'run'; script: string }
  | { kirkwayFrame: 'goBack' }
  | { kirkwayFrame: 'stop' }
  | { kirkwayFrame: 'reload' }
