import { flagOf } from '@tx-q7700/corvelle-sdk';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitAvatar,
  KitCard,
  KitFormField,
  KitIcon,
  KitInput,
  KitItem,
  KitStatus,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import type { Currency } from './currency.store';

/** Content of a modal that closes with the chosen currency. */
@Component({
  selector: 'tmq-currency-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitCard, KitFormField, KitIcon, KitInput, KitItem, KitStatus, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'currency.calculator.chooseCountryOrCurrency.title' | translate }}</kit-title>
    <kit-form-field>
      <kit-icon slot="prefix" name="search" />
      <input
        #search
        kitInput
        type="search"
        enterkeyhint="search"
        [attr.aria-label]="'currency.list.search-placeholder' | translate"
        [placeholder]="'currency.list.search-placeholder' | translate"
        (input)="searchText.set(search.value)"
      />
    </kit-form-field>
    @if (filteredCurrencies().length) {
      <kit-card>
        @for (currency of filteredCurrencies(); track currency.countryCode) {
          @let isSelected = currency.countryName === selectedCurrency().countryName;
          <kit-item selectable [selected]="isSelected" (click)="setSelectedCurrency(currency)">
            <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(currency.countryCode)" />
            <h3 [class.kit-bold]="isSelected">{{ currency.countryName }}</h3>
            <p>{{ currency.code }} - {{ currency.name }}</p>
            @if (isSelected) {
              <kit-icon slot="end" name="checkmark-selected" themeColor="primary" />
            }
          </kit-item>
        }
      </kit-card>
    } @else {
      <kit-status class="kit-center">{{ 'currency.list.no-match' | translate }}</kit-status>
    }
  `,
})
export class CurrencyListComponent {
  private readonly modal = inject<ModalRef<Currency>>(ModalRef);
  private readonly search = viewChild.required<ElementRef<HTMLInputElement>>('search');

  readonly currencies = input.required<readonly Currency[]>();
  readonly selectedCurrency = input.required<Currency>();

  protected readonly flagOf = flagOf;
  protected readonly searchText = signal('');
  protected readonly filteredCurrencies = computed(() => {
    const text = this.searchText().toLowerCase();
    return this.currencies().filter(({ countryName, name, code }) =>
      [countryName, name, code].some((field) => (field ?? '').toLowerCase().includes(text)),
    );
  });

  constructor() {
    afterNextRender(() => void this.modal.presented.then(() => this.search().nativeElement.focus()));
  }

  /** A double click does no harm: the modal takes only the first result. */
  protected setSelectedCurrency(currency: Currency): void {
    void this.modal.close(currency);
  }
}
