/*
 * Shows countries as a row of cards to swipe through, each with a flag if the country has a code.
 * Data goes down through inputs, and a click sends the whole card up unchanged, first from the
 * card to the row and then to the row's parent. Heading, swiping and the reporting of slide
 * changes are left to the slides component around the cards.
 */
import { flagOf } from '@tx-q7700/corvelle-sdk';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitAvatar, KitCard } from '@tx-q7700/kit';
import { TrackTag } from '../../shell';
import type { CountryCard } from '../../gateway';
import { InspirationSlidesComponent } from './inspiration-slides.component';

@Component({
  selector: 'cx3-country-card',
  imports: [KitAvatar, KitCard],
  template: `
    <kit-card hasPadding pressable (click)="countryCardSelected.emit(countryCard())">
      <div class="row">
        @if (countryCard().countryCode; as code) {
          <kit-avatar size="sm" stroke [imageSrc]="flagOf(code)" />
        }
        <h3>{{ countryCard().name }}</h3>
      </div>
    </kit-card>
  `,
  styleUrl: './slide-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryCardComponent {
  readonly countryCard = input.required<CountryCard>();
  readonly countryCardSelected = output<CountryCard>();

  /**
   * A template can only use members of its class, so the imported function needs this field.
   */
  protected readonly flagOf = flagOf;
}

/** The countries whose securities the customer can look at. */
@Component({
  selector: 'cx3-country-slides',
  imports: [CountryCardComponent, InspirationSlidesComponent],
  template: `
    <cx3-inspiration-slides titleKey="home.inspiration.countries.title" size="small" [tag]="tag">
      @for (card of countryCards(); track card.id) {
        <cx3-country-card [countryCard]="card" (countryCardSelected)="countryCardSelected.emit($event)" />
      }
    </cx3-inspiration-slides>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountrySlidesComponent {
  readonly countryCards = input<readonly CountryCard[]>([]);
  readonly countryCardSelected = output<CountryCard>();

  /**
   * Passing this tag to the slides component is what makes it report slide changes for this row.
   */
  protected readonly tag = TrackTag.INSPIRATION_COUNTRY_LIST;
}
