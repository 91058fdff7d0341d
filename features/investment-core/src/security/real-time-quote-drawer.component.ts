import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-real-time-quote-drawer', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class RealTimeQuoteDrawerComponent {}
