import { NgModule } from '@angular/core';
import { SmsVerificationComponent } from './sms-verification.component';

export { SmsVerificationComponent };

/** Exports the component in which the customer approves a payment with a code from a text message. */
@NgModule({ imports: [SmsVerificationComponent], exports: [SmsVerificationComponent] })
export class SuspiciousPaymentSmsModule {}
