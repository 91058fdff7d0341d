import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-trading-access-class-details',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessClassDetailsComponent {}
