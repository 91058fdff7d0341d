/*
 * Takes a stream of countries, works out the address of each flag and has an output for the
 * country picked. It changes no selection itself, so the same list serves for adding and for
 * removing, depending on what the parent binds to `selectItem`.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitAvatar, KitButton, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { Observable } from 'rxjs';
import { COUNTRY_FLAG_URLS } from './country-flag-urls';
import type { Country } from './country-picker-instance';
import { CountryPickerTranslatePipe } from './country-picker-translate.pipe';

/** A list of countries. Each has a button that adds or removes it. */
@Component({
  selector: 'cvx-country-picker-list',
  imports: [AsyncPipe, CountryPickerTranslatePipe, KitAvatar, KitButton, KitCard, KitIcon, KitItem, KitSectionHeader],
  templateUrl: './country-picker-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryPickerListComponent {
  private readonly deployUrl = inject(STATIC_MODULE_PROPS).deployUrl;
  private readonly flagUrls = inject(COUNTRY_FLAG_URLS);

  readonly countryList$ = input.required<Observable<readonly Country[]>>();
  readonly listLabel = input('');
  readonly selectItem = output<Country>();

  /**
   * Expects a lower-case code, since `SE` would miss the entry `se` and get the `xx` flag. The two
   * parts are joined without a separator, so the slash must come from one of them.
   */
  protected flagUrl({ countryCode }: Country): string {
    return `${this.deployUrl}${this.flagUrls[countryCode] ?? this.flagUrls['xx']}`;
  }
}
