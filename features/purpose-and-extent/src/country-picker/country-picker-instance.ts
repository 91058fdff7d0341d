/*
 * Holds the state of one country question: the chosen countries, the search text and the answer
 * sent to the form. `chosen` feeds the screen and is sorted by name, while `selected` decides the
 * codes in the answer and their order. The two must change together, so adding and removing first
 * update `chosen` and then call `report`, which updates the map and emits the events. The
 * remaining countries are derived from `chosen` and the search text.
 */
import type { DynamicFormData, PageElementEvent, PageElementInstance, PageElementModel } from '@tx-q7700/forms';
import { BehaviorSubject, combineLatest, map, type Observable, Subject } from 'rxjs';

export interface Country {
  /**
   * In lower case in the lists this class emits, whatever case the model uses.
   */
  countryCode: string;
  countryName: string;
  status?: 'selected';
}

export interface CountryPickerModel extends PageElementModel {
  key: string;
  options: readonly Country[];
}

/**
 * Knows the selected and the remaining countries of a question. The answer contains the country codes in upper case.
 */
export class CountryPickerInstance implements PageElementInstance<CountryPickerModel> {
  private readonly events = new Subject<PageElementEvent>();
  private readonly searchText = new BehaviorSubject('');
  private readonly chosen: BehaviorSubject<readonly Country[]>;

  readonly events$ = this.events.asObservable();
  readonly required: boolean;
  /**
   * Whether a country is selected, by its code. A removed country becomes false instead of being deleted, so that it
   * keeps its position in the answer if it is selected again.
   */
  readonly selected = new Map<string, boolean>();
  readonly selectedCountries$: Observable<readonly Country[]>;
  readonly filteredCountries$: Observable<readonly Country[]>;

  constructor(
    readonly model: CountryPickerModel,
    data: DynamicFormData,
  ) {
    this.required = model.validators?.some(({ type }) => type === 'required') ?? false;
    const stored = data[model.key];
    // Anything but an array counts as no answer, and codes that don't match an option exactly are
    // dropped. With the options ZM, AT and SE, the answer `['SE', 'se', 'XX']` leaves just SE.
    const countries = (Array.isArray(stored) ? stored : [])
      .map((code) => model.options.find(({ countryCode }) => countryCode === code))
      .filter((country) => country !== undefined);
    // Filled in the stored order, before the sorting by name below, so the answer keeps the order
    // it came in.
    for (const { countryCode } of countries) this.selected.set(countryCode.toUpperCase(), true);
    this.chosen = new BehaviorSubject<readonly Country[]>(
      byName(countries.map((country) => asSelected(inLowerCase(country)))),
    );

    this.selectedCountries$ = this.chosen.asObservable();
    const options = model.options.map(inLowerCase);
    // Both sources hold a current value, so a subscriber gets a list at once, and a new one when
    // either changes.
    this.filteredCountries$ = combineLatest([this.chosen, this.searchText]).pipe(
      map(([chosen, text]) => {
        const codes = new Set(chosen.map(({ countryCode }) => countryCode));
        // An empty text is contained in every name, so it filters nothing out.
        const searched = text.trim().toLowerCase();
        return options.filter(
          ({ countryCode, countryName }) => !codes.has(countryCode) && countryName.toLowerCase().includes(searched),
        );
      }),
    );
  }

  get selectedCountries(): readonly Country[] {
    return this.chosen.value;
  }

  doSearch(text: string): void {
    this.searchText.next(text);
  }

  /**
   * Expects an entry of `filteredCountries$`, which is in lower case and not chosen yet.
   */
  selectCountry(country: Country): void {
    this.chosen.next(byName([...this.selectedCountries, asSelected(country)]));
    this.searchText.next('');
    this.report(country, true);
  }

  /**
   * Compares objects, not codes: the entry must come from `selectedCountries`, since an option
   * with the same code is a different object.
   */
  removeCountry(entry: Country): void {
    this.chosen.next(this.selectedCountries.filter((country) => country !== entry));
    this.report(entry, false);
  }

  isValid(): boolean {
    return !this.required || this.answer().length > 0;
  }

  /**
   * Validity is read before and after the map changes, and is emitted only if it flipped. Removing
   * the last country of a required question sends an empty answer first, then `valid: false`.
   */
  private report({ countryCode }: Country, isSelected: boolean): void {
    const wasValid = this.isValid();
    this.selected.set(countryCode.toUpperCase(), isSelected);
    this.events.next({ type: 'data', data: { [this.model.key]: this.answer() } });
    if (this.isValid() !== wasValid) this.events.next({ type: 'validity', valid: !wasValid });
  }

  private answer(): string[] {
    return [...this.selected].filter(([, isSelected]) => isSelected).map(([code]) => code);
  }
}

const inLowerCase = ({ countryCode, countryName }: Country): Country => ({
  countryCode: countryCode.toLowerCase(),
  countryName,
});
const asSelected = (country: Country): Country => ({ ...country, status: 'selected' });

/** Sorts by character codes, not by the rules of a language. */
const byName = (countries: readonly Country[]) =>
  countries.toSorted((one, other) =>
    one.countryName < other.countryName ? -1 : Number(one.countryName > other.countryName),
  );
