import { inject, Injectable, InjectionToken } from '@angular/core';
import { WINDOW_TOKEN } from '../tokens';

/** The values cross from one application to another and stay the same in every major. */
export enum LinkType {
  HttpAddress = 'HttpAddress',
  HttpNewWindow = 'HttpNewWindow',
  HttpExistingFrame = 'HttpExistingFrame',
  Phonenumber = 'Phonenumber',
  SMS = 'SMS',
}

/** Changes web addresses before they are opened. */
export interface LinkDecorator {
  decorate(link: string): string | Promise<string>;
}

export const LINK_DECORATOR_TOKEN = new InjectionToken<LinkDecorator>('LinkDecorator');

/** Changes nothing. */
@Injectable({ providedIn: 'root' })
export class NoopLinkDecorator implements LinkDecorator {
  decorate(link: string): string {
    return link;
  }
}

/** Opens what `LinkingService` has prepared. */
@Injectable({ providedIn: 'root' })
export class LinkingServiceHandler {
  private readonly window = inject(WINDOW_TOKEN);

  handleLink(link: string, _linkType: LinkType): void {
    this.window.open(link);
  }
}

/** Opens web addresses, phone numbers and text messages. */
@Injectable({ providedIn: 'root' })
export class LinkingService {
  private readonly handler = inject(LinkingServiceHandler);

  /** Opens a link; a number without "+" or "tel:" needs its type. */
  async open(url: string, linkType = this.detectLinkType(url)): Promise<void> {
    this.handler.handleLink(this.prepareLink(url, linkType), linkType);
  }

  /** What kind of link a text is. */
  detectLinkType(url: string): LinkType {
    if (/^(tel|\+)/.test(url)) return LinkType.Phonenumber;
    return url.startsWith('sms') ? LinkType.SMS : LinkType.HttpAddress;
  }

  /** The link without what its type says already. */
  prepareLink(url: string, linkType: LinkType): string {
    if (linkType === LinkType.Phonenumber) return url.replaceAll(' ', '').replace(/^tel:/, '');
    return linkType === LinkType.SMS ? url.replace(/^sms:/, '') : url;
  }
}
