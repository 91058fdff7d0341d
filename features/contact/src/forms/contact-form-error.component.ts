import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';
import type { ContactFormType } from './contact-form';

/** Nothing was sent; the button leads back to what the customer has written. */
@Component({
  selector: 'contact-form-error',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      role="alert"
      iconName="warning"
      themeColor="warning"
      [title]="texts() + '.title' | translate"
      [subtitle]="texts() + '.subtitle' | translate"
    >
      <button kitButton attentionLevel="1" data-testid="try-again" (click)="closeBtnClicked.emit()">
        {{ texts() + '.btn' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactFormErrorComponent {
  readonly contactFormType = input.required<ContactFormType>();
  readonly closeBtnClicked = output();

  protected readonly texts = computed(
    () => `inbox.contact-form.error.${this.contactFormType() === 'FEEDBACK' ? 'feedback' : 'support'}`,
  );
}
