import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { VisibilityActions } from '../contract';

/** The place of the application's pages; tells the store whether the customer is there. */
@Component({
  selector: 'risk-insurance-element',
  imports: [MicroFrontendRootComponent],
  template: '<cvx-mf-root />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskInsuranceElementComponent {
  readonly visible = input<boolean>();

  constructor() {
    const store = inject(Store);
    effect(() => store.dispatch(VisibilityActions.visible({ visible: this.visible() })));
  }
}
