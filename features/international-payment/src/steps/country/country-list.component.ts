/*
 * Renders a card with one clickable row per country: flag, title-cased name and upper-cased code.
 * It keeps no selection of its own: a click only emits the country, and a row gets its checkmark
 * and bold name when the parent passes a new `selectedCountry`. The selected row is recognised by
 * `name`, while rows are tracked by `code`, so neither should occur twice in `countries`.
 */
import { flagOf } from '@tx-q7700/corvelle-sdk';
import { TitleCasePipe, UpperCasePipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import type { Country } from '../../contract';

@Component({
  selector: 'app-country-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitCard, KitIcon, KitItem, TitleCasePipe, UpperCasePipe],
  template: `
    <kit-card>
      @for (country of countries(); track country.code) {
        @let isSelected = country.name === selectedCountry()?.name;
        <kit-item
          selectable
          data-testid="creditor-country-item"
          [selected]="isSelected"
          [disclosure]="showDisclosureArrow() ? 'arrow-more' : undefined"
          (click)="selectCountry.emit(country)"
        >
          <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(country.code)" />
          <h3 [class.kit-bold]="isSelected">{{ country.name | titlecase }}</h3>
          <p>{{ country.code | uppercase }}</p>
          @if (isSelected) {
            <kit-icon slot="end" name="checkmark-selected" themeColor="primary" />
          }
        </kit-item>
      }
    </kit-card>
  `,
})
export class CountryListComponent {
  readonly countries = input<readonly Country[]>([]);
  readonly selectedCountry = input<Country | null>(null);
  /**
   * The transform lets a bare `showDisclosureArrow` attribute, which arrives as an empty string,
   * count as true.
   */
  readonly showDisclosureArrow = input(false, { transform: booleanAttribute });
  readonly selectCountry = output<Country>();

  /**
   * A template can reach only class members, so the imported function is exposed as one.
   */
  protected readonly flagOf = flagOf;
}
