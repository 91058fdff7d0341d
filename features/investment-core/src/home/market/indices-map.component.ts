/*
 * Draws a map on which countries and index tooltips work as one. Both the outlines and the
 * tooltips write the active country on hover and read it for their highlight, so pointing at one
 * lights up the other. A click on either emits an index. Everything is matched by the lower-case
 * country code, and a country stands for the first index in `items` that has its code.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { InvestmentReturnComponent } from '../../kit';
import type { MarketIndexDetail } from '../../gateway';

/** The name and today's change of an index, shown next to its country. */
@Component({
  selector: 'cx3-index-tooltip',
  imports: [InvestmentReturnComponent],
  template: `
    <span class="kit-bold">{{ index().shortName }}</span>
    <cx3-investment-return size="xs" [percentage]="index().deltaQuotePercent" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IndexTooltipComponent {
  readonly index = input.required<MarketIndexDetail>();
}

/**
 * A map of the Nordic countries with their indices. Hidden from screen readers, because the list beside it contains the
 * same indices.
 */
@Component({
  selector: 'cx3-indices-map',
  imports: [IndexTooltipComponent],
  host: { 'aria-hidden': 'true' },
  template: `
    @for (tooltip of tooltips(); track tooltip.index.id) {
      <cx3-index-tooltip
        [id]="tooltip.id"
        [hidden]="!tooltip.id"
        [class.is-active]="tooltip.country === activeCountry()"
        [index]="tooltip.index"
        (click)="indexSelected.emit(tooltip.index)"
        (pointerenter)="activeCountry.set(tooltip.country)"
        (pointerleave)="activeCountry.set(undefined)"
      />
    }
    <svg viewBox="0 0 386 508">
      <path
        id="no"
        d="M94 364 102 361 105 343 117 331 115 310 125 296 116 283 115 268 117 241 127 217 143 217 146 202 141 196 152 181 153 154 166 148 175 127 174 112 181 100 194 98 196 82 216 86 222 65 233 60 242 74 259 73 270 79 277 64 277 48 287 40 295 34 311 48 312 66 313 52 320 48 328 44 314 38 325 26 298 12 287 6 268 4 250 14 229 31 208 40 194 50 182 67 162 68 154 88 168 91 156 115 141 130 134 151 124 175 107 193 92 211 72 229 50 246 25 265 14 283 8 307 7 328 4 352 6 374 20 396 38 396 57 380 74 367 85 352 89 342 89 358z"
      />
      @for (country of countries; track country.code) {
        <path
          class="country"
          [id]="country.code"
          [attr.d]="country.outline"
          [class.is-active]="country.code === activeCountry()"
          (click)="selectCountry(country.code)"
          (pointerenter)="enter(country.code)"
          (pointerleave)="activeCountry.set(undefined)"
        />
      }
    </svg>
  `,
  styleUrl: './indices-map.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IndicesMapComponent {
  /**
   * The order matters: if a country has several indices, the first one gets the tooltip and the
   * click on the outline.
   */
  readonly items = input<readonly MarketIndexDetail[]>([]);
  readonly indexSelected = output<MarketIndexDetail>();

  /**
   * The countries that react to the pointer. A code must be in lower case to match `countryOf`,
   * and it is also used as the element id of the outline and as part of the tooltip's id. The `no`
   * outline is drawn directly in the template and is not in this list, so it does not react, and
   * an index with that country gets no visible tooltip.
   */
  protected readonly countries = [
    {
      code: 'fi',
      outline:
        'M272 163 266 139 260 121 259 100 253 94 234 82 222 65 233 60 242 74 259 73 270 79 277 64 277 48 287 40 295 34 311 48 312 66 311 85 330 103 326 130 345 166 345 190 360 211 356 226 382 250 372 280 344 320 324 324 303 332 274 340 262 328 247 313 248 289 244 268 242 247 258 226 274 205 289 187 286 172z',
    },
    {
      code: 'se',
      outline:
        'M94 364 102 361 105 343 117 331 115 310 125 296 116 283 115 268 117 241 127 217 143 217 146 202 141 196 152 181 153 154 166 148 175 127 174 112 181 100 194 98 196 82 216 86 222 65 234 82 253 94 259 100 260 121 266 139 272 163 251 163 240 178 239 196 233 220 213 235 197 256 189 274 187 301 188 316 204 328 214 343 201 367 184 379 179 403 174 433 165 454 145 454 138 472 119 476 115 463 110 448 114 436 103 412 98 394 93 376z',
    },
    {
      code: 'dk',
      outline:
        'M40 490 36 472 34 457 39 436 47 424 64 420 71 409 81 404 78 421 74 433 83 444 78 452 70 454 64 466 57 478 58 492zM62 474 74 469 78 478 74 486 64 482zM84 466 96 458 108 454 109 468 103 480 99 488 93 482 85 478zM80 492 94 490 99 494 90 499zM144 478 152 482 149 488 144 485z',
    },
  ];
  /** The country that the pointer is on, or whose tooltip it is on. */
  protected readonly activeCountry = signal<string | undefined>(undefined);
  /** Only the first index of each country is shown on the map. The other tooltips are hidden. */
  protected readonly tooltips = computed(() =>
    this.items().map((index) => {
      const country = countryOf(index);
      // Two conditions must hold: the country has an outline in `countries`, and this very object
      // is the first match for it. With indices for `DK`, `dk` and `US`, the first gets
      // `tooltip-dk`, the second fails the comparison with `find`, and the third has no outline.
      const hasPlace = this.countries.some(({ code }) => code === country) && this.find(country) === index;
      // The id doubles as the visibility flag: the template hides a tooltip without one. It also
      // keeps element ids unique when a country has several indices.
      return { index, country, id: hasPlace ? `tooltip-${country}` : '' };
    }),
  );

  /**
   * A click on a country without an index does nothing, as there is nothing to lead to.
   */
  protected selectCountry(code: string): void {
    const index = this.find(code);
    if (index) this.indexSelected.emit(index);
  }

  protected enter(code: string): void {
    // A country without an index is not highlighted, so that it doesn't look as if it could be
    // pressed.
    if (this.find(code)) this.activeCountry.set(code);
  }

  /**
   * Returns the first match in input order. `tooltips`, `enter` and `selectCountry` all rely on
   * it, which is why the tooltip shown and the index opened from the outline are the same.
   */
  private find(code: string): MarketIndexDetail | undefined {
    return this.items().find((index) => countryOf(index) === code);
  }
}

/**
 * Makes `DK` and `dk` the same country. Being a `const` below the class, it may be used only in
 * code that runs after the module has been evaluated, as the methods above do.
 */
const countryOf = ({ exchangeCountry }: MarketIndexDetail) => exchangeCountry.toLowerCase();
