/*
 * Connects the picker to the forms library: the registry learns which component draws the type
 * `country-picker` and how to create its state.
 */
import { inject, type ModuleWithProviders, NgModule } from '@angular/core';
import { DynamicFormRegistryService, type PageElementContext } from '@tx-q7700/forms';
import { COUNTRY_FLAG_URLS, type CountryFlagUrls } from './country-flag-urls';
import { CountryPickerInstance, type CountryPickerModel } from './country-picker-instance';
import { CountryPickerComponent } from './country-picker.component';

/** Registers the country picker, so that forms can use it. */
@NgModule()
export class CountryPickerModule {
  constructor() {
    inject(DynamicFormRegistryService).registerPageElement({
      type: 'country-picker',
      componentClass: CountryPickerComponent,
      // Each call creates a new instance, so two questions in a form don't share a selection.
      factory: ({ model, data }: PageElementContext<CountryPickerModel>) => new CountryPickerInstance(model, data),
    });
  }

  /**
   * Supplies the flag paths, which the list component injects and can't be created without.
   */
  static forRoot({ countryFlagUrls }: { countryFlagUrls: CountryFlagUrls }): ModuleWithProviders<CountryPickerModule> {
    return {
      ngModule: CountryPickerModule,
      providers: [{ provide: COUNTRY_FLAG_URLS, useValue: countryFlagUrls }],
    };
  }
}
