/*
 * Shows the first page of the flow: a title, a short description and one large button. It keeps no
 * state and passes a click on through `nextPage`, so the parent decides what comes next.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import { BooTextPipe } from '../gateway/boo-text.pipe';

@Component({
  selector: 'boo-introduction',
  imports: [BooTextPipe, KitButton, KitEmptyState],
  template: `
    <h1 class="kit-center">{{ 'meeting.title' | booText }}</h1>
    <kit-empty-state iconName="calendar" [subtitle]="'meeting.introduction.description' | booText">
      <button kitButton size="lg" (click)="nextPage.emit()">{{ 'meeting.introduction.button' | booText }}</button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntroductionComponent {
  readonly nextPage = output();
}
