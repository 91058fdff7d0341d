/*
 * Decrypts the PIN on demand and controls how long it can be seen. The store supplies the
 * transport key and the encrypted PIN, while the decrypted digits live only in a signal of this
 * component. Pressing fills that signal and turns the display; releasing, leaving or hiding sends
 * a delay through one subject, whose subscription turns the display back and then empties the
 * signal. Failures go to the store and come back as the error to display.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitTitle } from '@tx-q7700/kit';
import { delay, NEVER, Subject, switchMap, tap, timer } from 'rxjs';
import { ErrorDisplayComponent, SpinnerWrapperComponent } from '../../core';
import { toGatewayError } from '../../core/contract';
import { ShowPinActions, ShowPinSelectors } from './contract';
import { PinEncryptionService } from './pin/pin-encryption.service';

/** In milliseconds. A shorter press counts as a tap, which shows the PIN for one second. */
const TAP = 500;
const SHOWN_AFTER_TAP = 1000;
/**
 * The digits stay this long after the display starts to turn back, so that they don't vanish in
 * mid-turn. It has to fit the duration of the transition in the styles.
 */
const TURN = 500;

/**
 * Shows a card's PIN while its button is held. The digits are parts of a picture. They are decrypted when the button is
 * pressed, and removed after the display has turned back.
 */
@Component({
  selector: 'tmq-show-pin-modal',
  imports: [ErrorDisplayComponent, KitButton, KitIcon, KitTitle, SpinnerWrapperComponent, TranslatePipe],
  templateUrl: './show-pin-modal.component.html',
  styles: `
    .content {
      display: grid;
      gap: var(--kit-space-s);
    }
    button {
      touch-action: none;
      user-select: none;
      -webkit-touch-callout: none;
    }
    .display {
      display: grid;
      height: 72px;
      margin-top: var(--kit-space-s);
      transform-style: preserve-3d;
      transition: transform var(--kit-duration-long) ease-in-out;
    }
    .face {
      grid-area: 1 / 1;
      display: flex;
      justify-content: center;
      backface-visibility: hidden;
      transform: rotateX(0deg); /* Firefox hides the back only of elements with a transform. */
    }
    .display.is-turned,
    .reveal {
      transform: rotateX(180deg);
    }
    .digit {
      display: inline-block;
      width: 40px;
      height: 72px;
      background: url('/assets/icons/micro/payment-cards/pin-sprite.png') 0 0 / cover;
    }
    /* The picture has dark digits, which need a light background in a dark contrast theme, too. */
    @media (forced-colors: active) {
      .digit {
        background-color: var(--kit-white);
        forced-color-adjust: none;
      }
    }
  `,
  host: {
    '(document:visibilitychange)': 'hide()',
    '(window:blur)': 'hide()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowPinModalComponent {
  private readonly encryption = inject(PinEncryptionService);
  private readonly store = inject(Store);

  readonly cardId = input.required<string>();
  readonly title = input('');

  /**
   * The card to which the stored data belongs, which may differ from the card of this modal.
   */
  private readonly ofCard = this.store.selectSignal(ShowPinSelectors.getPaymentCardId);
  private readonly transportKey = this.store.selectSignal(ShowPinSelectors.getTransportKey);
  private readonly encryptedPin = this.store.selectSignal(ShowPinSelectors.getEncryptedPin);
  private readonly failure = this.store.selectSignal(ShowPinSelectors.getPaymentCardPinError);
  protected readonly isLoading = this.store.selectSignal(ShowPinSelectors.getIsPinLoading);
  protected readonly error = computed(() => this.failure() && toGatewayError(this.failure()));

  /**
   * Outlasts isRevealed by the time of the turn, so digits can be present while the display is
   * already turning back.
   */
  protected readonly digits = signal<readonly string[]>([]);
  protected readonly isRevealed = signal(false);

  private isHeld = false;
  private pressedAt = 0;
  /** Emits how many milliseconds the PIN stays visible; undefined while the button is held. */
  private readonly remaining = new Subject<number | undefined>();

  constructor() {
    // A new value cancels whatever the previous one had started. Pressing again while the display
    // turns back therefore switches to NEVER, and the pending removal of the digits doesn't
    // happen.
    this.remaining
      .pipe(
        switchMap((remaining) =>
          remaining === undefined
            ? NEVER
            : timer(remaining).pipe(
                tap(() => this.isRevealed.set(false)),
                delay(TURN),
              ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.digits.set([]));
    inject(Platform)
      .pause.pipe(takeUntilDestroyed())
      .subscribe(() => this.hide());
  }

  protected load(): void {
    this.store.dispatch(ShowPinActions.preparePin({ cardId: this.cardId() }));
  }

  /** The picture starts with an empty cell, followed by the digits 1 to 9 and then 0. */
  protected positionOf(digit: string): number {
    // '1' gives 10, '9' gives 90 and '0' gives 100. A character that isn't a digit isn't found,
    // which gives 0, the empty cell.
    return ('1234567890'.indexOf(digit) + 1) * 10;
  }

  protected press(): void {
    const [transportKey, encryptedPin] = [this.transportKey(), this.encryptedPin()];
    // Does nothing while the button is already held, before both the key and the PIN have arrived,
    // or if they belong to another card.
    if (this.isHeld || !transportKey || !encryptedPin || this.ofCard() !== this.cardId()) return;
    try {
      this.digits.set([...this.encryption.decryptPin(encryptedPin, transportKey)]);
    } catch (error) {
      // isHeld is still false here, so the release that follows this press has no effect.
      this.store.dispatch(ShowPinActions.error({ cardId: this.cardId(), error }));
      return;
    }
    this.isHeld = true;
    this.pressedAt = Date.now();
    this.isRevealed.set(true);
    this.remaining.next(undefined);
  }

  /**
   * A press of 100 ms leaves the PIN visible for another 1000 ms, one of 3000 ms hides it without
   * further delay. After hide() has run, isHeld is false and a late release changes nothing.
   */
  protected release(): void {
    if (!this.isHeld) return;
    this.isHeld = false;
    this.remaining.next(Date.now() - this.pressedAt < TAP ? SHOWN_AFTER_TAP : 0);
  }

  /**
   * Browsers also send a leave event after the end of a touch. By then isHeld is false, so the
   * second after a tap isn't cut short.
   */
  protected leave(): void {
    if (this.isHeld) this.hide();
  }

  /** Hides the PIN at once, also during the second after a tap. */
  protected hide(): void {
    this.isHeld = false;
    // Without this check, a call while the display turns back would start the wait for removing
    // the digits anew.
    if (this.isRevealed()) this.remaining.next(0);
  }

  /** A screen reader may click without pressing the button first. */
  protected tap({ detail }: MouseEvent): void {
    // detail is 0 for a click without a pointer; a real one has been handled by press() and
    // release(). Calling both in a row counts as a tap, so the PIN shows for one second.
    if (detail || this.digits().length) return;
    this.press();
    this.release();
  }
}
