import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'ban-insurance-error', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InsuranceErrorComponent {}
