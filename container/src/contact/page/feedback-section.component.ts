/*
 * Draws one selectable row that invites the customer to give feedback. A click on the row emits
 * 'FEEDBACK' and does nothing else, so the parent has to open the form.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-feedback-section',
  imports: [KitAvatar, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-item selectable disclosure="arrow-more" (click)="openContactFormClick.emit('FEEDBACK')">
      <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon name="feedback" /></kit-avatar>
      <h2>{{ 'contact.feedback.header' | translate }}</h2>
      <p>{{ 'contact.feedback.body' | translate }}</p>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackSectionComponent {
  /**
   * The literal type makes the compiler reject any other value here.
   */
  readonly openContactFormClick = output<'FEEDBACK'>();
}
