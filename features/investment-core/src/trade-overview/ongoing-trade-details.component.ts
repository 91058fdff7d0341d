import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-ongoing-trade-details', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class OngoingTradeDetailsComponent {}
