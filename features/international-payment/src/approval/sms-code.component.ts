import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFormField, KitInput } from '@tx-q7700/kit';
import { SMS_CODE } from '../contract';
import { FocusDirective, FooterComponent, HeaderComponent, stepController } from '../steps/chrome';

/** The exit to who waits for a code in vain. */
export const SMS_CODE_NOT_RECEIVED = 'sms-code-not-received';

interface SmsCodeHistory {
  /** The customer comes back from the check of a code only when it was wrong. */
  wasSent: boolean;
}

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
      [hasError]="isWrong()"
      [message]="isWrong() ? ('suspicious-payment.sms-code.wrong-code' | translate) : ''"
    >
      <input
        kitInput
        appFocus
        inputmode="numeric"
        autocomplete="one-time-code"
        maxlength="12"
        data-testid="sms-code-input"
        [formControl]="code"
        (input)="isWrong.set(false)"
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
  private readonly controller = stepController<SmsCodeHistory>(() => ({ wasSent: false }));

  protected readonly isWrong = signal(this.controller.history?.wasSent ?? false);
  protected readonly code = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/^\s*\d[\d\s]*$/)],
  });

  protected submitCode(): void {
    if (this.code.invalid) return;
    this.controller.produceState(SMS_CODE, this.code.value.replace(/\s/g, ''));
    this.controller.exit('FORWARD', { wasSent: true });
  }

  protected askForHelp(): void {
    this.controller.exit(SMS_CODE_NOT_RECEIVED, { wasSent: false });
  }
}
