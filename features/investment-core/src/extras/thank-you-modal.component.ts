/*
 * Renders an empty template; the class holds no state.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-thank-you-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ThankYouModalComponent {}
