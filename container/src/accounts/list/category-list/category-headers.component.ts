/*
 * Three small headers show a date, which the caller has already formatted, with the sum that
 * belongs to it. Two of them take a single number and write the date with one capital letter. The
 * third takes a number or a list of sums by currency, turns both into a list and loops over that
 * in its template.
 */
import { TitleCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitBalance, KitIcon } from '@tx-q7700/kit';
import type { Amount } from '../../contract';
import { TransactionIconsService } from '../transaction-icons.service';

/**
 * Only the first letter of the whole text becomes a capital, so "MAY 2024" gives "May 2024" and
 * "1. MAY" gives "1. may". An empty text stays empty. The `titlecase` pipe of the month header
 * differs: it capitalises each word.
 */
const capitalised = (text: string) => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** A category's sum over a period. */
@Component({
  selector: 'tmq-category-header-amount',
  imports: [FormatNumberPipe, KitBalance],
  template: `
    <kit-balance [value]="amount() | formatNumber" />
    <p>{{ capitalised(formattedDate()) }}</p>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryHeaderAmountComponent {
  readonly amount = input<number>();
  readonly formattedDate = input('');
  /**
   * A template can only reach members of its class, so the function is made one here.
   */
  protected readonly capitalised = capitalised;
}

/** A category's sum over a period, with its icon. */
@Component({
  selector: 'tmq-category-avatar-header',
  imports: [FormatNumberPipe, KitAvatar, KitBalance, KitIcon],
  template: `
    <div>
      <kit-balance [value]="amount() | formatNumber" />
      <p>{{ capitalised(formattedDate()) }}</p>
    </div>
    @if (iconName(); as icon) {
      <kit-avatar><kit-icon [customName]="icon" /></kit-avatar>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-s);
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryAvatarHeaderComponent {
  readonly amount = input<number>();
  readonly formattedDate = input('');
  readonly iconName = input<string>();
  protected readonly capitalised = capitalised;

  constructor() {
    // The service is injected just to have it created along with the header; no reference is kept,
    // because nothing here calls it.
    inject(TransactionIconsService);
  }
}

/** A month and its sum above the month's transactions. */
@Component({
  selector: 'tmq-category-list-header',
  imports: [AmountPipe, TitleCasePipe, TranslatePipe],
  template: `
    <h2>{{ formattedDate() | titlecase }}</h2>
    @if (sums(); as sums) {
      <p>
        {{ 'micro.transactions.category-list-header.monthly-sum' | translate }}
        @for (sum of sums; track sum.currencyCode) {
          <span class="kit-amount">{{ sum | amount: 'showForeignCurrency' }}</span>&ngsp;
        }
      </p>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 var(--kit-space-s);
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
    }
    h2 {
      font: inherit;
      letter-spacing: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryListHeaderComponent {
  readonly formattedDate = input('');
  /** An array has one sum for each currency. */
  readonly amount = input<number | readonly Amount[]>();
  /**
   * A plain number becomes a list with one sum and no currency code, so the template needs a
   * single loop: 250 gives `[{ amount: 250, currencyCode: '' }]`. The test is on the type, so a
   * sum of 0 is shown too. Undefined passes through, and the template then leaves out the whole
   * paragraph.
   */
  protected readonly sums = computed(() => {
    const amount = this.amount();
    return typeof amount === 'number' ? [{ amount, currencyCode: '' }] : amount;
  });
}
