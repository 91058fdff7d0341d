import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  type OnDestroy,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ChildrenOutletContexts, type RouterOutletContract } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular';
import { KitModalOutlet, pageVisibility } from '@tx-q7700/kit';
import { filter } from 'rxjs';

/** What a feature application with pages consists of: its page stack, and the place of its modals with an address. */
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

  constructor() {
    // The application may stand in two pages of the container at once: its router writes into the one in view.
    pageVisibility(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.takeOver());
  }

  private takeOver(): void {
    const outlet = this.outlet();
    this.outlets.onChildOutletCreated('primary', outlet);
    const { injector, route } = this.outlets.getContext('primary')!;
    if (!route || !outlet.isActivated || outlet.activatedRoute === route) return;
    // The router has moved on while the other place was in view.
    outlet.deactivate();
    outlet.activateWith(route, injector);
  }

  ngOnDestroy(): void {
    // Ionic's outlet doesn't sign off itself.
    if (this.outlets.getContext('primary')?.outlet === this.outlet()) this.outlets.onChildOutletDestroyed('primary');
  }
}
