/*
 * Derives two lists from the inputs: the chosen countries in their given order, and the others
 * filtered by the search text and cut to the allowed number. The component never changes a
 * selection itself. It emits what was pressed, and the parent answers with a new selection list,
 * which recomputes both lists and, if its length changed, resets the search and moves the focus.
 */
import { flagOf } from '@tx-q7700/corvelle-sdk';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  LOCALE_ID,
  type OnChanges,
  output,
  signal,
  type SimpleChanges,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  KitAvatar,
  KitButton,
  KitCard,
  KitFormField,
  KitIcon,
  KitInput,
  KitItem,
  KitLoadMore,
  KitSectionHeader,
  KitStatus,
} from '@tx-q7700/kit';
import type { Country, TaxCountry } from '../contract';
import { countryNameKey, hasName } from './country-display';

/** The id of the list of countries. The button to continue leads there if none is chosen. */
export const COUNTRIES_ID = 'tmq-countries';

/** The chosen countries, and below them the remaining ones, sorted by name. */
@Component({
  selector: 'tmq-nationality-and-tax-country-picker',
  imports: [
    KitAvatar,
    KitButton,
    KitCard,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    KitLoadMore,
    KitSectionHeader,
    KitStatus,
    TranslatePipe,
  ],
  templateUrl: './nationality-and-tax-country-picker.component.html',
  host: { class: 'kit-stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NationalityAndTaxCountryPickerComponent implements OnChanges {
  private readonly collator = new Intl.Collator(inject(LOCALE_ID));
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);
  private readonly label = viewChild.required('label', { read: ElementRef });

  readonly countryList = input.required<readonly Country[]>();
  readonly selectionList = input.required<readonly TaxCountry[]>();
  readonly selectionListLabel = input.required<string>();
  readonly maxNumberOfSelectedItems = input.required<number>();
  readonly numberOfVisibleCountries = input.required<number>();
  readonly selectItem = output<Country>();
  readonly editItem = output<TaxCountry>();
  readonly removeItem = output<TaxCountry>();
  readonly loadMoreItems = output();

  protected readonly selection = computed(() => this.selectionList().map((country) => this.toRow(country)));
  /**
   * Also true if the given selection is already longer than the maximum.
   */
  protected readonly isFull = computed(() => this.selectionList().length >= this.maxNumberOfSelectedItems());

  protected readonly id = COUNTRIES_ID;
  protected readonly searchText = signal('');

  /**
   * Kept apart from the filter below, so that typing filters rows that are already translated and
   * sorted. The sort works on the new array from `map`, not on the input.
   */
  private readonly rows = computed(() =>
    this.countryList()
      .map((country) => this.toRow(country))
      .sort((one, other) => this.collator.compare(one.name, other.name)),
  );
  protected readonly offered = computed(() => {
    const selected = new Set(this.selectionList().map(({ countryCode }) => countryCode));
    // In lower case, because `hasName` compares with lower-case spellings. Spaces alone are
    // trimmed to nothing, which each name contains, so they hide no country.
    const text = this.searchText().trim().toLowerCase();
    return this.rows().filter(
      ({ country, name }) => !selected.has(country.countryCode) && hasName(country, name, text),
    );
  });
  /**
   * Cut after the search, so a match far down the alphabet is still found. With a limit of 15 and
   * 4 matches, all 4 are shown.
   */
  protected readonly visible = computed(() => this.offered().slice(0, this.numberOfVisibleCountries()));

  /** The pressed button has disappeared with its row, so the focus moves to the chosen countries. */
  ngOnChanges({ selectionList }: SimpleChanges): void {
    if (!selectionList || selectionList.firstChange) return;
    // An edited country comes back in a list of the same length, and then the search text and the
    // focus stay as they are.
    if (selectionList.previousValue.length === selectionList.currentValue.length) return;
    this.searchText.set('');
    // Waits until the new selection is rendered. The injector is passed because this hook runs
    // outside an injection context.
    afterNextRender(() => this.label().nativeElement.focus(), { injector: this.injector });
  }

  private toRow<T extends Country>(country: T) {
    const name: string = this.translate.instant(countryNameKey(country));
    return { country, name, flag: flagOf(country.countryCode) };
  }
}
