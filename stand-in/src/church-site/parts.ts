// What a church's pages are put together from, as HTML.
import { escapeHtml } from '../frame/html_text.ts'
import type { StoredRecord } from '../frame/record_store.ts'

/**
 * Without an address there is no element at all, so a page or card lacking a picture keeps no
 * empty space for it. The kind becomes the class by which the stylesheet sizes it.
 */
export const picture = (address: unknown, kind: 'cover' | 'art'): string =>
  address ? `<img class="${kind}" src="${escapeHtml(address)}" alt="">` : ''

interface Card {
  address: string
  /**
   * Title and text are plain text: the card escapes them, so markup in them would show as typed.
   */
  title: unknown
  text?: unknown
  art?: unknown
}

const card = ({ address, title, text, art }: Card) =>
  `<li><a href="${address}">${picture(art, 'art')}<div><span>${escapeHtml(title)}</span> <small>${escapeHtml(text ?? '')}</small></div></a></li>`

export const cards = (all: Card[]): string => `<ul class="cards">${all.map(card).join('\n')}</ul>`

export const linkList = (targets: [address: string, label: string][]): string =>
  `<ul class="rows">${targets.map(([address, label]) => `<li><a href="${address}">${escapeHtml(label)}</a></li>`).join('\n')}</ul>`

/** The name is HTML. */
export const masthead = (name: string): string => `<header><a href="/">${name}</a>
<nav><a href="/channels">Sermons</a> <a href="/groups">Groups</a> <a href="/giving">Give</a></nav></header>`

/**
 * Escapes the record's name itself, whereas the masthead wants it already escaped.
 */
export const footer = ({ attributes: { name, contact_email } }: StoredRecord): string =>
  `<footer><strong>${escapeHtml(name)}</strong><br>${escapeHtml(contact_email ?? '')}</footer>`
