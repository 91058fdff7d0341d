import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-historic-order-costs', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class HistoricOrderCostsComponent {}
