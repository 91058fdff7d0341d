import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'qzl-additional-loan-list-options',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class AdditionalLoanListOptionsPageComponent {}
