/**
 * Finds a picture's width and height in the bytes of its file without decoding the picture. The
 * opening bytes tell the format: PNG and GIF keep the size at fixed places, while a JPEG is walked
 * from segment to segment until a frame header turns up. Other formats, and files too short, give
 * undefined.
 */
type Size = { width: number; height: number }

function jpegSize(bytes: Buffer): Size | undefined {
  // Begins behind the two bytes that open the file. A segment's length counts its own two bytes
  // but not the marker's, hence the 2 that is added for each step.
  for (let at = 2; at + 9 <= bytes.length; at += 2 + bytes.readUInt16BE(at + 2)) {
    const startsFrame = [0xffc0, 0xffc1, 0xffc2].includes(bytes.readUInt16BE(at))
    if (startsFrame) return { width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) }
  }
  return undefined
}

/** Of a PNG, GIF or JPEG file, from its header. */
export function pictureSize(bytes: Buffer): Size | undefined {
  // The PNG height ends at byte 24 (20 + 4), so no fixed read below can pass the end.
  if (bytes.length < 24) return undefined
  const start = bytes.toString('latin1', 0, 4)
  if (start === '\x89PNG') return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) }
  if (start === 'GIF8') return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) }
  return start.startsWith('\xff\xd8') ? jpegSize(bytes) : undefined
}
