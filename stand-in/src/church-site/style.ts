/** The look of every church's site. Inside the app it takes the app's theme and the church's colours. */
export const style = `
:root { color-scheme: light; --text: #1f1f1f; --faint: #5f5f66; --surface: #fff; --card: #f5f4f7; --line: #e0e0e0;
  background: var(--surface); scrollbar-width: none }
:root[data-theme^="dark"] { color-scheme: dark; --text: #fafafa; --faint: #b0b0b6; --surface: #121212; --card: #222226;
  --line: #3d3d3d }
body { --brand: var(--color-brand-light, #1d7a72); font: 17px/1.5 system-ui, sans-serif; margin: 0; color: var(--text) }
main, header, footer { box-sizing: border-box; max-width: 680px; margin: 0 auto; padding: 0 20px }
header { display: flex; flex-wrap: wrap; justify-content: space-between; gap: 4px 16px; padding-block: 16px }
header a { color: inherit; text-decoration: none; font-weight: 700 }
header nav { display: flex; gap: 16px }
header nav a { font-weight: 400 }
[data-kwa-platform] header { display: none }
footer { margin-top: 32px; padding-block: 20px 40px; font-size: 14px; color: var(--faint); background: var(--card) }
h1, h2 { font-family: Georgia, serif; line-height: 1.2 }
h1 { font-size: 30px; margin: 24px 0 8px }
h2 { font-size: 21px; margin: 28px 0 12px }
a { color: var(--brand) }
.lead { margin-top: 0; color: var(--faint) }
.aside { font-size: 14px; color: var(--faint) }
.cover { display: block; width: calc(100% + 40px); margin: 0 -20px; aspect-ratio: 2.2; object-fit: cover }
.cards, .rows { list-style: none; margin: 16px 0; padding: 0 }
.cards a { display: flex; align-items: center; gap: 14px; margin: 10px 0; padding: 10px; border-radius: 12px;
  color: inherit; background: var(--card); text-decoration: none }
.cards .art { flex: none; width: 88px; height: 66px; border-radius: 8px; object-fit: cover }
.cards span { font-weight: 600 }
.cards small { display: block; font-size: 14px; line-height: 1.3; color: var(--faint) }
.rows li { border-bottom: 1px solid var(--line) }
.rows a { display: inline-block; padding: 10px 0; text-decoration: none }
button { font: inherit; font-weight: 600; padding: 10px 20px; margin: 4px 0; border: 0; border-radius: 22px; color: #fff;
  background: linear-gradient(90deg, var(--color-brand-gradient-start, #1d7a72), var(--color-brand-gradient-end, #2e7d32)) }
button.quiet { color: var(--text); background: var(--card) }
input, textarea { display: block; box-sizing: border-box; width: 100%; font: inherit; margin: 4px 0 16px; padding: 10px;
  color: inherit; background: transparent; border: 1px solid var(--line); border-radius: 8px }`
