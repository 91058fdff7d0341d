/*
 * Renders no content inside its element, and its class has no members.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-time-weighted-return-info', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TimeWeightedReturnInfoComponent {}
