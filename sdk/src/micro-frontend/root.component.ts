import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, type OnDestroy, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  ChildrenOutletContexts,
  NavigationEnd,
  NavigationSkipped,
  Router,
  type RouterOutletContract,
} from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular';
import { KitModalOutlet } from '@tx-q7700/kit';
import { filter } from 'rxjs';
import { STATIC_MODULE_PROPS } from './module-props';

/** The root of a feature application with pages: holds its page stack, and its modals with an address. */
@Component({
  selector: 'cvx-mf-root',
  imports: [IonRouterOutlet, KitModalOutlet],
  template: `
    <ion-router-outlet />
    <kit-modal-outlet />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MicroFrontendRootComponent implements OnDestroy {
  readonly visible = input<boolean>();
  private readonly outlet = viewChild.required<unknown, RouterOutletContract>(IonRouterOutlet, {
    read: IonRouterOutlet as never,
  });
  private readonly outlets = inject(ChildrenOutletContexts);
  private readonly host = inject(STATIC_MODULE_PROPS).routingApi;
  /** The container's address of this element. */
  private readonly place = this.host?.getHostUrl('/');
  private readonly changes = inject(Location).subscribe(() => this.followHost());

  constructor() {
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.showRoute());
  }

  ngOnDestroy(): void {
    this.changes.unsubscribe();
    // Ionic's outlet doesn't unregister itself.
    if (this.outlets.getContext('primary')?.outlet === this.outlet()) this.outlets.onChildOutletDestroyed('primary');
  }

  /**
   * The application may be on several pages of the container at the same time. Before its router navigates, this gives
   * it the page stack of the page that the container will show. The other page stacks keep their pages.
   */
  private followHost(): void {
    const context = this.outlets.getOrCreateContext('primary');
    const isHere = this.host?.getHostUrl('/') === this.place;
    if (isHere === (context.outlet === this.outlet())) return;
    context.outlet?.deactivate();
    context.children.onOutletDeactivated();
    context.outlet = isHere ? this.outlet() : null;
  }

  /** Makes the outlet show the page. The router doesn't, if the route is the same as before in the other page stack. */
  private showRoute(): void {
    const { outlet, route, injector } = this.outlets.getOrCreateContext('primary');
    if (outlet === this.outlet() && !outlet.isActivated && route) outlet.activateWith(route, injector);
  }
}
