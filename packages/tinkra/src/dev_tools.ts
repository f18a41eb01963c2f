import type { ReactNode } from 'react'
import { LogSection } from './logs/log_section'
import { NavigationSection } from './navigation_section'
import { RequestSection } from './requests/request_section'
import { StorageSection } from './storage_section'
import { Button, Checkbox, Heading, Icon, Switch, Text, TextInput } from './ui'
import { DevToolsSection } from './ui/section'

/** Draws nothing, whatever it is given: the tools ship with the app, but nobody is to come across them. */
export const DevTools = Object.assign((_props: { children?: ReactNode }) => null, {
  Section: DevToolsSection,
  Button,
  Checkbox,
  Heading,
  Icon,
  Switch,
  Text,
  TextInput,
  LogSection,
  NavigationSection,
  RequestSection,
  StorageSection,
})
