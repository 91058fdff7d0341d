import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-trading-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradingModalComponent {}
