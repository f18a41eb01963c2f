import { LogManager } from '@/core-services/monitoring/log_manager'
import { share } from '@/platform/device/share'
import { type BridgeComponentProps, useBridgeComponent } from './use_bridge_component'

/** Shares what the page hands over. */
export function ShareSheet(props: BridgeComponentProps) {
  useBridgeComponent({
    ...props,
    onReceive({ event, data }, reply) {
      share(data).then(
        ({ action }) => reply(event, { action }),
        (error) => LogManager.info('ShareSheet', 'A page could not share its content', { error }),
      )
    },
  })
  return null
}
ShareSheet.componentName = 'ShareSheet'
