import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome } from '@tx-q7700/kit';
import type { ContactFormType } from './contact-form';

const TEXTS = {
  FEEDBACK: {
    title: 'inbox.contact-form.error.feedback.title',
    subtitle: 'inbox.contact-form.error.feedback.subtitle',
    button: 'inbox.contact-form.error.feedback.btn',
  },
  SUPPORT: {
    title: 'inbox.contact-form.error.support.title',
    subtitle: 'inbox.contact-form.error.support.subtitle',
    button: 'inbox.contact-form.error.support.btn',
  },
  UNKNOWN: {
    title: 'inbox.contact-form.error.unknown.title',
    subtitle: 'inbox.contact-form.error.unknown.subtitle',
    button: 'inbox.contact-form.error.unknown.btn',
  },
};

/**
 * Shown if the form was not sent, or if it is unknown whether it was. The button leads back to the form, which keeps
 * its text.
 */
@Component({
  selector: 'contact-form-error',
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      [outcome]="isUnknown() ? 'unknown' : 'refused'"
      [title]="texts().title | translate"
      [subtitle]="texts().subtitle | translate"
    >
      <button kitButton attentionLevel="1" data-testid="try-again" (click)="closeBtnClicked.emit()">
        {{ texts().button | translate }}
      </button>
    </kit-outcome>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactFormErrorComponent {
  readonly contactFormType = input.required<ContactFormType>();
  /** The answer was lost, so the bank may have received the form. */
  readonly isUnknown = input(false);
  readonly closeBtnClicked = output();

  protected readonly texts = computed(() => TEXTS[this.isUnknown() ? 'UNKNOWN' : this.contactFormType()]);
}
