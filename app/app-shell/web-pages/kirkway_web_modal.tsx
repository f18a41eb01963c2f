import { isKirkwayDomain } from '../addresses/address_predicates'
import { WebModal } from './web_modal'
import { WebScreens, type WebScreensProps } from './web_screens'

/** Shows a web page above the app: the church's under a header of the app, others in a browser. */
export const KirkwayWebModal = (props: WebScreensProps) =>
  props.url === undefined || isKirkwayDomain(props.url) ? (
    <WebScreens {...props} />
  ) : (
    <WebModal url={props.url} onDismiss={props.onDismiss} />
  )
