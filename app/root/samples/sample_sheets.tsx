/*
 * Each Sample is a button with a modal of its own, and its props say what is special about that
 * modal. Some of them fill the header, the children become the content, and the rest goes on to
 * Modal untouched. Because every Sample holds its own visibility, one can be placed in the content
 * of another to open a sheet over a sheet.
 */
import { Button, Input, platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { type ReactNode, useContext, useState } from 'react'
import { Alert } from '@/platform/windows/alert'
import { Modal, ModalContext, type ModalProps } from '@/ui-foundation/modal/modal'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

/** The sheets that forms, pickers and details open in. */
export function SampleSheets() {
  const { surface0 } = useTheme()
  return (
    <ScrollView
      style={{ backgroundColor: surface0 }}
      contentContainerStyle={{ padding: platformMargin, gap: space(2) }}
    >
      <SetSystemBarsStyles scenario="light" />
      <Sample opener="A sheet" title="Time information" done="Select" church="Grace Church">
        <SharedValue />
        <Sample opener="A sheet over it" title="Sunday, 10am" />
      </Sample>
      <Sample
        opener="Asks before it closes"
        title="Edit note"
        backLabel="Discard"
        done="Save"
        beforeClose={(close) =>
          Alert.alert('Discard changes?', 'What you have typed will be lost.', [
            { text: "Don't leave", style: 'cancel' },
            { text: 'Discard', style: 'destructive', onPress: close },
          ])
        }
      >
        <Input multiline defaultValue="Bring the guitar" />
      </Sample>
      <Sample opener="Only its button closes it" title="Saving" beforeClose={() => {}} done="Done" hideBackButton />
      <Sample opener="A text on the left" title="Filter" leftText="Reset" done="Done" />
      <Sample opener="Long title" title="Everybody who helps on the first Sunday in Advent" done="Send" />
      <Sample opener="Full screen" title="Viewer" presentationStyle="fullScreen" />
    </ScrollView>
  )
}

/**
 * The fields named here are for the button and the header; everything from ModalProps is meant for
 * Modal itself.
 */
interface SampleProps extends ModalProps {
  opener: string
  title: string
  done?: string
  backLabel?: string
  leftText?: string
  hideBackButton?: boolean
}

/**
 * The rest in modal takes whatever is not named, such as beforeClose, presentationStyle and
 * church. A prop newly named here no longer reaches Modal by itself. visible and onClose come
 * after the spread, so a caller cannot replace them.
 */
function Sample({ opener, title, done, backLabel, leftText, hideBackButton, children, ...modal }: SampleProps) {
  const [visible, setVisible] = useState(false)
  // Given to Modal as onClose and to the done button directly. This function asks nothing; the
  // question before closing is in beforeClose, which Sample hands only to Modal.
  const close = () => setVisible(false)
  return (
    <>
      <Button secondary text={opener} onPress={() => setVisible(true)} />
      <Modal {...modal} visible={visible} onClose={close}>
        <Modal.Header
          title={title}
          backLabel={backLabel}
          leftText={leftText}
          hideBackButton={hideBackButton}
          headerRight={done && <Modal.HeaderDoneButton onPress={close}>{done}</Modal.HeaderDoneButton>}
        />
        <Modal.Content style={{ padding: platformMargin, gap: space(2) }}>{children as ReactNode}</Modal.Content>
      </Modal>
    </>
  )
}

/**
 * Belongs in the content of a modal, as it reads the context there. church is no prop that Sample
 * knows: it travels with the rest to Modal and is looked up here by its name. If the context has
 * no such value, the text ends in "undefined".
 */
function SharedValue() {
  const shared = useContext(ModalContext)
  return <Text>{`Shared with the content: ${shared?.['church']}`}</Text>
}
