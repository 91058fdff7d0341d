/*
 * Renders an element without content; its class has no members.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-rating-in-app-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class RatingInAppModalComponent {}
