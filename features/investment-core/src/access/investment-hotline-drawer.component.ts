import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-investment-hotline-drawer', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InvestmentHotlineDrawerComponent {}
