import { space, Text } from 'brindo'
import { StyleSheet } from 'react-native'
import { operatingSystem } from '../device/operating_system'
import { WebView } from '../web-view/web_view'
import type { FileViewProps } from './file_types'

/**
 * A downloaded file that is no PDF, such as a table. Android's web view can't draw one: it would put a copy into the
 * folder of downloads, which other apps read and which outlives a logout.
 */
export const FileView = ({ address }: FileViewProps) =>
  operatingSystem === 'android' ? (
    <Text style={styles.hint}>Share this file to open it.</Text>
  ) : (
    <WebView address={address} isPrivate />
  )

const styles = StyleSheet.create({ hint: { textAlign: 'center', padding: space(4) } })
