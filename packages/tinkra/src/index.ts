export { DevTools } from './dev_tools'
export { RichTextEditor } from './editor/rich_text_editor'
export { useLogManager } from './logs/log_manager'
export { useRequestManager } from './requests/request_manager'
