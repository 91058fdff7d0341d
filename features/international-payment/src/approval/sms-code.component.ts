/*
 * Takes the code that the customer types and passes it on in the `SMS_CODE` state. Both the footer
 * button and the Enter key submit it through the `FORWARD` exit, and a separate exit leads to help
 * for a missing code. A fault left in the state by an earlier attempt is shown at the field until
 * the customer types.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFormField, KitInput } from '@tx-q7700/kit';
import { SMS_CODE, SMS_CODE_FAULT, STEP_CONTROLLER } from '../contract';
import { FocusDirective, FooterComponent, HeaderComponent } from '../steps/chrome';

/** The exit for a customer who has not received a code. */
export const SMS_CODE_NOT_RECEIVED = 'sms-code-not-received';

@Component({
  selector: 'app-sms-code',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FocusDirective,
    FooterComponent,
    HeaderComponent,
    KitButton,
    KitFormField,
    KitInput,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header
      [headerText]="'suspicious-payment.sms-code.title'"
      [subHeaderText]="'suspicious-payment.sms-code.subtitle'"
    />
    <kit-form-field
      [label]="'suspicious-payment.sms-code.label' | translate"
      [hasError]="!!fault()"
      [message]="fault() && (fault() | translate)"
    >
      <input
        kitInput
        appFocus
        inputmode="numeric"
        autocomplete="one-time-code"
        maxlength="12"
        data-testid="sms-code-input"
        [formControl]="code"
        (input)="fault.set('')"
        (keydown.enter)="submitCode()"
      />
    </kit-form-field>
    <button kitButton attentionLevel="3" data-testid="code-not-received-button" (click)="askForHelp()">
      {{ 'suspicious-payment.sms-code.not-received' | translate }}
    </button>
    <app-footer [nextDisabled]="code.invalid" (nextClicked)="submitCode()" />
  `,
  styles: `
    button {
      justify-self: center;
    }
  `,
})
export class SmsCodeComponent {
  private readonly controller = inject(STEP_CONTROLLER);

  /**
   * Must be read before the constructor body clears the state. Field initializers run first, so
   * this signal keeps the message.
   */
  protected readonly fault = signal(this.controller.getState(SMS_CODE_FAULT));
  /**
   * Accepts digits with spaces anywhere, such as "123 456", but not "12a" or spaces alone, because
   * at least one digit is required.
   */
  protected readonly code = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/^\s*\d[\d\s]*$/)],
  });

  constructor() {
    // Uses up the fault, so that it doesn't show again when the customer returns without a new
    // refusal.
    this.controller.produceState(SMS_CODE_FAULT, '');
  }

  protected submitCode(): void {
    // Enter gets here even while the footer button is disabled.
    if (this.code.invalid) return;
    // "123 456" is stored as "123456". The state has to be set before the exit, so that it is
    // there for whatever runs next.
    this.controller.produceState(SMS_CODE, this.code.value.replace(/\s/g, ''));
    this.controller.exit('FORWARD');
  }

  protected askForHelp(): void {
    this.controller.exit(SMS_CODE_NOT_RECEIVED);
  }
}
