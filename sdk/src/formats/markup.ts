import { Pipe, type PipeTransform } from '@angular/core';

const ELEMENTS = new Set(
  (
    'a abbr address article b blockquote br caption cite code dd del div dl dt em figcaption figure h1 h2 h3 h4 h5 h6 hr ' +
    'i img ins li mark ol p pre q s section small span strike strong sub sup table tbody td tfoot th thead time tr u ul wbr'
  ).split(' '),
);
const ATTRIBUTES = new Set('align alt colspan dir href lang rowspan src start'.split(' '));

/**
 * Cleans HTML from outside for `[innerHTML]`. Text, pictures and links stay. Classes are removed: with the app's own
 * classes the text could cover the page or look like a button of the bank.
 */
@Pipe({ name: 'markup' })
export class MarkupPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    // In a separate document no script runs and no picture loads.
    const { body } = new DOMParser().parseFromString(text ?? '', 'text/html');
    for (const element of body.querySelectorAll('script, style')) element.remove();
    // A picture inside a link would look like a button.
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
