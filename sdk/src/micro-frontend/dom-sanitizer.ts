import { DOCUMENT, inject, Injectable, SecurityContext } from '@angular/core';
import { ɵDomSanitizerImpl as DomSanitizerImpl } from '@angular/platform-browser';

/** Also allows scripts and frames from the app itself: relative addresses, and those of its own scheme. */
@Injectable({ providedIn: 'root' })
export class MicroFrontendDomSanitizer extends DomSanitizerImpl {
  private readonly document = inject(DOCUMENT);

  constructor() {
    super(inject(DOCUMENT));
  }

  override sanitize(context: SecurityContext, value: unknown): string | null {
    if (context === SecurityContext.RESOURCE_URL && typeof value === 'string' && this.isOwn(value)) return value;
    return super.sanitize(context, value as string | null);
  }

  private isOwn(address: string): boolean {
    if (/^tmq:/i.test(address)) return true;
    const isRelative = /^[^:&/?#]*([/?#]|$)/.test(address);
    // "//other.example" looks relative, but leads to another site.
    return isRelative && new URL(address, this.document.baseURI).origin === new URL(this.document.baseURI).origin;
  }
}
