/*
 * Lists the tax badges that occur among the given insurances, each with its full name, and draws
 * nothing if none occur. The badges are recomputed when the insurances change.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitBadge } from '@tx-q7700/kit';
import { type Insurance, InsuranceType } from '../../contract';
import { TAXATION_BADGES } from './taxation';

/** Explains the tax badges of the insurances above. */
@Component({
  selector: 'taxation-badge-legend',
  imports: [KitBadge, TranslatePipe],
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-xxs) var(--kit-space-s);
      margin: 0;
      padding: 0 var(--kit-inset) var(--kit-space-xs);
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-xs);
      list-style: none;
    }

    li {
      display: flex;
      gap: var(--kit-space-xxs);
      align-items: center;
    }
  `,
  template: `
    @if (badges().length) {
      <ul>
        @for (badge of badges(); track badge.rule) {
          <li>
            <kit-badge [themeColor]="badge.themeColor">{{ badge.acronym | translate }}</kit-badge>
            {{ badge.name | translate }}
          </li>
        }
      </ul>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxationBadgeLegendComponent {
  readonly insurances = input.required<readonly Insurance[]>();

  /**
   * Filtering the table instead of the insurances keeps the table's order and names each rule
   * once. Insurances with TAXABLE, TAX_EXEMPT and TAXABLE give two badges, tax-exempt first.
   * Health insurances are ignored, so a rule found only on them gets no badge.
   */
  protected readonly badges = computed(() =>
    TAXATION_BADGES.filter(({ rule }) =>
      this.insurances().some(
        ({ insuranceType, taxationRule }) => insuranceType === InsuranceType.RISK_INSURANCE && taxationRule === rule,
      ),
    ),
  );
}
