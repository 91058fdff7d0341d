import { inject, Pipe, type PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** Text with simple markup, for `innerHTML`: no scripts, and links only to where a customer may want to go, in a page of their own. */
@Pipe({ name: 'cvxMarkup' })
export class MarkupPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(text: string | undefined): string {
    const markup = this.sanitizer.sanitize(SecurityContext.HTML, text ?? '') ?? '';
    const { body } = new DOMParser().parseFromString(markup, 'text/html');
    for (const link of body.querySelectorAll('a')) {
      if (!/^(https?|mailto|tel|sms):$/.test(link.protocol)) link.removeAttribute('href');
      link.target = '_blank';
      link.rel = 'noopener';
    }
    return body.innerHTML;
  }
}
