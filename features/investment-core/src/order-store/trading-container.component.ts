import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-trading-container', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradingContainerComponent {}
