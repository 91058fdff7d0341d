/*
 * Renders an empty template and takes no inputs, so nothing updates it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-return-calculation-info', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ReturnCalculationInfoComponent {}
