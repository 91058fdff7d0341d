import { DOCUMENT, inject, Pipe, type PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** The text of an HTML string, without its tags. */
@Pipe({ name: 'stripTags' })
export class StripTagsPipe implements PipeTransform {
  private readonly document = inject(DOCUMENT);

  transform<T>(value: T, strips = true): T | string {
    if (typeof value !== 'string' || !strips) return value;
    // In a separate document, scripts and images of the HTML are not loaded.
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

/** Sanitises a text from outside for the given context. Returns null for contexts that must not contain such a text. */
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
