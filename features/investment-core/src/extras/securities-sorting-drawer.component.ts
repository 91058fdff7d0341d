/*
 * Renders no content; the class has no inputs, outputs or state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-securities-sorting-drawer', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class SecuritiesSortingDrawerComponent {}
