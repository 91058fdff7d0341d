/*
 * Renders one scheme as a row and opens its details page on a click. The hasDetails flag decides
 * whether the row is selectable, shows an arrow and reacts to the click. If dataDelivered is
 * exactly false, a warning replaces the coverage, the savings note and the payout flag; an
 * undefined value counts as delivered. The amount stands outside that choice, and a zero or
 * missing amount becomes a dash.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitFlag, KitItem } from '@tx-q7700/kit';
import type { SavingsItem } from '../data';

/** A row with a pension scheme: its provider, what it covers, and the saved amount. */
@Component({
  selector: 'pension-savings-accordion-item',
  imports: [AmountPipe, KitFlag, KitItem, TranslatePipe],
  styles: `
    /* Takes the room of the arrow that other rows have. */
    .no-arrow {
      padding-inline-end: calc(1.125rem + 6px);
    }

    kit-flag {
      margin-top: var(--kit-space-xxs);
    }
  `,
  template: `
    @let scheme = item();
    <kit-item
      [selectable]="scheme.hasDetails"
      [disclosure]="scheme.hasDetails ? 'arrow-more' : undefined"
      (click)="navigateToDetails()"
    >
      <h3>{{ scheme.providerName || ('pension-savings.title' | translate) }}</h3>
      @if (scheme.dataDelivered === false) {
        <kit-flag id="data-not-delivered" size="sm" themeColor="warning">
          {{ 'pension-savings.accordion.data-not-delivered' | translate }}
        </kit-flag>
      } @else {
        @if (coverageTypes()) {
          <p id="coverage-types">{{ coverageTypes() }}</p>
        }
        @if (scheme.excludedSaving) {
          <p id="not-calculated-as-savings">
            {{ 'pension-savings.accordion.not-calculated-as-savings' | translate }}
          </p>
        }
        @if (scheme.beingPaidOut) {
          <kit-flag id="being-paid-out" size="sm" themeColor="success">
            {{ 'pension-savings.being-paid-out' | translate }}
          </kit-flag>
        }
      }
      <div slot="end" [class.no-arrow]="!scheme.hasDetails">
        @if (scheme.savedAmount?.amount) {
          <span class="kit-amount">{{
            scheme.savedAmount | amount: { showCurrencyCode: 'showForeignCurrency', digitsInfo: '1.0-0' }
          }}</span>
        } @else {
          <span aria-hidden="true">-</span>
        }
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionSavingsAccordionItemComponent {
  private readonly router = inject(Router);
  readonly item = input.required<SavingsItem>();
  /**
   * Undefined without a list and an empty string for an empty one. Both are falsy, so the template
   * leaves out the paragraph.
   */
  protected readonly coverageTypes = computed(() => this.item().pensionCoverageTypes?.join(', '));

  /**
   * The click handler is bound on every row, also on those that aren't selectable. Without the
   * check on hasDetails, a click on such a row would lead to a details page that the scheme
   * doesn't have.
   */
  protected navigateToDetails(): void {
    const { hasDetails, id } = this.item();
    if (hasDetails) void this.router.navigate(['/details', id]);
  }
}
