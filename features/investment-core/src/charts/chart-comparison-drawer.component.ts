import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-chart-comparison-drawer', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ChartComparisonDrawerComponent {}
