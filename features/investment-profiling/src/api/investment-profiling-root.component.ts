import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The root element of the application. */
@Component({
  selector: 'tmq-oip-root',
  imports: [MicroFrontendRootComponent],
  template: '<cvx-mf-root />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentProfilingRootComponent {}
