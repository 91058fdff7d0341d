import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'qzl-boligkoebsberegner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ``,
})
export class HomePurchaseCalculatorComponent {}
