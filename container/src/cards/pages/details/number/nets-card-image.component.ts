/*
 * Asks for the data of the card's picture once, when the component starts, and turns it into an
 * iframe and the message that its page waits for. `frameOf` splits the address off the response
 * and checks it, and the result goes into the `frame` signal. An error in the request or in that
 * check sets `hasFailed` instead. The template shows a spinner while neither signal is set, then
 * either the iframe with labels on top or an alert. After the iframe has loaded, `onIFrameLoad`
 * posts the message to it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  DOCUMENT,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { TranslatePipe } from '@ngx-translate/core';
import { KitPlaceholder } from '@tx-q7700/kit';
import { map } from 'rxjs';
import { type CardImage, NetsCardImageService } from './nets-card-image.service';
import { PaymentCardDetailsLabelsComponent } from './payment-card-details-labels.component';

/**
 * Address, origin and message come from one response and stay together, so the message is always
 * posted to the origin of the page that it belongs to.
 */
interface Frame {
  readonly address: SafeResourceUrl;
  readonly origin: string;
  readonly message: Omit<CardImage, 'javascriptUri'>;
}

/** Shows a card's number, expiry date and security code, in an iframe with a page of the card's provider. */
@Component({
  selector: 'tmq-nets-card-image',
  imports: [KitPlaceholder, PaymentCardDetailsLabelsComponent, TranslatePipe],
  template: `
    @if (frame(); as frame) {
      <iframe
        #page
        [title]="'card-details.card-number.button.show' | translate"
        [src]="frame.address"
        (load)="onIFrameLoad(page, frame)"
      ></iframe>
      <tmq-payment-card-details-labels [cardHolderName]="cardHolderName()" [paymentNetwork]="paymentNetwork()" />
    } @else if (hasFailed()) {
      <div class="failed" role="alert">
        <p class="kit-bold">{{ 'card-details.card-number.error.heading' | translate }}</p>
        <p>{{ 'card-details.card-number.error.details' | translate }}</p>
      </div>
    } @else {
      <kit-placeholder shape="spinner" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      color: var(--kit-white);
    }
    iframe {
      width: 100%;
      height: 100%;
      border: 0;
    }
    .failed,
    kit-placeholder {
      place-self: center;
      padding: var(--kit-space-s);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NetsCardImageComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly document = inject(DOCUMENT);
  private readonly images = inject(NetsCardImageService);
  private readonly sanitizer = inject(DomSanitizer);

  readonly panId = input.required<string>();
  readonly cardHolderName = input<string>();
  readonly paymentNetwork = input<string>();

  protected readonly frame = signal<Frame | undefined>(undefined);
  protected readonly hasFailed = signal(false);

  ngOnInit(): void {
    // `panId` is read once here, so a later change of the input doesn't load another image.
    this.images
      .getCardImageId({ panId: this.panId() })
      .pipe(
        map((image) => this.frameOf(image)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: (frame) => this.frame.set(frame), error: () => this.hasFailed.set(true) });
  }

  /** The provider's page draws nothing until it receives the message. */
  protected onIFrameLoad({ contentDocument, contentWindow }: HTMLIFrameElement, { message, origin }: Frame): void {
    // The frame also fires `load` for the empty page that it starts with.
    if (contentDocument?.URL !== 'about:blank') contentWindow?.postMessage(message, origin);
  }

  /** Accepts only https pages and pages of the app's own origin. */
  private frameOf({ javascriptUri, ...message }: CardImage): Frame {
    // A relative address is resolved against the app's base, so `/page` gets the app's own origin.
    // An address that can't be parsed makes `URL` throw, which ends in `hasFailed` like a failed
    // request.
    const { href, origin, protocol } = new URL(javascriptUri, this.document.baseURI);
    if (protocol !== 'https:' && origin !== this.document.location.origin) throw new Error('No page of the provider');
    // Angular refuses a plain string as the `src` of an iframe. The bypass turns off its check, so
    // the test above has to come first.
    return { address: this.sanitizer.bypassSecurityTrustResourceUrl(href), origin, message };
  }
}
