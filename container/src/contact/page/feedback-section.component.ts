import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-feedback-section',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader, TranslatePipe],
  template: `
    <kit-section-header
      [title]="'contact.feedback.header' | translate"
      [subtitle]="'contact.feedback.body' | translate"
    />
    <kit-card flat>
      <kit-item selectable disclosure="arrow-more" (click)="openContactFormClick.emit('FEEDBACK')">
        <kit-avatar slot="start" themeColor="white"><kit-icon name="feedback" /></kit-avatar>
        <b>{{ 'contact.feedback.card-text' | translate }}</b>
      </kit-item>
    </kit-card>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackSectionComponent {
  readonly openContactFormClick = output<'FEEDBACK'>();
}
