/*
 * Shows one single-line text field that must be filled in, and passes its content on as
 * `PAYMENT_PURPOSE`. The control starts with the text from the step's history, and its validity
 * decides whether the next button is enabled. On submit, the telemetry event is sent first, then
 * the state is produced, and then the step exits with the raw text as its history.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { PAYMENT_PURPOSE } from '../../contract';
import { FooterComponent, HeaderComponent, stepController } from '../chrome';
import { plainText, requiredText, specialCharsWarning } from './allowed-text';
import { TextFieldComponent } from './text-field.component';

/** Asks for the purpose of the payment, which some countries require. */
@Component({
  selector: 'app-payment-purpose',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FooterComponent, HeaderComponent, TextFieldComponent],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.payment-purpose.header" />
    <app-text-field
      counter
      testId="payment-purpose-input"
      label="create-payment.views.payment-purpose.message-label"
      hint="create-payment.views.payment-purpose.initial-message-label"
      [control]="message"
      [maxLength]="maxLengthInput"
      [warning]="warning()"
    />
    <app-footer [nextDisabled]="message.invalid" (nextClicked)="submitPaymentPurpose()" />
  `,
})
export class PaymentPurposeComponent {
  private readonly controller = stepController<{ message: string }>(() => this.getHistory());
  private readonly telemetry = inject(TelemetryService);

  /**
   * Must stand above `message`, because the call of `requiredText` reads it while the fields are
   * initialised.
   */
  protected readonly maxLengthInput = 35;
  protected readonly message = new FormControl(this.controller.history?.message ?? '', {
    nonNullable: true,
    validators: requiredText(this.maxLengthInput),
  });
  protected readonly warning = specialCharsWarning(this.message, 'ipf_payment_purpose_invalid_input_event');

  protected submitPaymentPurpose(): void {
    // The event carries only its type, not the text that the customer wrote.
    this.telemetry.trackUserAction({ type: 'ipf_payment_purpose_selected_event' });
    this.controller.produceState(PAYMENT_PURPOSE, plainText(this.message));
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): { message: string } | undefined {
    // An empty field leaves no history. The `?? ''` above then starts the field empty on the next
    // visit.
    return this.message.value ? { message: this.message.value } : undefined;
  }
}
