import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitFooter, KitFormField, KitInput, KitTitle, ModalRef } from '@tx-q7700/kit';
import { RegexInputDirective } from '../../../core';
import { takeCurlyQuotes } from '../../transfer/take-curly-quotes';

/** The limit of transfers, because the bank sends none for bills. */
export const SOURCE_TEXT_MAX_LENGTH = 32;
const ANYTHING = /^/;

export interface PayBillMessages {
  /** The text on the customer's own statement. */
  readonly text: string;
  /** The message to the recipient. */
  readonly message: string;
}

/** Lets the customer edit the texts of a bill: the one on his own statement, and the message to the recipient. */
@Component({
  selector: 'tmq-select-pay-bill-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitFooter,
    KitFormField,
    KitInput,
    KitTitle,
    ReactiveFormsModule,
    RegexInputDirective,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'pay-bill.select-message.modal.title' | translate }}</kit-title>
    <kit-form-field counter [label]="'pay-bill.select-message.modal.text-label' | translate">
      <input kitInput data-testid="pay-bill-text" [maxlength]="textMaxLength" [formControl]="ownText" />
    </kit-form-field>
    @if (takesMessage()) {
      <kit-form-field
        [counter]="!!remittanceInformationMaxLength()"
        [label]="'pay-bill.select-message.modal.message-label' | translate"
        [message]="getMessageToRecipientInputError()"
        [hasError]="messageToRecipient.invalid"
      >
        <textarea
          #field
          kitInput
          rows="5"
          data-testid="pay-bill-message"
          [maxlength]="remittanceInformationMaxLength()"
          [tmqRegexInput]="pattern()"
          [formControl]="messageToRecipient"
          (focus)="onFocus(field)"
        ></textarea>
      </kit-form-field>
    }
    <kit-footer>
      <button kitButton size="lg" data-testid="save-messages" [disabled]="messageToRecipient.invalid" (click)="save()">
        {{ 'pay-bill.select-message.modal.save-button' | translate }}
      </button>
    </kit-footer>
  `,
})
export class SelectPayBillMessageComponent implements OnInit {
  private readonly modal = inject<ModalRef<PayBillMessages>>(ModalRef);
  private readonly translate = inject(TranslateService);

  readonly text = input('');
  readonly message = input('');
  readonly takesMessage = input(false);
  readonly remittanceInformationMaxLength = input<number | null>(null);
  readonly theRemittanceInformationRegEx = input('');

  /** If the bank's pattern is invalid, any text is allowed: the bank checks the message again. */
  protected readonly pattern = computed(() => {
    try {
      return new RegExp(this.theRemittanceInformationRegEx());
    } catch {
      return ANYTHING;
    }
  });

  protected readonly textMaxLength = SOURCE_TEXT_MAX_LENGTH;
  protected readonly ownText = new FormControl('', { nonNullable: true });
  protected readonly messageToRecipient = new FormControl('', {
    nonNullable: true,
    // An older message may not match the current pattern.
    validators: ({ value }) => (this.pattern().test(value as string) ? null : { pattern: true }),
  });

  constructor() {
    takeCurlyQuotes(this.pattern);
  }

  ngOnInit(): void {
    this.ownText.setValue(this.text());
    this.messageToRecipient.setValue(this.message());
  }

  protected getMessageToRecipientInputError(): string {
    if (this.messageToRecipient.valid) return '';
    return this.translate.instant('pay-bill.select-message.modal.message-error') as string;
  }

  /** Keeps the field visible when the keyboard opens. */
  protected onFocus(field: HTMLElement): void {
    field.scrollIntoView?.({ block: 'center' });
  }

  protected save(): void {
    void this.modal.close({ text: this.ownText.value.trim(), message: this.messageToRecipient.value.trim() });
  }
}
