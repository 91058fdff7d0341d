import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-security-details-investor-info',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityDetailsInvestorInfoComponent {}
