import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The place of the application's pages. */
@Component({
  selector: 'tmq-oip-root',
  imports: [MicroFrontendRootComponent],
  template: '<cvx-mf-root />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentProfilingRootComponent {}
