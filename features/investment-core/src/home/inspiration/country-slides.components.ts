import { flagOf } from '@tx-q7700/corvelle-sdk';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitSectionHeader, KitSlides } from '@tx-q7700/kit';
import { TrackService, TrackTag, TrackUserAction } from '../../core';
import type { CountryCard } from '../../shared';
import { SlideOptionsService } from './slide-options.service';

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

  protected readonly flagOf = flagOf;
}

/** Where in the world there are securities to buy. */
@Component({
  selector: 'cx3-country-slides',
  imports: [CountryCardComponent, KitSectionHeader, KitSlides, TranslatePipe],
  template: `
    @let title = 'home.inspiration.countries.title' | translate;
    <kit-section-header [title]="title" />
    <kit-slides
      [attr.aria-label]="title"
      [inView]="inView"
      showNavigation
      [index]="index"
      (indexChange)="onSlideChange($event)"
    >
      @for (card of countryCards(); track card.id) {
        <cx3-country-card [countryCard]="card" (countryCardSelected)="countryCardSelected.emit($event)" />
      }
    </kit-slides>
  `,
  styleUrl: './slides.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountrySlidesComponent {
  private readonly tracking = inject(TrackService);

  readonly countryCards = input<readonly CountryCard[]>([]);
  readonly countryCardSelected = output<CountryCard>();

  protected readonly inView = inject(SlideOptionsService).getOptions('small');
  protected index = 0;

  protected onSlideChange(index: number): void {
    this.tracking.trackSlideChange(TrackUserAction.CX3_CHANGE_SLIDE, this.index, index, {
      tag: TrackTag.INSPIRATION_COUNTRY_LIST,
    });
    this.index = index;
  }
}
