import { showActionSheetWithOptions } from '@/platform/windows/action_sheet'
import { type BridgeComponentProps, useBridgeComponent } from './use_bridge_component'

const isLabel = (option: unknown) => typeof option === 'string' || typeof option === 'number'

/** Lets the person choose one of the page's options. */
export function ActionSheet(props: BridgeComponentProps) {
  useBridgeComponent({
    ...props,
    onReceive({ data }, reply) {
      if (!Array.isArray(data['options'])) return
      const options = [...data['options'].filter(isLabel).map(String), 'Cancel']
      showActionSheetWithOptions({ options, cancelButtonIndex: options.length - 1 }, (index) =>
        reply('selected', index === undefined ? {} : { response: options[index] }),
      )
    },
  })
  return null
}
ActionSheet.componentName = 'ActionSheetWeb'
