import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'qzl-loan-details-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class LoanDetailsPageComponent {}
