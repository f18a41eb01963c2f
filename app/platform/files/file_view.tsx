import { WebView } from '../web-view/web_view'
import type { FileViewProps } from './file_types'

/** A downloaded file that is no PDF, such as a table. */
export const FileView = ({ address }: FileViewProps) => <WebView address={address} isPrivate />
