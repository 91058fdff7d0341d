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
/** The part of the way from which on a slide counts as meant. */
const ENOUGH = 0.9;
/** A longer or wider touch is no tap: the customer may have hesitated before he slides. */
const TAP_MS = 500;
const TAP_PX = 10;
let count = 0;

/** Confirms once, when it has been slid to the end or held by key. After a short tap it asks, and confirms on a yes. */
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
      (pointercancel)="release()"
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
  private grabbed?: { x: number; way: number; time: number };
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    this.destroyRef.onDestroy(() => clearTimeout(this.timer));
  }

  protected grab(event: PointerEvent): void {
    if (this.isConfirmed()) return;
    const button = event.currentTarget as HTMLElement;
    const track = button.parentElement as HTMLElement;
    button.setPointerCapture(event.pointerId);
    this.grabbed = { x: event.clientX, way: track.clientWidth - button.offsetWidth, time: event.timeStamp };
  }

  protected drag({ clientX }: PointerEvent): void {
    if (!this.grabbed) return;
    const { x, way } = this.grabbed;
    this.position.set(Math.min(1, Math.max(0, (clientX - x) / way)));
  }

  protected release(event?: PointerEvent): void {
    if (!this.grabbed) return;
    const { x, time } = this.grabbed;
    this.grabbed = undefined;
    if (this.position() >= ENOUGH) return this.confirm();
    this.position.set(0);
    if (event && event.timeStamp - time < TAP_MS && Math.abs(event.clientX - x) < TAP_PX) void this.ask();
  }

  protected hold(event: KeyboardEvent): void {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    if (event.repeat || this.timer || this.isConfirmed()) return;
    this.isHeld.set(true);
    this.timer = setTimeout(() => this.confirm(), HOLD_MS);
  }

  protected letGo(event?: Event): void {
    // Some browsers turn the release of Space into a click, which would confirm.
    event?.preventDefault();
    clearTimeout(this.timer);
    this.timer = undefined;
    this.isHeld.set(false);
  }

  /** A screen reader can neither slide nor hold; its own gesture comes without a pointer. */
  protected press({ detail }: MouseEvent): void {
    if (detail === 0) this.confirm();
  }

  /** For customers who can't slide. */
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
