import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'ban-insurance-details-page', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InsuranceDetailsPage {}
