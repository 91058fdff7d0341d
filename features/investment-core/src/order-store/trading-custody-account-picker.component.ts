import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-trading-custody-account-picker',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingCustodyAccountPickerComponent {}
