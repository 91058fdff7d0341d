/*
 * Collects the creditor's address as free text together with a country that is picked in a modal.
 * The text lives in a form control with validators and the country in a separate signal, so the
 * footer has to check both. Opening the modal creates a subject, and the modal answers by emitting
 * the country on it. Submitting stores the cleaned text with the country code, while the history
 * keeps the raw text and the whole country for a return to this step.
 */
import { flagOf } from '@tx-q7700/corvelle-sdk';
import { TitleCasePipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitItem, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { Subject } from 'rxjs';
import { COUNTRIES, type Country, CREDITOR_ADDRESS, FREQUENT_COUNTRIES } from '../../contract';
import { FooterComponent, HeaderComponent, stepController } from '../chrome';
import { CountryModalComponent } from '../country/country-modal.component';
import { plainText, requiredText, specialCharsWarning } from './allowed-text';
import { TextFieldComponent } from './text-field.component';

interface AddressHistory {
  /**
   * The text as typed. It is not yet trimmed, and its quotes are not yet straightened.
   */
  address: string;
  country: Country | null;
}

/** Asks for the creditor's address. Its country may be another one than that of the account. */
@Component({
  selector: 'app-creditor-address',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FooterComponent,
    HeaderComponent,
    KitAvatar,
    KitCard,
    KitItem,
    KitSectionHeader,
    TextFieldComponent,
    TitleCasePipe,
    TranslatePipe,
    UpperCasePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.creditor-address.header" />
    <app-text-field
      multiline
      testId="creditor-address-input"
      label="create-payment.views.creditor-address.address-label"
      [control]="address"
      [maxLength]="maxLengthInput"
      [warning]="warning()"
    />
    <section>
      <kit-section-header [title]="'create-payment.views.creditor-address.country-label' | translate" />
      <kit-card id="creditor-address-country">
        <kit-item selectable disclosure="arrow-more" data-testid="country-selector-button" (click)="openCountryModal()">
          @if (selectedCountry(); as country) {
            <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(country.code)" />
          }
          @if (selectedCountry(); as country) {
            <h3 data-testid="selected-country-name">{{ country.name | titlecase }}</h3>
            <p data-testid="selected-country-code">{{ country.code | uppercase }}</p>
          } @else {
            <h3>{{ 'create-payment.views.creditor-address.choose-country-label' | translate }}</h3>
          }
        </kit-item>
      </kit-card>
    </section>
    <app-footer
      [nextDisabled]="address.invalid || (!selectedCountry() && 'creditor-address-country')"
      (nextClicked)="submitCreditorAddress()"
    />
  `,
})
export class CreditorAddressComponent {
  /**
   * Has to be the first of these fields, because `address` and `selectedCountry` take their
   * initial values from its history. The callback reads those two later, once they exist.
   */
  private readonly controller = stepController<AddressHistory>(() => this.getHistory());
  private readonly overlays = inject(Overlays);

  protected readonly flagOf = flagOf;
  /**
   * Shared by the validator and the text field, so that both apply the same limit.
   */
  protected readonly maxLengthInput = 140;
  protected readonly address = new FormControl(this.controller.history?.address ?? '', {
    nonNullable: true,
    validators: requiredText(this.maxLengthInput),
  });
  /**
   * Has to be called in an initializer, since it uses `inject` and `toSignal`, and after
   * `address`, which it observes. It starts out empty, so a restored address causes no warning
   * until the status of the control is next updated.
   */
  protected readonly warning = specialCharsWarning(this.address, 'ipf_creditor_address_invalid_input_event');
  /**
   * Starts as null on the first visit. The country of the account is not taken over, so the
   * customer has to choose one.
   */
  protected readonly selectedCountry = signal(this.controller.history?.country ?? null);

  protected openCountryModal(): void {
    // A new subject for each opening, because the modal completes it after one choice. A reused
    // one would ignore the second choice.
    const countrySelected = new Subject<Country>();
    // Subscribed before the modal opens, since a plain `Subject` does not repeat missed values. If
    // the modal is closed without a choice, nothing is emitted and the earlier country stays.
    this.controller.subscribe(countrySelected, (country) => this.selectedCountry.set(country));
    this.overlays.showModal({
      component: CountryModalComponent,
      componentProps: {
        initiallySelectedCountry: this.selectedCountry(),
        countries: this.controller.getState(COUNTRIES),
        frequentCountries: this.controller.getState(FREQUENT_COUNTRIES),
        countrySelected,
      },
    });
  }

  /**
   * The template hands the footer true for an invalid address, but the id of the country card when
   * only the country is absent.
   */
  protected submitCreditorAddress(): void {
    const country = this.selectedCountry();
    // Without a country the step stays open and stores nothing. The check also narrows the type
    // for the lines below.
    if (!country) return;
    // Only the country's code goes into the payment state, not its name.
    this.controller.produceState(CREDITOR_ADDRESS, { address: plainText(this.address), countryCode: country.code });
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): AddressHistory {
    return { address: this.address.value, country: this.selectedCountry() };
  }
}
