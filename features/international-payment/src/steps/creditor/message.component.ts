/*
 * Shows one optional, multi-line text field and passes its content on as `MESSAGE`. The control
 * starts with the text from the step's history, if there is one, and the next button is disabled
 * while the control is invalid. The fields depend on their order: the control reads `controller`,
 * and the warning reads the control.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { MESSAGE } from '../../contract';
import { FooterComponent, HeaderComponent, stepController } from '../chrome';
import { plainText, specialChars, specialCharsWarning } from './allowed-text';
import { TextFieldComponent } from './text-field.component';

/** Asks for an optional message to the creditor. */
@Component({
  selector: 'app-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FooterComponent, HeaderComponent, TextFieldComponent],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.message.header" />
    <app-text-field
      counter
      multiline
      testId="message-input"
      label="create-payment.views.message.message-label"
      hint="create-payment.views.message.hint"
      [control]="message"
      [maxLength]="maxLengthInput"
      [warning]="warning()"
    />
    <app-footer [nextDisabled]="message.invalid" (nextClicked)="submitMessage()" />
  `,
})
export class MessageComponent {
  private readonly controller = stepController<{ message: string }>(() => this.getHistory());

  /**
   * Must stand above `message`, whose validators read it. The template passes the same limit to
   * the field.
   */
  protected readonly maxLengthInput = 140;
  /**
   * No validator requires a text, so the customer can continue with an empty message.
   */
  protected readonly message = new FormControl(this.controller.history?.message ?? '', {
    nonNullable: true,
    validators: [specialChars, Validators.maxLength(this.maxLengthInput)],
  });
  protected readonly warning = specialCharsWarning(this.message, 'ipf_message_invalid_input_event');

  protected submitMessage(): void {
    this.controller.produceState(MESSAGE, plainText(this.message));
    // The history keeps the text as typed, while the state gets the result of `plainText`.
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): { message: string } {
    return { message: this.message.value };
  }
}
