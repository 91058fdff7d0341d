import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-costs-details-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class CostsDetailsModalComponent {}
