/*
 * Prepares one policy for its row in a list: icon, price, status text and whether it can be
 * pressed. Everything is computed from the `insurance` input, which may still be undefined, so
 * each value has a fallback.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { AmountPipe, MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import { BancassuranceObjectType, type InsurancePolicy, InsuranceStatus, PaymentFrequency } from '../core/contract';
import { BanDateFormatService } from '../details/ban-date-format.service';

@Component({
  selector: 'ban-insurance-item',
  imports: [AmountPipe, BanTextPipe, KitAvatar, KitFlag, KitIcon, KitItem, MarkupPipe],
  templateUrl: './insurance-item.component.html',
  styles: `
    /* Lets long texts of the partner wrap. */
    kit-flag {
      white-space: normal;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsuranceItemComponent {
  private readonly dates = inject(BanDateFormatService);
  readonly insurance = input<InsurancePolicy>();
  /** The row opens the provider's page. If the policy has no `url`, it can't be pressed. */
  readonly isExternalLink = input(false);
  readonly goToInsuranceDetails = output<InsurancePolicy>();

  /**
   * Rows that open an internal page can be pressed in any case, because they don't need a `url`.
   */
  protected readonly canOpen = computed(() => !this.isExternalLink() || !!this.insurance()?.url);
  /**
   * Looks the type up among the enum's keys, so a type that the enum doesn't know gets the icon of
   * `OTHER`.
   */
  protected readonly icon = computed(() => {
    const type = this.insurance()?.productType;
    return type && type in BancassuranceObjectType ? type : BancassuranceObjectType.OTHER;
  });
  protected readonly isActive = computed(() => this.insurance()?.status === InsuranceStatus.ACTIVE);
  /**
   * A price of 0 gives null just like a missing one, so no amount of 0 kr. is made. Amounts are
   * taken to be in DKK.
   */
  protected readonly price = computed(() => {
    const amount = this.insurance()?.price;
    return amount ? { amount, currencyCode: 'DKK' } : null;
  });
  /**
   * A one-time payment is left out even if the policy is active, as are all policies that aren't
   * active.
   */
  protected readonly showsPrice = computed(
    () => this.isActive() && this.insurance()?.paymentFrequency !== PaymentFrequency.ONE_TIME,
  );
  /** HTML, because the texts that it is made of are HTML. */
  protected readonly statusLabel = computed(() => {
    const { status, statusLabel, start } = this.insurance() ?? {};
    // A start date wins over the partner's status label. A pending policy without one falls
    // through to the next line, where it shares the label with quotes; other statuses give null.
    if (status === InsuranceStatus.PENDING && start) return `${start.label} ${this.dates.formatDay(start.date)}`;
    return status === InsuranceStatus.PENDING || status === InsuranceStatus.QUOTE ? (statusLabel ?? null) : null;
  });
  /**
   * MONTHLY, for example, gives a key that ends in `item.monthly`.
   */
  protected readonly paymentFrequencyKey = computed(
    () => `bancassurance.insuranceOverview.item.${this.insurance()?.paymentFrequency?.toLowerCase()}`,
  );

  /**
   * Checks again, so that a press on a row without a target emits nothing.
   */
  protected open(insurance: InsurancePolicy): void {
    if (this.canOpen()) this.goToInsuranceDetails.emit(insurance);
  }
}
