export { addressText } from './address_text'
export { MyDirectorySettings } from './opt-in/my_directory_settings'
