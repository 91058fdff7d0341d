/*
 * Tests the country picker on two levels. `create` builds an instance without Angular and records
 * what it emits, while `show` renders the component around such an instance and drives it by
 * clicks and typing on a fake clock. The last test checks the translation pipe alone.
 */
import { TestBed } from '@angular/core/testing';
import { LOCALE_ID } from '@angular/core';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import type { DynamicFormData, PageElementEvent } from '@tx-q7700/forms';
import { afterEach, expect, test, vi } from 'vitest';
import { COUNTRY_FLAG_URLS } from './country-flag-urls';
import { type Country, CountryPickerInstance } from './country-picker-instance';
import { CountryPickerTranslatePipe } from './country-picker-translate.pipe';
import { CountryPickerComponent } from './country-picker.component';

/**
 * Neither sorted by name nor by code, so the tests can tell the two lists apart: the remaining
 * countries keep this order, the selected ones are sorted.
 */
const options: Country[] = [
  { countryCode: 'ZM', countryName: 'Zambia' },
  { countryCode: 'AT', countryName: 'Østrig' },
  { countryCode: 'SE', countryName: 'Sverige' },
];

/**
 * The question is required unless a test passes other validators.
 */
function create(data: DynamicFormData = {}, validators = [{ type: 'required' }]) {
  const instance = new CountryPickerInstance({ type: 'country-picker', key: 'countries', options, validators }, data);
  const events: PageElementEvent[] = [];
  instance.events$.subscribe((event) => events.push(event));
  let left: readonly Country[] = [];
  // Replaced on each emission, so `left` and `add` work on the latest list. A country that the
  // search hides can't be added.
  instance.filteredCountries$.subscribe((countries) => (left = countries));
  return {
    instance,
    chosen: () => instance.selectedCountries.map(({ countryCode }) => countryCode),
    left: () => left.map(({ countryCode }) => countryCode),
    add: (code: string) => instance.selectCountry(left.find(({ countryCode }) => countryCode === code)!),
    remove: (code: string) =>
      instance.removeCountry(instance.selectedCountries.find(({ countryCode }) => countryCode === code)!),
    // Empties the record, so each call returns just the events since the previous one. Data events
    // are reduced to the answer itself.
    emitted: () => events.splice(0).map((event) => (event.type === 'data' ? event.data['countries'] : event)),
  };
}

// In the second case Zambia comes before Østrig because `Z` has a lower character code than `Ø`,
// although the stored answer has them the other way round.
test.each([
  ['no answer yet', undefined, [], false],
  ['an earlier answer, by name and not by alphabet', ['AT', 'ZM'], ['zm', 'at'], true],
  ['codes that are no option, or only in another case', ['SE', 'se', 'XX'], ['se'], true],
  ['nothing but unknown codes', ['at'], [], false],
])('starts with %s', (_, countries, chosen, isValid) => {
  const picker = create({ countries });
  expect(picker.chosen()).toEqual(chosen);
  expect(picker.instance.isValid()).toBe(isValid);
  // Without the validator the same answers are valid, even an empty one.
  expect(create({ countries }, []).instance.isValid()).toBe(true);
});

test('emits the answer after each change, and the validity only if it has changed', () => {
  const { add, remove, emitted } = create();
  add('zm');
  expect(emitted()).toEqual([['ZM'], { type: 'validity', valid: true }]);
  add('at');
  expect(emitted()).toEqual([['ZM', 'AT']]);
  // ZM returns to its place before AT, because its entry in the map was only set to false in
  // between.
  remove('zm');
  add('zm');
  expect(emitted()).toEqual([['AT'], ['ZM', 'AT']]);
  remove('zm');
  remove('at');
  expect(emitted()).toEqual([['AT'], [], { type: 'validity', valid: false }]);
});

test('offers the remaining countries that match the search, ignoring case and spaces at the end', () => {
  const { add, instance, left, remove } = create();
  add('zm');
  // Trimmed and put in lower case, this becomes `øst`, which is contained in `østrig`.
  instance.doSearch('øST ');
  expect(left()).toEqual(['at']);
  remove('zm');
  expect(left()).toEqual(['at']);
  // Selecting resets the search, so Zambia and Sverige are both offered again, in the order of the
  // options.
  add('at');
  expect(left()).toEqual(['zm', 'se']);
});

