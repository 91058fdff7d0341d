/*
 * Shows up to three texts above an option. The payment and the difference each lose their whole
 * paragraph when they are missing or empty, while the heading element stays even without a name.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Heading of an option's card: its name, its monthly payment and the difference from the present loan. */
@Component({
  selector: 'qzl-option-heading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <h3 class="kit-text-md kit-bold">{{ name() }}</h3>
    @if (payment(); as payment) {
      <p data-testid="monthlyPaymentBeforeTax">
        <span class="kit-amount kit-text-xl kit-bold">{{ payment }}</span>
        {{ 'loanListOptions_option_monthly' | translate }}
      </p>
    }
    @if (difference(); as difference) {
      <p class="kit-muted">{{ 'loanListOptions_option_difference' | translate: { difference } }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
      padding: var(--kit-inset) var(--kit-inset) var(--kit-space-s);
    }
    p {
      font-size: var(--kit-font-size-sm);
    }
  `,
})
export class OptionHeadingComponent {
  /**
   * All three are finished texts. Nothing is formatted or calculated here, so the parent must
   * supply the amounts with their unit, and the difference with its sign if it should have one.
   */
  readonly name = input<string>();
  readonly payment = input<string>();
  readonly difference = input<string>();
}
