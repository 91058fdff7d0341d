import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardLogoComponent } from './card-logo.component';

/** Shows a card's small picture in a row (`slot="start"`), or the logo of its network until the picture is loaded. */
@Component({
  selector: 'tmq-card-art',
  imports: [CardLogoComponent, TranslatePipe],
  template: `
    @if (showCardArtFallback()) {
      <div class="fallback">
        <tmq-card-logo [cardType]="cardType()" [altText]="'card-details.card-provider-logo-alt' | translate" />
      </div>
    }
    @if (paymentCardArt(); as src) {
      <img class="picture" [src]="src" width="56" alt="" />
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      width: 56px;
      height: 35px;
      border-radius: 5px;
      overflow: clip;
    }
    :host > * {
      grid-area: 1 / 1;
    }
    .fallback {
      display: grid;
      place-items: center;
      background: #e3e9f0;
    }
    .picture {
      height: 35px;
      object-fit: cover;
      animation: fade 0.3s ease;
    }
    @keyframes fade {
      from {
        opacity: 0;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardArtComponent {
  readonly paymentCardArt = input<string | null>();
  readonly showCardArtFallback = input(false);
  readonly cardType = input<string | null>();
}
