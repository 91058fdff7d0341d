import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-buy-sell-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class BuySellModalComponent {}
