/*
 * Presents the product in a card with a logo and a button to read more. The card appears once
 * there is a product; a missing description leaves the paragraph empty. A click is reported to the
 * parent through an output, so what happens next is decided there.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard } from '@tx-q7700/kit';
import { BrolantaLogoComponent, ClickTelemetryDirective } from '@tx-q7700/mortgage';
import type { CalculationOutcome } from './calculation-outcome';

/** Name and short description of the new loan. */
@Component({
  selector: 'app-product-description',
  imports: [BrolantaLogoComponent, ClickTelemetryDirective, KitButton, KitCard, TranslatePipe],
  template: `
    @if (loanProduct(); as product) {
      <kit-card hasPadding>
        <h2>{{ product.displayName }}</h2>
        <p>{{ product.productDescription?.description }}</p>
        <div class="footer">
          <app-brolanta-logo />
          <button
            kitButton
            size="sm"
            attentionLevel="3"
            data-testid="read-more"
            appClicked="product-description-read-more"
            (click)="readMoreClick.emit()"
          >
            {{ 'brolanta-mortgage-calculation.product-description.read-more' | translate }}
          </button>
        </div>
      </kit-card>
    }
  `,
  styles: `
    h2 {
      font-size: inherit;
    }
    p {
      margin-top: var(--kit-space-xs);
    }
    .footer {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-xs);
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductDescriptionComponent {
  /**
   * The type is taken from CalculationOutcome, so it follows a change there.
   */
  readonly loanProduct = input<CalculationOutcome['loanProduct']>();
  /**
   * Emits without a value: the parent already has the product that it passed in.
   */
  readonly readMoreClick = output();
}
