import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { Observable } from 'rxjs';
import { KitIcon } from '../icons';
import { Overlays } from '../overlays/overlays';
import { wording } from '../page/wording';

const HOLD_MS = 1000;
/** How far the button must be slid to confirm, as a share of the full distance. */
const CONFIRM_FROM = 0.9;
/** A touch that is longer or moves further is not a tap: the customer may have started to slide and stopped. */
const TAP_MS = 500;
const TAP_PX = 10;
let count = 0;

/**
 * A button that confirms when the customer slides it to the end or holds a key. A short tap opens a question instead.
 * Emits `confirmed` only once.
 */
@Component({
  selector: 'kit-slide-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitIcon],
  host: {
    class: 'kit-slide-button',
    '[class.is-held]': 'isHeld()',
    '[class.is-confirmed]': 'isConfirmed()',
    '[class.is-disabled]': 'disabled()',
    '[style.--kit-slide]': 'position()',
  },
  template: `
    <span class="text" [id]="id"><ng-content /></span>
    <button
      type="button"
      [attr.aria-labelledby]="id"
      [disabled]="disabled()"
      [attr.aria-disabled]="isConfirmed()"
      (pointerdown)="grab($event)"
      (pointermove)="drag($event)"
      (pointerup)="release($event)"
      (pointercancel)="slideBack()"
      (keydown)="hold($event)"
      (keyup)="letGo($event)"
      (blur)="letGo()"
      (click)="press($event)"
    >
      <kit-icon [name]="isConfirmed() ? 'checkmark-selected' : 'arrow-forward'" />
    </button>
  `,
})
export class KitSlideButton {
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly confirmed = output<void>();

  protected readonly id = `kit-slide-${++count}`;
  protected readonly position = signal(0);
  protected readonly isHeld = signal(false);
  protected readonly isConfirmed = signal(false);
  private readonly overlays = inject(Overlays);
  private readonly destroyRef = inject(DestroyRef);
  private readonly texts = {
    title: wording('Vil du godkende?', 'Do you want to approve?'),
    okBtn: wording('Godkend', 'Approve'),
    cancelBtn: wording('Annuller', 'Cancel'),
  };
  private grabbed?: { x: number; distance: number; time: number };
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    this.destroyRef.onDestroy(() => clearTimeout(this.timer));
  }

  protected grab(event: PointerEvent): void {
    if (this.isConfirmed()) return;
    const button = event.currentTarget as HTMLElement;
    const track = button.parentElement as HTMLElement;
    button.setPointerCapture(event.pointerId);
    this.grabbed = { x: event.clientX, distance: track.clientWidth - button.offsetWidth, time: event.timeStamp };
  }

  protected drag({ clientX }: PointerEvent): void {
    if (!this.grabbed) return;
    const { x, distance } = this.grabbed;
    this.position.set(Math.min(1, Math.max(0, (clientX - x) / distance)));
  }

  protected release(event: PointerEvent): void {
    if (!this.grabbed) return;
    const { x, time } = this.grabbed;
    if (this.position() >= CONFIRM_FROM) this.confirm();
    else if (event.timeStamp - time < TAP_MS && Math.abs(event.clientX - x) < TAP_PX) void this.ask();
    this.slideBack();
  }

  /** Also called if a phone call or a gesture of the system interrupts the touch: the customer hasn't let go. */
  protected slideBack(): void {
    this.grabbed = undefined;
    if (!this.isConfirmed()) this.position.set(0);
  }

  protected hold(event: KeyboardEvent): void {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    if (event.repeat || this.timer || this.isConfirmed()) return;
    this.isHeld.set(true);
    this.timer = setTimeout(() => this.confirm(), HOLD_MS);
  }

  protected letGo(event?: Event): void {
    // Some browsers fire a click when Space is released, which would confirm at once.
    event?.preventDefault();
    clearTimeout(this.timer);
    this.timer = undefined;
    this.isHeld.set(false);
  }

  /** Screen readers can't slide or hold. Their click has no pointer (`detail` is 0) and confirms at once. */
  protected press({ detail }: MouseEvent): void {
    if (detail === 0) this.confirm();
  }

  /** Asks for a yes in an alert, for customers who can't slide. */
  private async ask(): Promise<void> {
    const closeOn = new Observable<void>((closed) => this.destroyRef.onDestroy(() => closed.next()));
    if (await this.overlays.showAlert({ ...this.texts, closeOn })) this.confirm();
  }

  private confirm(): void {
    this.letGo();
    if (this.isConfirmed()) return;
    this.position.set(1);
    this.isConfirmed.set(true);
    this.confirmed.emit();
  }
}
