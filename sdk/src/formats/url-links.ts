import { Pipe, type PipeTransform } from '@angular/core';

// An address goes on over punctuation but does not end in it: the full stop belongs to the sentence.
const ADDRESS = String.raw`[-\p{L}\p{N}+&@#/%?=~_|!:,.;]*[-\p{L}\p{N}+&@#/%=~_|]`;
const LINKS = String.raw`\b(?:https?|ftps?)://${ADDRESS}|(/?)(www\.${ADDRESS})`;
const PARTS_OF_TEXT = new RegExp(`${LINKS}|[<>]`, 'giu');
const PARTS_OF_MARKUP = new RegExp(`${LINKS}|</?[a-z][^>]*>`, 'giu');

/**
 * Turns the web addresses in a text into links. The result is markup for `[innerHTML]`, which sanitises it; it must never
 * be marked as trusted.
 */
@Pipe({ name: 'urlLinks' })
export class UrlLinksPipe implements PipeTransform {
  /** `escape` shows what looks like markup as it was written; a text that brings its own links stays as it is. */
  transform<T extends string | null | undefined>(text: T, escape = true): T | string {
    if (!text || text.includes('</a>')) return text;
    return text.replace(
      escape ? PARTS_OF_TEXT : PARTS_OF_MARKUP,
      (part: string, slash?: string, bareAddress?: string) => {
        if (part === '<') return '&lt;';
        if (part === '>') return '&gt;';
        if (slash || part.startsWith('<')) return part;
        // A space or a quotation mark, written as markup does, ends the address.
        const [address] = part.split(/&(?!amp;)#?\w+;/);
        return link(bareAddress ? `http://${address}` : address, address) + part.slice(address.length);
      },
    );
  }
}

const link = (address: string, text: string) =>
  `<a class="kit-link" href="${escapeAmpersands(address)}" target="_blank" rel="noopener">${escapeAmpersands(text)}</a>`;

/** Writes "&" as markup does, else "&section=2" shows as "§ion=2". */
const escapeAmpersands = (address: string) => address.replace(/&(?!amp;)/g, '&amp;');
