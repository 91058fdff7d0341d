import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitOutcome } from '@tx-q7700/kit';

/** Shown after too many wrong codes. */
@Component({
  selector: 'app-sms-code-rejected',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="refused"
      [title]="'suspicious-payment.sms-code-rejected.title' | translate"
      [subtitle]="'suspicious-payment.sms-code-rejected.subtitle' | translate"
    />
  `,
})
export class SmsCodeRejectedComponent {}
