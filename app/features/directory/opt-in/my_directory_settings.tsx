import { Text } from 'brindo'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { ListItem } from '@/ui-foundation/lists/list_item'
import { Modal } from '@/ui-foundation/modal/modal'
import { loadOptInSource, type OptInSource, reloadSessionPerson } from '../directory_helper'
import { outdateDirectory } from '../directory_queries'
import { DirectoryOptInView } from './directory_opt_in_view'

interface MyDirectorySettingsProps {
  /** The profile screen's. With the option "editDirectory" the sheet opens by itself. */
  route?: { params?: object | undefined } | undefined
}

/** The profile screen's row for people who are listed, and the sheet that it opens. */
export function MyDirectorySettings({ route }: MyDirectorySettingsProps) {
  const [source, setSource] = useState<OptInSource>()
  const [modalVisible, setModalVisible] = useState(false)
  const isOpening = useRef(false)

  async function startOptInModal() {
    if (isOpening.current) return
    isOpening.current = true
    try {
      setSource(await loadOptInSource())
      setModalVisible(true)
    } catch (error) {
      const message = 'There was a problem loading your directory profile. Please try again.'
      alertOops(message, error)
    } finally {
      isOpening.current = false
    }
  }

  const openForLink = useEffectEvent(() => {
    const params = route?.params
    if (params && 'option' in params && params.option === 'editDirectory') startOptInModal()
  })
  useEffect(() => openForLink(), [])

  const closeModalHandler = () => setModalVisible(false)

  async function refreshDirectoryHandler() {
    outdateDirectory()
    await reloadSessionPerson()
    closeModalHandler()
  }

  return (
    <>
      <ListItem onPress={startOptInModal}>
        <ListItem.Icon name="directory-o" />
        <ListItem.Content>
          <Text>Directory profile</Text>
          <ListItem.PlatformDisclosure />
        </ListItem.Content>
      </ListItem>
      <Modal visible={modalVisible} onRequestClose={closeModalHandler}>
        {source && <DirectoryOptInView {...source} hasJoined {...{ refreshDirectoryHandler, closeModalHandler }} />}
      </Modal>
    </>
  )
}
