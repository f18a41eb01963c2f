/**
 * Holds a small drawing as a data address; encoding keeps the # of its colours from starting a
 * fragment.
 */
const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 90"><rect width="160" height="90" fill="#8fc1e3"/>
<circle cx="122" cy="24" r="11" fill="#f7d774"/><path d="M0 90V62l34-24 30 20 34-30 62 38v24z" fill="#4a8f6b"/></svg>`

/** A landscape that needs no network. */
export const samplePicture = `data:image/svg+xml,${encodeURIComponent(drawing)}`
