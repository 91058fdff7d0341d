import { inject, Injectable, InjectionToken } from '@angular/core';
import { SDK_DIFFERENCES } from '../majors/differences';
import { WINDOW_TOKEN } from '../tokens';

/** These values are passed between applications, so they must be the same in every major. */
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

/** Leaves web addresses as they are. */
@Injectable({ providedIn: 'root' })
export class NoopLinkDecorator implements LinkDecorator {
  decorate(link: string): string {
    return link;
  }
}

const SAFE_SCHEMES = ['https:', 'http:', 'mailto:', 'tel:', 'sms:'];

/** Opens the links that `LinkingService` has prepared. */
@Injectable({ providedIn: 'root' })
export class LinkingServiceHandler {
  private readonly window = inject(WINDOW_TOKEN);

  handleLink(link: string, linkType: LinkType): void {
    switch (linkType) {
      case LinkType.HttpAddress:
      case LinkType.HttpNewWindow:
        this.window.open(this.checked(link), '_blank', 'noopener');
        break;
      case LinkType.HttpExistingFrame:
        this.window.location.href = this.checked(link);
        break;
      case LinkType.Phonenumber:
        this.window.location.href = `tel:${link}`;
        break;
      case LinkType.SMS:
        this.window.location.href = `sms:${link}`;
        break;
    }
  }

  /** Refuses scripts: they would run as a part of the app. */
  private checked(link: string): string {
    const page = this.window.location;
    const { protocol } = new URL(link, page.href);
    if (protocol !== page.protocol && !SAFE_SCHEMES.includes(protocol)) throw new Error(`No link to open: ${protocol}`);
    return link;
  }
}

/** Opens web addresses, phone numbers and text messages. */
@Injectable({ providedIn: 'root' })
export class LinkingService {
  private readonly decorator = inject(LINK_DECORATOR_TOKEN, { optional: !inject(SDK_DIFFERENCES).needsLinkDecorator });
  private readonly handler = inject(LinkingServiceHandler);

  /** SDK 35 has these two as static methods. */
  static detectLinkType(url: string): LinkType {
    if (/^(tel|\+)/.test(url)) return LinkType.Phonenumber;
    return url.startsWith('sms') ? LinkType.SMS : LinkType.HttpAddress;
  }

  static prepareLink(url: string, linkType: LinkType): string {
    if (linkType === LinkType.Phonenumber) return url.replaceAll(' ', '').replace(/^tel:/, '');
    return linkType === LinkType.SMS ? url.replace(/^sms:/, '') : url;
  }

  /**
   * Opens a link. A number without "+" or "tel:" needs `linkType`. If the decorator of links is slow, the link opens
   * without it.
   */
  async open(url: string, linkType = this.detectLinkType(url)): Promise<void> {
    const link = this.prepareLink(url, linkType);
    const isWebAddress = linkType !== LinkType.Phonenumber && linkType !== LinkType.SMS;
    const decorated = (isWebAddress && this.decorator?.decorate(link)) || link;
    if (typeof decorated === 'string') this.handler.handleLink(decorated, linkType);
    else void decorated.then((result) => this.handler.handleLink(result, linkType));
  }

  /** Guesses the type of a link from its text. */
  detectLinkType(url: string): LinkType {
    return LinkingService.detectLinkType(url);
  }

  /** Removes the prefix that the type already implies. */
  prepareLink(url: string, linkType: LinkType): string {
    return LinkingService.prepareLink(url, linkType);
  }
}
