// Draws the phone's own alerts and sheets in a browser. It works without React, so that a failure can be shown from
// anywhere, and a modal <dialog> lies above everything that React draws.

import { operatingSystem } from '../device/operating_system'
import { pageChanged } from '../gestures/second_taps'
import { dialogStyles } from './browser_dialog_styles'

interface DialogButton {
  text: string
  look?: 'strong' | 'destructive' | undefined
  /** Set apart at the end of a sheet. */
  apart?: boolean
  disabled?: boolean
  focused?: boolean
}

interface DialogContent {
  kind: 'alert' | 'sheet'
  title?: string | undefined
  message?: string | undefined
  buttons: DialogButton[]
  /** The answer when the person presses Escape or the back button. Without it the dialog stays. */
  dismissedAs?: number | undefined
}

/** The answer of a dialog that was closed without any of its buttons. */
export const noButton = -1

let lastDialog: Promise<number> = Promise.resolve(noButton)

/** Resolves with the index of the pressed button. Dialogs that come together are shown one after the other. */
export function openDialog(content: DialogContent): Promise<number> {
  lastDialog = lastDialog.then(() => showDialog(content))
  return lastDialog
}

function showDialog(content: DialogContent): Promise<number> {
  return new Promise((resolve) => {
    const dialog = document.createElement('dialog')
    const answer = (choice: number) => {
      dialog.close()
      dialog.remove()
      pageChanged()
      resolve(choice)
    }
    const dismiss = () => {
      if (content.dismissedAs !== undefined) answer(content.dismissedAs)
    }
    drawDialog(dialog, content, answer)
    document.body.append(dialog)
    dialog.showModal()
    // The second tap on what has brought it answers nothing.
    pageChanged()

    // The back button of a phone's browser, and of the test object.
    dialog.addEventListener('cancel', (event) => {
      event.preventDefault()
      dismiss()
    })
    // Escape closes when the key comes up, and goes no further: a sheet below listens for the same event.
    dialog.addEventListener('keydown', (event) => {
      if (event.key === 'Escape') event.preventDefault()
    })
    dialog.addEventListener('keyup', (event) => {
      event.stopPropagation()
      if (event.key === 'Escape') dismiss()
    })
    // The finger whose long press has opened it may still lie there: letting go chooses nothing.
    let isPressed = false
    dialog.addEventListener('pointerdown', () => {
      isPressed = true
    })
    const keepOut = (event: MouseEvent) => isPressed || event.detail === 0 || event.stopPropagation()
    dialog.addEventListener('click', keepOut, { capture: true })
    dialog.addEventListener('click', (event) => {
      if (event.target === dialog && content.dismissedAs === noButton) dismiss()
    })
    // A browser may close it unasked after repeated attempts.
    dialog.addEventListener('close', () => dialog.isConnected && dialog.showModal())
  })
}

function drawDialog(dialog: HTMLDialogElement, content: DialogContent, answer: (choice: number) => void) {
  dialog.className = `system-dialog ${content.kind} ${operatingSystem}`
  if (content.kind === 'alert') dialog.setAttribute('role', 'alertdialog')
  const styles = document.createElement('style')
  styles.textContent = dialogStyles

  const panel = box('panel')
  const texts = box('texts')
  if (content.title) texts.append(labelled(dialog, 'aria-labelledby', 'h2', content.title))
  if (content.message) {
    texts.append(labelled(dialog, content.title ? 'aria-describedby' : 'aria-labelledby', 'p', content.message))
  }
  if (texts.hasChildNodes()) panel.append(texts)
  const buttons = box(content.buttons.length === 2 ? 'buttons pair' : 'buttons')
  const buttonsApart = box('panel buttons')
  content.buttons.forEach((button, index) => {
    const element = drawButton(button)
    element.addEventListener('click', () => answer(index))
    ;(button.apart ? buttonsApart : buttons).append(element)
  })
  panel.append(buttons)
  dialog.append(styles, panel)
  if (buttonsApart.hasChildNodes()) dialog.append(buttonsApart)
}

function box(className: string) {
  const element = document.createElement('div')
  element.className = className
  return element
}

function labelled(dialog: HTMLElement, relation: string, tag: 'h2' | 'p', text: string) {
  const element = document.createElement(tag)
  element.id = `system-dialog-${tag}`
  element.textContent = text
  dialog.setAttribute(relation, element.id)
  return element
}

function drawButton({ text, look = undefined, disabled = false, focused = false }: DialogButton) {
  const element = document.createElement('button')
  element.type = 'button'
  element.textContent = text
  element.className = look ?? ''
  element.disabled = disabled
  element.autofocus = focused
  return element
}
