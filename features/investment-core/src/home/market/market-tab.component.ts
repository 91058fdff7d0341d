import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-market', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MarketTabComponent {}
