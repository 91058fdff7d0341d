/*
 * Shows a fixed heading inside a kit page, without inputs, state or requests.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitPage } from '@tx-q7700/kit';

@Component({
  selector: 'app-loan-guide',
  imports: [KitPage],
  template: '<kit-page><h3>LOAN GUIDE</h3></kit-page>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoanGuideComponent {}
