// A sermon's sound: chords that come and go, of any length. Each part is worked out when it is asked for, so that even
// an hour takes no room.

const rate = 8000
const bytesPerSample = 2
const headerLength = 44

/** Frequencies of the chords, four seconds each. */
const chords = [
  [196, 246.9, 293.7],
  [164.8, 196, 246.9],
  [130.8, 196, 261.6],
  [146.8, 220, 293.7],
]
const chordSeconds = 4

function sampleAt(index: number): number {
  const time = index / rate
  const chord = chords[Math.floor(time / chordSeconds) % chords.length] ?? []
  const swell = Math.sin((Math.PI * (time % chordSeconds)) / chordSeconds)
  const tone = chord.reduce((sum, frequency) => sum + Math.sin(2 * Math.PI * frequency * time), 0)
  return Math.round(tone * swell * 3000)
}

function header(dataLength: number): Buffer {
  const bytes = Buffer.alloc(headerLength)
  bytes.write('RIFF')
  bytes.writeUInt32LE(headerLength - 8 + dataLength, 4)
  bytes.write('WAVEfmt ', 8)
  bytes.writeUInt32LE(16, 16)
  bytes.writeUInt16LE(1, 20)
  bytes.writeUInt16LE(1, 22)
  bytes.writeUInt32LE(rate, 24)
  bytes.writeUInt32LE(rate * bytesPerSample, 28)
  bytes.writeUInt16LE(bytesPerSample, 32)
  bytes.writeUInt16LE(8 * bytesPerSample, 34)
  bytes.write('data', 36)
  bytes.writeUInt32LE(dataLength, 40)
  return bytes
}

/** How many bytes a WAV file of that many seconds has. */
export const tuneLength = (seconds: number): number => headerLength + seconds * rate * bytesPerSample

/** The bytes of that file from `start` up to `end`, which is not among them. */
export function tunePart(seconds: number, start: number, end: number): Buffer {
  const firstSample = Math.max(0, Math.floor((start - headerLength) / bytesPerSample))
  const lastSample = Math.max(0, Math.ceil((end - headerLength) / bytesPerSample))
  const samples = Buffer.alloc((lastSample - firstSample) * bytesPerSample)
  for (let index = firstSample; index < lastSample; index += 1) {
    samples.writeInt16LE(sampleAt(index), (index - firstSample) * bytesPerSample)
  }
  if (start >= headerLength) {
    const skipped = start - headerLength - firstSample * bytesPerSample
    return samples.subarray(skipped, skipped + end - start)
  }
  return Buffer.concat([header(tuneLength(seconds) - headerLength), samples]).subarray(start, end)
}
