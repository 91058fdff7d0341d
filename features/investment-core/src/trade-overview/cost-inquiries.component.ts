import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-cost-inquiries', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class CostInquiriesComponent {}
