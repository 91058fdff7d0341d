/*
 * Renders an empty element, with no inputs, outputs or state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-info-text-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InfoTextModalComponent {}
