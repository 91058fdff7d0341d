import { inject, Injectable } from '@angular/core';
import { ChildrenOutletContexts, type NavigationExtras, Router, UrlSegmentGroup, UrlTree } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular';
import { SPARE } from './browser-back';

/** The part of the address that a modal route has: "(modal:path)" beside the page's own. */
@Injectable({ providedIn: 'root' })
export class ModalAddress {
  private readonly router = inject(Router);
  private readonly outlets = inject(ChildrenOutletContexts);
  /** Query parameters that came with the modal and go with it. */
  private ownParameters: string[] = [];

  /** The modal's part as it stands in the address; undefined without a modal. */
  current(): string | undefined {
    return this.router.parseUrl(this.router.url).root.children['modal']?.toString();
  }

  open(path: string, extras: NavigationExtras = {}): Promise<boolean> {
    const address = path.replace(/\(modal:/i, '(modal:');
    const besidePage = /^\/?\(modal:(.*)\)$/.exec(address)?.[1];
    if (besidePage === undefined && address.includes('(modal:')) return this.router.navigateByUrl(address, extras);

    const { root, queryParams } = this.router.parseUrl(`/${besidePage ?? address}`.replace(/^\/\//, '/'));
    const added = { ...queryParams, ...extras.queryParams };
    // The customer may go back to an earlier content, which has its parameters still.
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

  /** Takes the place of the modal's entry in the history, so that "back" doesn't open it again. */
  leave(): Promise<boolean> {
    const page = this.withoutModal(this.router.url);
    this.ownParameters = [];
    return this.router.navigateByUrl(page, { replaceUrl: true, state: SPARE });
  }

  /** Ionic goes back to the address under which a page was opened; with that, a closed modal would come back too. */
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
