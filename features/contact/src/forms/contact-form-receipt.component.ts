/*
 * Shows the success screen after a form was sent, with texts passed in as translation keys. An
 * empty subtitle key skips the translation and gives an empty subtitle. The button only emits an
 * event; `ContactFormComponent` reacts to it and has the adapter close the modal.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome } from '@tx-q7700/kit';
import type { ReceiptInformation } from './contact-form';

@Component({
  selector: 'contact-form-receipt',
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    @let receipt = receiptInformation();
    <kit-outcome
      outcome="done"
      [title]="receipt.title | translate"
      [subtitle]="receipt.subtitle ? (receipt.subtitle | translate) : ''"
    >
      <button kitButton data-testid="close" (click)="closeBtnClicked.emit()">
        {{ receipt.buttonText | translate }}
      </button>
    </kit-outcome>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactFormReceiptComponent {
  readonly receiptInformation = input.required<ReceiptInformation>();
  readonly closeBtnClicked = output();
}
