/*
 * Shows products as cards to swipe through, each with a title, an optional text and an icon that
 * sets external links apart from the rest. A click sends the whole card up through both
 * components, as the parent needs its link and link type to open it. The slides get no tag, so
 * slide changes in this row aren't reported.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitCard, KitIcon } from '@tx-q7700/kit';
import type { ProductCard } from '../../gateway';
import { InspirationSlidesComponent } from './inspiration-slides.component';

@Component({
  selector: 'cx3-product-card',
  imports: [KitCard, KitIcon],
  template: `
    <kit-card
      hasPadding
      pressable
      [attr.data-testid]="'product-' + slideIndex()"
      (click)="productCardClicked.emit(productCard())"
    >
      <div class="row">
        <h3>{{ productCard().title }}</h3>
        <kit-icon [name]="productCard().linkType === 'external' ? 'external-link' : 'arrow-more'" />
      </div>
      @if (productCard().text; as text) {
        <p class="kit-muted">{{ text }}</p>
      }
    </kit-card>
  `,
  styleUrl: './slide-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductCardComponent {
  readonly productCard = input.required<ProductCard>();
  /**
   * Used only for the test id: the first card becomes 'product-0'.
   */
  readonly slideIndex = input.required<number>();
  readonly productCardClicked = output<ProductCard>();
}

/** Other products of the bank for investors. */
@Component({
  selector: 'cx3-product-card-slides',
  imports: [InspirationSlidesComponent, ProductCardComponent],
  template: `
    <cx3-inspiration-slides titleKey="home.inspiration.products.title">
      @for (card of productCards(); track card) {
        <cx3-product-card
          [productCard]="card"
          [slideIndex]="$index"
          (productCardClicked)="productCardClicked.emit($event)"
        />
      }
    </cx3-inspiration-slides>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductCardSlidesComponent {
  /**
   * The cards are tracked by object identity, so new objects with the same content get new card
   * components.
   */
  readonly productCards = input<readonly ProductCard[]>([]);
  readonly productCardClicked = output<ProductCard>();
}
