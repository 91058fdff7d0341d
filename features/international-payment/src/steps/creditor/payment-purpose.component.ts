import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitFormField, KitInput } from '@tx-q7700/kit';
import { PAYMENT_PURPOSE } from '../../contract';
import { FocusDirective, FooterComponent, HeaderComponent, stepController } from '../chrome';
import { requiredText, specialCharsWarning } from './allowed-text';

/** What the money is for, which some countries ask. */
@Component({
  selector: 'app-payment-purpose',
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
    <app-header headerText="create-payment.views.payment-purpose.header" />
    <kit-form-field
      counter
      data-testid="payment-purpose-input-form-field"
      [label]="'create-payment.views.payment-purpose.message-label' | translate"
      [hasError]="!!warning()"
      [message]="warning() || ('create-payment.views.payment-purpose.initial-message-label' | translate)"
    >
      <input
        kitInput
        appFocus
        size="lg"
        autocomplete="off"
        data-testid="payment-purpose-input"
        [attr.maxlength]="maxLengthInput"
        [formControl]="message"
      />
    </kit-form-field>
    <app-footer [nextDisabled]="message.invalid" (nextClicked)="submitPaymentPurpose()" />
  `,
})
export class PaymentPurposeComponent {
  private readonly controller = stepController<{ message: string }>(() => this.getHistory());
  private readonly telemetry = inject(TelemetryService);

  protected readonly maxLengthInput = 35;
  protected readonly message = new FormControl(this.controller.history?.message ?? '', {
    nonNullable: true,
    validators: requiredText(this.maxLengthInput),
  });
  protected readonly warning = specialCharsWarning(this.message, 'ipf_payment_purpose_invalid_input_event');

  protected submitPaymentPurpose(): void {
    this.telemetry.trackUserAction({ type: 'ipf_payment_purpose_selected_event' });
    this.controller.produceState(PAYMENT_PURPOSE, this.message.value.trim());
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): { message: string } | undefined {
    return this.message.value ? { message: this.message.value } : undefined;
  }
}
