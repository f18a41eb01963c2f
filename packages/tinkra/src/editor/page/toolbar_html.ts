/** Each tool's name in the script, its label, and its picture as strokes on a square of 20. */
const groups: [tool: string, label: string, strokes: string][][] = [
  [
    ['bold', 'Bold', 'M6 4h5a3 3 0 0 1 0 6H6h6a3 3 0 0 1 0 6H6z'],
    ['italic', 'Italic', 'M8 4h7M5 16h7M12 4 8 16'],
    ['strikeThrough', 'Strikethrough', 'M3 10h14M14 6c-1-3-8-3-8 1 0 4 8 2 8 6s-7 4-8 1'],
    ['link', 'Link', 'M8 6H6a4 4 0 0 0 0 8h2M12 6h2a4 4 0 0 1 0 8h-2M7 10h6'],
  ],
  [
    ['heading', 'Heading', 'M5 4v12M15 4v12M5 10h10'],
    ['quote', 'Quote', 'M8 10H4V6h4v4q0 4-3 5M16 10h-4V6h4v4q0 4-3 5'],
    ['insertUnorderedList', 'Bulleted list', 'M3 5h1M3 10h1M3 15h1M8 5h9M8 10h9M8 15h9'],
    ['insertOrderedList', 'Numbered list', 'M3 4l1.5-1v5M3 12c3-2 3 1 0 4h3M9 5h8M9 10h8M9 15h8'],
    ['outdent', 'Decrease level', 'M3 4h14M10 10h7M3 16h14M6 7l-3 3 3 3'],
    ['indent', 'Increase level', 'M3 4h14M10 10h7M3 16h14M3 7l3 3-3 3'],
  ],
  [
    ['undo', 'Undo', 'M7 4 3 8l4 4M3 8h10a4 4 0 0 1 0 8h-3'],
    ['redo', 'Redo', 'M13 4l4 4-4 4M17 8H7a4 4 0 0 0 0 8h3'],
  ],
]

const groupHtml = (tools: (typeof groups)[number]) =>
  tools
    .map(
      ([tool, label, strokes]) =>
        `<button data-tool="${tool}" aria-label="${label}"><svg viewBox="0 0 20 20"><path d="${strokes}"/></svg></button>`,
    )
    .join('')

// The address is asked for in a field: a frame without the right to open dialogs can't prompt.
export const toolbarHtml = `<div id="toolbar" role="toolbar">
  <div class="tools">${groups.map((tools) => `<div class="group">${groupHtml(tools)}</div>`).join('')}</div>
  <div id="link-row" hidden>
    <input type="url" aria-label="Address" placeholder="https://" autocapitalize="none">
    <button data-tool="setLink">Set link</button>
    <button data-tool="unlink">Unlink</button>
    <div id="link-problem" role="alert" hidden>An address begins with http, https, mailto or tel.</div>
  </div>
</div>`
