import { TitleCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon } from '@tx-q7700/kit';
import { TransactionIconsService } from '../transaction-icons.service';

/** A category's sum over a period. */
@Component({
  selector: 'tmq-category-header-amount',
  imports: [FormatNumberPipe, TitleCasePipe],
  template: `
    <p class="kit-amount amount">{{ amount() | formatNumber }}</p>
    <p class="kit-light">{{ formattedDate() | titlecase }}</p>
  `,
  styles: `
    :host {
      display: block;
    }
    .amount {
      font-size: var(--kit-font-size-display);
      line-height: var(--kit-line-height-tight);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryHeaderAmountComponent {
  readonly amount = input<number>();
  readonly formattedDate = input('');
}

/** A category's sum over a period, with its icon. */
@Component({
  selector: 'tmq-category-avatar-header',
  imports: [FormatNumberPipe, KitAvatar, KitIcon],
  template: `
    <div>
      <p class="kit-amount amount">{{ amount() | formatNumber }}</p>
      <p>{{ date() }}</p>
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
    }
    .amount {
      font-size: var(--kit-font-size-display);
      line-height: 3rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryAvatarHeaderComponent {
  readonly amount = input<number>();
  readonly formattedDate = input('');
  readonly iconName = input<string>();

  protected readonly date = computed(() => {
    const date = this.formattedDate().toLowerCase();
    return date.charAt(0).toUpperCase() + date.slice(1);
  });

  constructor() {
    inject(TransactionIconsService);
  }
}

/** A month and its sum above the month's transactions. */
@Component({
  selector: 'tmq-category-list-header',
  imports: [FormatNumberPipe, TitleCasePipe, TranslatePipe],
  template: `
    <h2>{{ formattedDate() | titlecase }}</h2>
    <span class="kit-amount">
      {{ 'micro.transactions.category-list-header.monthly-sum' | translate }} {{ amount() | formatNumber }}
    </span>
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
  readonly amount = input<number>();
}
