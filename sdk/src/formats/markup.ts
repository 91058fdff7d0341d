import { Pipe, type PipeTransform } from '@angular/core';

const ELEMENTS = new Set(
  (
    'a abbr address article b blockquote br caption cite code dd del div dl dt em figcaption figure h1 h2 h3 h4 h5 h6 hr ' +
    'i img ins li mark ol p pre q s section small span strike strong sub sup table tbody td tfoot th thead time tr u ul wbr'
  ).split(' '),
);
const ATTRIBUTES = new Set('align alt colspan dir href lang rowspan src start'.split(' '));

/**
 * Text that others have written, for `[innerHTML]`: it keeps what text needs, with pictures and links. The app's own
 * classes would let it draw over the page, or pass for one of the bank's controls.
 */
@Pipe({ name: 'markup' })
export class MarkupPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    // In a document of its own nothing of the markup runs or loads.
    const { body } = new DOMParser().parseFromString(text ?? '', 'text/html');
    for (const element of body.querySelectorAll('script, style')) element.remove();
    // A picture that can be pressed would look like a button.
    for (const picture of body.querySelectorAll<HTMLImageElement>('a img')) picture.replaceWith(picture.alt);
    for (const element of body.querySelectorAll('*')) {
      const isDeadLink = element.localName === 'a' && !isSafe(element as HTMLAnchorElement);
      if (isDeadLink || !ELEMENTS.has(element.localName)) element.replaceWith(...element.childNodes);
      for (const name of element.getAttributeNames()) if (!ATTRIBUTES.has(name)) element.removeAttribute(name);
    }
    for (const link of body.querySelectorAll('a'))
      Object.assign(link, { className: 'kit-link', target: '_blank', rel: 'noopener' });
    return body.innerHTML;
  }
}

const isSafe = ({ protocol }: HTMLAnchorElement) => /^(https?|mailto|tel|sms):$/.test(protocol);
