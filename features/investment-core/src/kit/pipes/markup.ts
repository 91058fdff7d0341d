import { DOCUMENT, inject, Pipe, type PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** The text of markup, without its tags. */
@Pipe({ name: 'stripTags' })
export class StripTagsPipe implements PipeTransform {
  private readonly document = inject(DOCUMENT);

  transform<T>(value: T, strips = true): T | string {
    if (typeof value !== 'string' || !strips) return value;
    // In a document of its own nothing of the markup runs or loads.
    const { body } = this.document.implementation.createHTMLDocument('');
    body.innerHTML = value;
    return body.textContent;
  }
}

const contexts: Readonly<Record<string, SecurityContext>> = {
  html: SecurityContext.HTML,
  style: SecurityContext.STYLE,
  url: SecurityContext.URL,
  ressourceUrl: SecurityContext.RESOURCE_URL,
};

/** Text from outside, cleaned for the place where the view puts it; nothing for places where no such text belongs. */
@Pipe({ name: 'sanitizeContent' })
export class SanitizeContentPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(value: string, kind: string): string | null {
    const context = contexts[kind];
    if (context === undefined) return null;
    try {
      return this.sanitizer.sanitize(context, value);
    } catch (cause) {
      throw new Error(`Unable to sanitize: ${value} as: ${kind}`, { cause });
    }
  }
}
