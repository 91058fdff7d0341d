import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-trading-account-picker', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradingAccountPickerComponent {}