async function show(data: DynamicFormData = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      { provide: COUNTRY_FLAG_URLS, useValue: { se: 'flags/se.svg', xx: 'flags/xx.svg' } },
    ],
  });
  const { instance } = create(data);
  const fixture = TestBed.createComponent(CountryPickerComponent);
  fixture.componentRef.setInput('instance', instance);
  // The first rendering finishes on the real clock. The fake one starts afterwards, so that the
  // tests control the pause of the search.
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const field = page.querySelector('input')!;
  vi.useFakeTimers();
  return {
    page,
    field,
    /** The names of all buttons. Those of the selected countries come first. */
    rows: () => [...page.querySelectorAll('button')].map((button) => button.getAttribute('aria-label')),
    press(name: string) {
      const button = page.querySelector<HTMLElement>(`[aria-label="${name}"]`)!;
      // A click from code ignores `pointer-events`, so the helper skips a button that a mouse
      // couldn't reach.
      if (getComputedStyle(button).pointerEvents !== 'none') button.click();
      fixture.detectChanges();
    },
    // The default wait equals the pause of the search field, so a shorter one leaves the search
    // pending. The event must be an `InputEvent`, as the field treats other events as a request
    // for all countries.
    type(text: string, wait = 300) {
      field.value = text;
      field.dispatchEvent(new InputEvent('input'));
      vi.advanceTimersByTime(wait);
      fixture.detectChanges();
    },
    clickField() {
      field.click();
      vi.advanceTimersByTime(300);
      fixture.detectChanges();
    },
  };
}
// The fake clock would otherwise stay on for the next test, whose `show` waits for its rendering
// on the real one.
afterEach(() => vi.useRealTimers());

// The selected Sverige comes first and has its own flag. Zambia and Østrig have no entry in the
// paths given to `show`, so both get `xx`.
test('shows the flag of each country, or the one for unknown countries', async () => {
  const { page } = await show({ countries: ['SE'] });
  const flags = [...page.querySelectorAll('img')].map(({ src }) => src.replace(/.*\//, ''));
  expect(flags).toEqual(['se.svg', 'xx.svg', 'xx.svg']);
});

test('selecting a country clears the search and cancels a waiting one', async () => {
  const { field, press, rows, type } = await show();
  // Matches anywhere in a name, so Østrig is found as well as Sverige.
  type('s');
  expect(rows()).toEqual(['Tilføj Østrig', 'Tilføj Sverige']);
  press('Tilføj Sverige');
  expect([field.value, rows()]).toEqual(['', ['Fjern Sverige', 'Tilføj Zambia', 'Tilføj Østrig']]);
  // The same text searches again, because emptying the field sent undefined in between. Otherwise
  // `distinctUntilChanged` would drop the second `s`.
  type('s');
  expect(rows()).toEqual(['Fjern Sverige', 'Tilføj Østrig']);

  // One millisecond before the pause ends the search is still waiting. Removing a country cancels
  // it, so the 300 ms that follow bring no result for `zam`.
  type('zam', 299);
  press('Fjern Sverige');
  vi.advanceTimersByTime(300);
  expect(rows()).toEqual(['Tilføj Østrig', 'Tilføj Sverige']);
});

test('a click into the field shows all countries again', async () => {
  const { clickField, rows, type } = await show();
  type('zam');
  expect(rows()).toEqual(['Tilføj Zambia']);
  // The click is no `InputEvent`, so it sends an empty text, which matches all three countries
  // after the pause.
  clickField();
  expect(rows()).toHaveLength(3);
});

// Any locale other than exactly `en` gets the Danish texts, as `de` shows. A key without a text
// comes back unchanged.
test.each([
  ['en', 'Chosen countries'],
  ['da', 'Valgte lande'],
  ['de', 'Valgte lande'],
])('uses the language of the app (%s)', (locale, text) => {
  TestBed.configureTestingModule({ providers: [CountryPickerTranslatePipe, { provide: LOCALE_ID, useValue: locale }] });
  const pipe = TestBed.inject(CountryPickerTranslatePipe);
  expect([pipe.transform('selected-countries'), pipe.transform('unknown')]).toEqual([text, 'unknown']);
});
