/*
 * Draws one button for each of the two networks and reports the customer's choice to the parent.
 * `segments` works out the name and logo of both buttons with `lookOf` whenever an input changes.
 * A click goes through `onSelectSegment`, which stores the choice in `selected` and emits it. The
 * highlight follows `selected` through a class on the host.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { KitIcon } from '@tx-q7700/kit';
import type { PaymentNetworkSegment } from './payment-network';

/**
 * In lower case, because `lookOf` compares the lowered name. A name added here needs a matching
 * `-icon.svg` file in the assets.
 */
const LOGOS = ['visa', 'mastercard', 'dankort'];

/** Lets the customer choose between the two networks of a card. */
@Component({
  selector: 'tmq-paymentcard-type-selector',
  imports: [KitIcon],
  template: `
    @for (segment of segments(); track segment.id) {
      <button
        type="button"
        [attr.aria-label]="segment.network"
        [attr.aria-pressed]="selected() === segment.id"
        (click)="onSelectSegment(segment.id)"
      >
        @if (segment.logo) {
          <img alt="" height="22" [src]="segment.logo" />
        } @else if (segment.network) {
          <kit-icon name="payment-card" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: inline-grid;
      grid-template-columns: 1fr 1fr;
      padding: 3px;
      border-radius: var(--kit-radius-round);
      background: var(--kit-semi-light-shade);
    }
    /* The highlight behind the selected network. */
    :host::before {
      content: '';
      position: absolute;
      inset: 3px auto 3px 3px;
      width: calc(50% - 3px);
      border-radius: inherit;
      background: var(--kit-surface);
      transition: translate 0.1s linear;
    }
    :host(.secondary)::before {
      translate: 100%;
    }
    button {
      position: relative;
      display: grid;
      place-items: center;
      width: 56px;
      height: 30px;
      border-radius: inherit;
    }
    /* Makes the clickable area larger than the visible button. */
    button::after {
      content: '';
      position: absolute;
      inset: -19px 0 -19px -19px;
    }
    button:last-child::after {
      inset: -19px -19px -19px 0;
    }
    img {
      border-radius: 4px;
      mix-blend-mode: multiply;
    }
  `,
  host: { role: 'group', '[class.secondary]': 'selected() === "secondary"' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCardTypeSelectorComponent {
  readonly primaryPaymentNetwork = input<string>();
  readonly secondaryPaymentNetwork = input<string>();
  readonly segmentSelect = output<PaymentNetworkSegment>();

  /**
   * The first choice isn't emitted, so the parent has to start with `primary` too.
   */
  protected readonly selected = signal<PaymentNetworkSegment>('primary');
  protected readonly segments = computed(() => [
    { id: 'primary' as const, ...lookOf(this.primaryPaymentNetwork()) },
    { id: 'secondary' as const, ...lookOf(this.secondaryPaymentNetwork()) },
  ]);

  protected onSelectSegment(segment: PaymentNetworkSegment): void {
    // A click on the network that is already selected emits nothing.
    if (segment === this.selected()) return;
    this.selected.set(segment);
    this.segmentSelect.emit(segment);
  }
}

/**
 * `VISA` gives the name `Visa` and the logo `visa-icon.svg`. A name without a logo, such as
 * `unknown`, gives `Unknown` and the general card icon. Without a name the button stays empty, and
 * the `&&` keeps the code from reading a first letter that isn't there.
 */
function lookOf(network = '') {
  const name = network.toLowerCase();
  return {
    network: name && name[0].toUpperCase() + name.slice(1),
    logo: LOGOS.includes(name) ? `assets/images/micro/payment-cards/${name}-icon.svg` : undefined,
  };
}
