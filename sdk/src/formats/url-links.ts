import { Pipe, type PipeTransform } from '@angular/core';

// An address may contain punctuation, but not end with it: the full stop belongs to the sentence.
const ADDRESS = String.raw`[-\p{L}\p{N}+&@#/%?=~_|!:,.;]*[-\p{L}\p{N}+&@#/%=~_|]`;
const LINKS = String.raw`\b(?:https?|ftps?)://${ADDRESS}|(/?)(www\.${ADDRESS})`;
const PARTS_OF_TEXT = new RegExp(`${LINKS}|[<>]`, 'giu');
const PARTS_OF_MARKUP = new RegExp(`${LINKS}|</?[a-z][^>]*>`, 'giu');

/**
 * Turns the web addresses in a text into links. Use the result only in `[innerHTML]`, which sanitises it, and never
 * mark it as trusted.
 */
@Pipe({ name: 'urlLinks' })
export class UrlLinksPipe implements PipeTransform {
  /** `escape` shows HTML in the text as it was typed. A text that already has links is not changed. */
  transform<T extends string | null | undefined>(text: T, escape = true): T | string {
    if (!text || text.includes('</a>')) return text;
    return text.replace(
      escape ? PARTS_OF_TEXT : PARTS_OF_MARKUP,
      (part: string, slash?: string, bareAddress?: string) => {
        if (part === '<') return '&lt;';
        if (part === '>') return '&gt;';
        if (slash || part.startsWith('<')) return part;
        // The address ends at an escaped space or quotation mark.
        const [address] = part.split(/&(?!amp;)#?\w+;/);
        return link(bareAddress ? `http://${address}` : address, address) + part.slice(address.length);
      },
    );
  }
}

const link = (address: string, text: string) =>
  `<a class="kit-link" href="${escapeAmpersands(address)}" target="_blank" rel="noopener">${escapeAmpersands(text)}</a>`;

/** Escapes "&", because "&section=2" would be shown as "§ion=2". */
const escapeAmpersands = (address: string) => address.replace(/&(?!amp;)/g, '&amp;');
