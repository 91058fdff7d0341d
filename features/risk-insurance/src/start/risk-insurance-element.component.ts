import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { VisibilityActions } from '../contract';

/** The root element of the application. Tells the store whether the container shows it. */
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
