/*
 * Shows the selected countries above a search field and the remaining countries. The
 * `CountryPickerInstance` owns all of the selection: clicks in either list call it, and its
 * streams then redraw both lists. A change of the selection also empties the search field, and
 * `settle` then takes care of the focus.
 */
import { AsyncPipe } from '@angular/common';
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { KitSectionHeader } from '@tx-q7700/kit';
import type { CountryPickerInstance } from './country-picker-instance';
import { CountryPickerListComponent } from './country-picker-list.component';
import { CountryPickerSearchComponent } from './country-picker-search.component';
import { CountryPickerTranslatePipe } from './country-picker-translate.pipe';

/** A question that the customer answers by selecting countries. */
@Component({
  selector: 'cvx-country-picker',
  imports: [
    AsyncPipe,
    CountryPickerListComponent,
    CountryPickerSearchComponent,
    CountryPickerTranslatePipe,
    KitSectionHeader,
  ],
  host: { class: 'kit-stack', tabindex: '-1', '[class.ng-invalid]': '!instance().isValid()' },
  template: `
    <cvx-country-picker-list
      [countryList$]="instance().selectedCountries$"
      [listLabel]="'selected-countries' | translate"
      (selectItem)="instance().removeCountry($event); settle()"
    />
    <div>
      @if ((instance().selectedCountries$ | async)?.length) {
        <kit-section-header [title]="'other-countries' | translate" />
      }
      <cvx-country-picker-search (onSearch)="instance().doSearch($event)" />
      <cvx-country-picker-list
        [countryList$]="instance().filteredCountries$"
        (selectItem)="instance().selectCountry($event); settle()"
      />
      @if ((instance().filteredCountries$ | async)?.length === 0) {
        <p>{{ 'no-match' | translate }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      outline: none;
    }
    cvx-country-picker-list:empty {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryPickerComponent implements AfterViewInit {
  /**
   * Handed to `takeUntilDestroyed` below, which can't inject it by itself in `ngAfterViewInit`,
   * outside an injection context.
   */
  private readonly destroyed = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly searchField = viewChild.required(CountryPickerSearchComponent);
  readonly instance = input.required<CountryPickerInstance>();

  /**
   * The search field is a required view query and can't be read before the view exists. The stream
   * repeats its current value to a new subscriber, so the field is also emptied once at the start.
   * Setting `query` also cancels a search that is still waiting for the customer to stop typing.
   */
  ngAfterViewInit(): void {
    this.instance()
      .selectedCountries$.pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(() => (this.searchField().query = ''));
  }

  /**
   * The clicked button disappears with its row. Moves the focus to the picker, so that keyboard users don't lose their
   * place.
   */
  protected settle(): void {
    // Works because the host has a `tabindex` of -1, which lets code focus it without adding a
    // stop for the tab key. Without `preventScroll` the browser could scroll the page to the
    // picker after a click far down the list.
    this.element.focus({ preventScroll: true });
  }
}
