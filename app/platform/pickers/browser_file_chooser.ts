interface ChooserOptions {
  accept?: string
  multiple?: boolean
  /** A phone's browser opens the camera, any other its usual chooser. */
  fromCamera?: boolean
}

/** Opens the browser's file chooser, which it allows only just after a press. No files: the person has left it. */
export function chooseFiles({ accept = '', multiple = false, fromCamera }: ChooserOptions = {}): Promise<File[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', hidden: true, accept, multiple })
  if (fromCamera) input.setAttribute('capture', 'environment')
  return new Promise((resolve) => {
    const finish = () => {
      resolve(Array.from(input.files ?? []))
      input.remove()
    }
    input.addEventListener('change', finish)
    input.addEventListener('cancel', finish)
    // Safari tells nothing of an input outside the page.
    document.body.append(input)
    input.click()
  })
}
