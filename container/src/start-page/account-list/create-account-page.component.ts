/*
 * Shows an empty state with the bank's phone number in the text and a button that calls it. The
 * number is formatted first, and its spaces are then replaced by non-breaking ones, so that a
 * number such as 85 00 40 17 is not split over two lines.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PhoneNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitPage } from '@tx-q7700/kit';
import { ContactService } from '../../core';

/** Asks the customer to call the bank, because the app can't open savings accounts yet. */
@Component({
  selector: 'tmq-create-account-page',
  imports: [KitButton, KitEmptyState, KitPage, PhoneNumberPipe, TranslatePipe],
  template: `
    @let phone = { phoneNumber: (contact.phoneNumber | phoneNumber)?.replaceAll(' ', '\\u00a0') };
    <kit-page>
      <kit-empty-state
        size="page"
        iconName="piggybank"
        [title]="'create-account.title' | translate"
        [subtitle]="'create-account.subtitle' | translate: phone"
      >
        <button kitButton (click)="contact.openPhone()">{{ 'create-account.call' | translate }}</button>
      </kit-empty-state>
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreateAccountPageComponent {
  /**
   * Supplies both the number in the text and the call itself.
   */
  protected readonly contact = inject(ContactService);
}
