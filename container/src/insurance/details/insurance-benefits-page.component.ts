import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'ban-insurance-benefits-page', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InsuranceBenefitsPageComponent {}
