/*
 * Renders the pages through the micro-frontend root and copies the `visible` input into the store,
 * where `selectVisible` reads it.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { VisibilityActions } from '../contract';

/** Hosts the application's pages, and stores whether the application is visible. */
@Component({
  selector: 'my-finances-root-content',
  imports: [MicroFrontendRootComponent],
  template: '<cvx-mf-root />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyFinancesRootComponent {
  readonly visible = input<boolean>();

  constructor() {
    const store = inject(Store);
    // Reading the input inside the effect makes every change dispatch again. An input that was
    // never set is dispatched as undefined.
    effect(() => store.dispatch(VisibilityActions.visible({ visible: this.visible() })));
  }
}
