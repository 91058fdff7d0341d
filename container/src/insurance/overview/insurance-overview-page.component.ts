import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'ban-insurance-overview-page', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InsuranceOverviewPageComponent {}
