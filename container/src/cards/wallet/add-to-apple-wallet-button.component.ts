import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { KitButton } from '@tx-q7700/kit';
import { ApplePayService } from './apple-pay.service';
import { AddToWalletButtonStatus } from './contract';

/** How long the layout needs after the screen has turned, in milliseconds. */
const TURN = 350;
/** The button's area counts as still if it hasn't moved for this long, in milliseconds. */
const REST = 100;

/**
 * Leaves space for the wallet's own button, which the phone draws above the page. Mock mode shows a normal button
 * instead.
 */
@Component({
  selector: 'tmq-add-to-apple-wallet-button',
  imports: [KitButton],
  template: `
    <div #addToAppleWalletButtonContainer class="area">
      @if (revealButton() && isMockButton()) {
        <button kitButton size="lg" themeColor="dark" expand [disabled]="buttonDisabled()" (click)="press()">
          Add To Apple Wallet (mock)
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
    }
    .area {
      min-height: 56px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddToAppleWalletButtonComponent {
  private readonly wallet = inject(ApplePayService);
  private readonly area = viewChild.required<ElementRef<HTMLElement>>('addToAppleWalletButtonContainer');

  readonly buttonDisabled = input(false);
  /** Becomes false when the button is pressed. */
  readonly revealButton = model(false);
  readonly addToAppleWalletButtonPressed = output<void>();

  protected readonly isMockButton = signal(false);
  /** True while a modal is open above this element: the wallet's button would cover the modal. */
  private readonly isCovered = signal(false);
  private readonly isShown = computed(() => this.revealButton() && !this.isCovered());
  private isWaiting = false;
  private isDestroyed = false;
  private turning?: ReturnType<typeof setTimeout>;

  constructor() {
    this.wallet.attachRotationObserver(this);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const covers = new MutationObserver(() => this.isCovered.set(!!host.closest('[inert]')));
    afterNextRender(() => covers.observe(host.closest('ion-app > *, body > *')!, { attributeFilter: ['inert'] }));
    afterRenderEffect(() => {
      const [isShown] = [this.isShown(), this.buttonDisabled()];
      untracked(() => void (isShown ? this.show() : this.wallet.removeAddToAppleWalletButton()));
    });
    inject(DestroyRef).onDestroy(() => {
      this.isDestroyed = true;
      covers.disconnect();
      clearTimeout(this.turning);
      this.wallet.detachRotationObserver(this);
      void this.wallet.removeAddToAppleWalletButton();
    });
  }

  didRotate(): void {
    clearTimeout(this.turning);
    this.turning = setTimeout(() => {
      if (this.isShown()) void this.show();
    }, TURN);
  }

  protected press(): void {
    if (this.isDestroyed || !this.isShown() || this.buttonDisabled()) return;
    this.revealButton.set(false);
    this.addToAppleWalletButtonPressed.emit();
  }

  private async show(): Promise<void> {
    const { x, y, width, height } = await this.getRestingPlace();
    if (!height || this.isDestroyed || !this.isShown()) return;
    const status = await this.wallet.showAddToAppleWalletButton({
      x: `${x}`,
      y: `${y}`,
      width: `${width}`,
      height: `${height}`,
      disabled: this.buttonDisabled(),
    });
    void this.waitForPress();
    this.isMockButton.set(status === AddToWalletButtonStatus.ParentMustRenderMockButton);
    // Meanwhile the button was pressed, covered or closed.
    if (this.isDestroyed || !this.isShown()) await this.wallet.removeAddToAppleWalletButton();
  }

  /** Waits until the modal has stopped sliding in, because the wallet's button doesn't move with it. */
  private async getRestingPlace(): Promise<DOMRect> {
    const measure = () => this.area().nativeElement.getBoundingClientRect();
    for (let before = measure(); ;) {
      await new Promise((resolve) => setTimeout(resolve, REST));
      const place = measure();
      if (place.x === before.x && place.y === before.y && place.width === before.width) return place;
      before = place;
    }
  }

  /** Waits only once, even if the button is placed several times, because each press must add only one card. */
  private async waitForPress(): Promise<void> {
    if (this.isWaiting) return;
    this.isWaiting = true;
    const isPressed = await this.wallet.detectAddToAppleWalletButtonPress().then(
      () => true,
      // The button has been removed. It is watched again when it is shown again.
      () => false,
    );
    this.isWaiting = false;
    if (isPressed) this.press();
  }
}
