import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import { wideCardLogo } from './card-logos';

/** Shows a card's picture in full size, with a button if the card can be activated. */
@Component({
  selector: 'tmq-card-art-details',
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    <div class="card">
      @if (paymentCardArtSrc(); as src) {
        <img class="picture" [src]="src" [alt]="paymentCardArtAltText() ?? ''" animate.enter="kit-fade-in" />
      } @else if (paymentCardArtLoading()) {
        <span class="kit-skeleton"></span>
      } @else {
        <kit-icon class="missing" name="payment-card" size="lg" />
      }
    </div>
    @if (logo() || paymentCardArtError()) {
      <div class="strip">
        @if (logo(); as src) {
          <img [src]="src" height="31" [alt]="'card-details.card-provider-logo-alt' | translate" />
        }
        @if (paymentCardArtError()) {
          <p class="kit-muted kit-text-sm" [class.activation]="isActivationPossible()">
            {{ 'card-details.card-art-error-message' | translate }}
          </p>
        }
      </div>
    }
    @if (isActivationPossible()) {
      <button kitButton expand (click)="activateCardEvent.emit()">
        {{ 'card-details.activate-card' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
      width: 100%;
      max-width: 332px;
      margin-inline: auto;
    }
    .card {
      display: grid;
      aspect-ratio: 1.586;
      border-radius: 18px;
      overflow: clip;
      background: var(--kit-semi-light-shade);
    }
    .card > :not(.missing) {
      width: 100%;
      height: 100%;
      min-height: 0;
      border-radius: 0;
    }
    .missing {
      place-self: center;
      color: var(--kit-text-color-semi-dark);
    }
    .picture {
      object-fit: cover;
    }
    .strip {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
    .activation {
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardArtDetailsComponent {
  readonly paymentCardArtSrc = input<string | null>();
  readonly paymentCardArtAltText = input<string>();
  readonly paymentCardArtLoading = input(false);
  readonly paymentCardArtError = input(false);
  readonly cardType = input<string | null>();
  readonly isActivationPossible = input(false);
  readonly activateCardEvent = output();

  protected readonly logo = computed(() => (this.isActivationPossible() ? undefined : wideCardLogo(this.cardType())));
}
