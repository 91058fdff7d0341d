import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'qzl-loan-list-options-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class LoanListOptionsPageComponent {}
