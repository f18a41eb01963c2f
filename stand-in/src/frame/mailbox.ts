export interface SentMessage {
  /** A phone number or an e-mail address. */
  to: string
  text: string
}

/** What people would get on their phone or by mail. */
export class Mailbox {
  messages: SentMessage[] = []
  #print: (line: string) => void

  constructor(print: (line: string) => void) {
    this.#print = print
  }

  send(to: string, text: string): void {
    this.messages.push({ to, text })
    this.#print(`✉ ${to}: ${text}`)
  }

  reset(): void {
    this.messages = []
  }
}
