// The one place that names the zones' data. The library's shorter ones end in 2030: from then on they tell every
// summer time an hour early. They are large: nothing that the first screen needs may import this file.
import moment from 'moment-timezone/builds/moment-timezone-with-data.js'

export default moment
export type { Moment, MomentInput } from 'moment-timezone'
