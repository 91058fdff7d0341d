import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { MESSAGE } from '../../contract';
import { FocusDirective, FooterComponent, HeaderComponent, stepController } from '../chrome';
import { specialChars, specialCharsWarning } from './allowed-text';

/** What the creditor reads beside the amount; it may stay empty. */
@Component({
  selector: 'app-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FocusDirective,
    FooterComponent,
    HeaderComponent,
    KitFormField,
    KitInput,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.message.header" />
    <kit-form-field
      counter
      data-testid="message-input-form-field"
      [label]="'create-payment.views.message.message-label' | translate"
      [hasError]="!!warning()"
      [message]="warning() || ('create-payment.views.message.hint' | translate)"
    >
      <textarea
        kitInput
        appFocus
        rows="3"
        data-testid="message-input"
        [attr.maxlength]="maxLengthInput"
        [formControl]="message"
      ></textarea>
    </kit-form-field>
    <app-footer [nextDisabled]="message.invalid" (nextClicked)="submitMessage()" />
  `,
})
export class MessageComponent {
  private readonly controller = stepController<{ message: string }>(() => this.getHistory());

  protected readonly maxLengthInput = 140;
  protected readonly message = new FormControl(this.controller.history?.message ?? '', {
    nonNullable: true,
    validators: [specialChars, Validators.maxLength(this.maxLengthInput)],
  });
  protected readonly warning = specialCharsWarning(this.message, 'ipf_message_invalid_input_event');

  protected submitMessage(): void {
    this.controller.produceState(MESSAGE, this.message.value.trim());
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): { message: string } {
    return { message: this.message.value };
  }
}
