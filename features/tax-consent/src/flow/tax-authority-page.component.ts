/*
 * Sends a challenge to a page in a frame and turns the message that comes back into a single
 * `answered` event. The constructor starts to listen before anything is sent, so an early answer
 * isn't lost. After the first render, `open` submits the hidden form, whose target is the frame,
 * or fills the frame with the mock page in mock mode. The spinner stays until the frame has loaded
 * after that.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitSpinner } from '@tx-q7700/kit';
import { filter, fromEvent, map, take } from 'rxjs';
import { TaxService } from '../tax.service';
import type { TaxConsentMessage } from './tax-consent-message';

/**
 * Shows the tax authority's page in a frame that can't navigate the app to another page. The challenge is sent in the
 * body of a POST request. In an address it would stay in the browser's history and in the servers' logs.
 */
@Component({
  selector: 'app-tax-authority-page',
  imports: [KitSpinner, TranslatePipe],
  template: `
    <form #form hidden method="post" target="tax-authority" [action]="address">
      <input type="hidden" name="challenge" [value]="challenge()" />
    </form>
    <iframe
      #frame
      name="tax-authority"
      sandbox="allow-forms allow-popups allow-popups-to-escape-sandbox allow-same-origin allow-scripts"
      [title]="'tax-consent.title' | translate"
      (load)="isLoading.set(!isSent)"
    ></iframe>
    @if (isLoading()) {
      <kit-spinner />
    }
  `,
  styleUrl: './tax-authority-page.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxAuthorityPageComponent {
  private readonly props = inject(STATIC_MODULE_PROPS);
  private readonly window = inject(WINDOW_TOKEN);

  readonly challenge = input.required<string>();
  /** Emits true if the customer has consented, and false if he has refused. */
  readonly answered = output<boolean>();

  private readonly form = viewChild.required<ElementRef<HTMLFormElement>>('form');
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');
  protected readonly address = inject(TaxService).getSubmitUrl();
  /**
   * The mock page is set through `srcdoc` and has the app's own origin, because the sandbox
   * contains `allow-same-origin`. Without that entry its origin would be opaque and its answer
   * would be ignored.
   */
  private readonly origin = this.props.mockEnabled ? this.window.origin : new URL(this.address).origin;
  protected readonly isLoading = signal(true);
  /**
   * Tells the two kinds of load events apart. The empty frame may fire one before anything is
   * sent, which keeps `isLoading` true; a later one sets it to false.
   */
  protected isSent = false;

  constructor() {
    // A message counts only if its origin and its source window both match, since other frames can
    // have the same origin. The frame is looked up when a message arrives, as it doesn't exist yet
    // at this point. Only `isGiven: true` is a consent; a missing or different value is emitted as
    // false.
    fromEvent<MessageEvent<TaxConsentMessage | undefined>>(this.window, 'message')
      .pipe(
        filter(({ origin, source }) => origin === this.origin && source === this.frame().nativeElement.contentWindow),
        map(({ data }) => data),
        filter((message) => message?.type === 'tax-consent'),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe((message) => this.answered.emit(message?.isGiven === true));
    // The form with its challenge and the frame exist only after the first render.
    afterNextRender(() => this.open());
  }

  private async open(): Promise<void> {
    const { locale, mockEnabled, deployUrl } = this.props;
    this.isSent = true;
    if (!mockEnabled) return this.form().nativeElement.submit();
    // Imported here, so that the mock page is loaded only in mock mode.
    const { mockPage } = await import('./mock-page');
    this.frame().nativeElement.srcdoc = mockPage(locale, `${deployUrl}assets/`);
  }
}
