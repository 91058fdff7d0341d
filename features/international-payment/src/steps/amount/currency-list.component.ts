/*
 * Draws currencies as selectable items and reports the one that is clicked. It keeps no selection
 * itself: the mark moves when the parent passes a new `selectedCurrency`. Clicking the item that
 * is already selected emits again.
 */
import { flagOf } from '@tx-q7700/corvelle-sdk';
import { TitleCasePipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import type { Currency } from '../../contract';

/**
 * Items are tracked by code, so a code may occur once per list. Selection is compared by name, not
 * by object, so an equal currency from another list is marked too.
 */
@Component({
  selector: 'app-currency-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitCard, KitIcon, KitItem, TitleCasePipe, UpperCasePipe],
  template: `
    <kit-card>
      @for (currency of currencies(); track currency.code) {
        @let isSelected = currency.name === selectedCurrency()?.name;
        <kit-item
          selectable
          data-testid="currency-list-item"
          [selected]="isSelected"
          (click)="selectCurrency.emit(currency)"
        >
          <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(currency.symbol)" />
          <h3 data-testid="currency-name-label" [class.kit-bold]="isSelected">{{ currency.name | titlecase }}</h3>
          <p data-testid="currency-code-label">{{ currency.code | uppercase }}</p>
          @if (isSelected) {
            <kit-icon slot="end" name="checkmark-selected" themeColor="primary" data-testid="selected-currency-icon" />
          }
        </kit-item>
      }
    </kit-card>
  `,
})
export class CurrencyListComponent {
  readonly currencies = input<readonly Currency[]>([]);
  readonly selectedCurrency = input<Currency | null>(null);
  readonly selectCurrency = output<Currency>();

  /**
   * A template reaches members of its class, not imports.
   */
  protected readonly flagOf = flagOf;
}
