import { inject, Injectable } from '@angular/core';
import { ChildrenOutletContexts, type NavigationExtras, Router, UrlSegmentGroup, UrlTree } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular';
import { SPARE } from './browser-back';

/** The part of the address that opens a modal: "(modal:path)" after the page's own path. */
@Injectable({ providedIn: 'root' })
export class ModalAddress {
  private readonly router = inject(Router);
  private readonly outlets = inject(ChildrenOutletContexts);
  /** Query parameters that were added for the modal and are removed with it. */
  private ownParameters: string[] = [];

  /** The modal's path in the current address; undefined if there is none. */
  current(): string | undefined {
    return this.router.parseUrl(this.router.url).root.children['modal']?.toString();
  }

  open(path: string, extras: NavigationExtras = {}): Promise<boolean> {
    const address = path.replace(/\(modal:/i, '(modal:');
    const besidePage = /^\/?\(modal:(.*)\)$/.exec(address)?.[1];
    if (besidePage === undefined && address.includes('(modal:')) return this.router.navigateByUrl(address, extras);

    const { root, queryParams } = this.router.parseUrl(`/${besidePage ?? address}`.replace(/^\/\//, '/'));
    const added = { ...queryParams, ...extras.queryParams };
    // Reset only if no modal is open: if the customer goes back to the modal's previous content, its parameters must
    // still be known.
    if (this.current() === undefined) this.ownParameters = [];
    const page = this.withoutModal(this.router.url);
    this.ownParameters.push(...Object.keys(added).filter((name) => !(name in page.queryParams)));
    const children = { ...page.root.children, modal: root.children['primary'] };
    const target = new UrlTree(
      new UrlSegmentGroup([], children),
      { ...page.queryParams, ...added },
      extras.fragment ?? page.fragment,
    );
    return this.router.navigateByUrl(target, extras);
  }

  /** Replaces the modal's history entry, so that "back" doesn't open the modal again. */
  leave(): Promise<boolean> {
    const page = this.withoutModal(this.router.url);
    this.ownParameters = [];
    return this.router.navigateByUrl(page, { replaceUrl: true, state: SPARE });
  }

  /**
   * Ionic stores the address under which a page was opened, and goes back to it. Removes the modal from it, otherwise
   * going back would open the closed modal again.
   */
  forgetInPages(): void {
    let context = this.outlets.getContext('primary');
    for (; context; context = context.children.getContext('primary')) {
      const outlet = context.outlet as unknown as IonRouterOutlet | null;
      const page = outlet?.getLastRouteView?.(outlet.getActiveStackId());
      if (page) page.url = this.router.serializeUrl(this.withoutModal(page.url));
    }
  }

  private withoutModal(address: string): UrlTree {
    const { root, queryParams, fragment } = this.router.parseUrl(address);
    const children = Object.entries(root.children).filter(([outlet]) => outlet !== 'modal');
    const kept = Object.entries(queryParams).filter(([name]) => !this.ownParameters.includes(name));
    return new UrlTree(new UrlSegmentGroup([], Object.fromEntries(children)), Object.fromEntries(kept), fragment);
  }
}
