import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BlockingPageComponent } from './blocking-page.component';

@Component({
  selector: 'tmq-closed-bank',
  imports: [BlockingPageComponent, TranslatePipe],
  template: `
    <tmq-blocking-page>
      <h2 class="kit-text-xl">{{ 'closed-bank.headline' | translate }}</h2>
      <p>{{ 'closed-bank.body' | translate }}</p>
    </tmq-blocking-page>
  `,
  styles: `
    p {
      max-width: 24rem;
      color: var(--kit-text-color-semi-dark);
      text-wrap: pretty;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClosedBankComponent {}
