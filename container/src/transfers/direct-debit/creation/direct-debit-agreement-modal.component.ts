/*
 * Builds one sentence from a list of names and the bank's formatted phone number, and shows it as
 * a warning with a button that closes the modal. The sentence is a computed signal, so it follows
 * the `names` input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitTitle, ModalRef } from '@tx-q7700/kit';
import { ContactService } from '../../../core';

/** Shown if an owner of the account has not signed a membership for direct debit. */
@Component({
  selector: 'tmq-direct-debit-agreement-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'recurring-payments.bs-create.directDebitAgreementmodalTitle' | translate }}</kit-title>
    <kit-empty-state iconName="warning" themeColor="danger" [subtitle]="message()">
      <button kitButton (click)="modal.close()">{{ 'direct-debit-agreement-modal.button-text' | translate }}</button>
    </kit-empty-state>
  `,
})
export class DirectDebitAgreementModalComponent {
  private readonly contact = inject(ContactService);
  protected readonly modal = inject(ModalRef);
  private readonly phoneNumbers = inject(PhoneNumberService);
  private readonly translate = inject(TranslateService);

  /** "-" means the customer himself. */
  readonly names = input<readonly string[] | null>();

  protected readonly message = computed(() => {
    const names = this.names() ?? [];
    // A missing, null or empty list gives an empty subtitle instead of a sentence without names.
    if (!names.length) return '';
    // Two names are both shown, but of three or more only the first is. ['-', 'A'] becomes the
    // translated word for the owner, ' og ' and 'A', while ['A', 'B', 'C'] becomes just 'A'.
    const shown = (names.length === 2 ? names : names.slice(0, 1)).map((name) =>
      name === '-' ? (this.translate.instant('direct-debit-agreement-modal.owner') as string) : name,
    );
    return this.translate.instant('direct-debit-agreement-modal.text', {
      names: shown.join(' og '),
      bankPhoneNumber: this.phoneNumbers.formatPhoneNumber(this.contact.phoneNumber),
    }) as string;
  });
}
