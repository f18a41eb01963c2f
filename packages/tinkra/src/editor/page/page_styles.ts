/**
 * Lays the page out as a column as high as the view: the toolbar sticks to the top, and `#editor`
 * takes the remaining height and scrolls by itself. The `!important` on `[hidden]` is needed
 * because `#link-row` sets `display: flex`, which would otherwise override the attribute and keep
 * the link row on show. `aria-pressed` and `disabled`, which the toolbar's script sets, also drive
 * how its buttons look.
 */
export const pageStyles = `
* { font-family: sans-serif; box-sizing: border-box; }
[hidden] { display: none !important; }
html, body { height: 100%; margin: 0; background: white; color: #1f1f1f; }
body { display: flex; flex-direction: column; }

#toolbar { position: sticky; top: 0; width: 100%; padding: 4px; background: white; }
.tools { display: flex; flex-wrap: wrap; justify-content: space-between; }
.group { display: flex; }
button { min-width: 30px; height: 44px; padding: 0 4px; border: 0; border-radius: 4px; background: none; color: inherit; font-size: 16px; }
button[aria-pressed="true"] { background: #dbe6fe; }
button:disabled { opacity: 0.3; }
svg { width: 20px; height: 20px; vertical-align: middle; fill: none; stroke: currentColor; stroke-width: 1.6; stroke-linecap: round; stroke-linejoin: round; }

#link-row { display: flex; flex-wrap: wrap; align-items: center; gap: 0 8px; padding: 0 8px; }
#link-row input { flex: 1; min-width: 0; padding: 8px; border: 1px solid #cfcfcf; border-radius: 4px; font-size: 16px; }
#link-problem { width: 100%; color: #c52020; font-size: 14px; }

#editor { flex: 1; padding: 8px 12px; border: 0; outline: 0; overflow-y: auto; overflow-wrap: anywhere; line-height: 1.5; }
h1 { margin: 0; font-size: 1.4em; }
blockquote { margin: 0; padding-left: 12px; border-left: 3px solid #cfcfcf; }
ul, ol { margin: 0; padding-left: 28px; }
`
