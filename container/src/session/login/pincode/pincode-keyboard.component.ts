import { AsyncPipe } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { TranslatePipe } from '@ngx-translate/core';
import { KitIcon } from '@tx-q7700/kit';
import { map } from 'rxjs';
import { AppStateActions } from '../../../core/contract';
import { BiometricsSecuredStorage } from '../biometrics/biometrics-secured-storage.service';
import { PINCODE_LENGTH, type PincodeKey } from './pincode-key';

/** A click belongs to the last touch if it comes within this time. */
const CLICK_MS = 1000;

/**
 * The keys for a code of six digits. Digits from a real keyboard work as well. Place the dots separately on the page:
 *
 *     <tmq-pincode-dots #dots [errorText$]="errorText$" (ready)="keyboard.resetPincode()" />
 *     <tmq-pincode-keyboard #keyboard (keyEntered)="dots.setValue($event)" (pincodeEntered)="login($event)" />
 *
 * With the class "wide" the keys use the full width, as on the signing page.
 */
@Component({
  selector: 'tmq-pincode-keyboard',
  imports: [AsyncPipe, KitIcon, TranslatePipe],
  templateUrl: './pincode-keyboard.component.html',
  styleUrl: './pincode-keyboard.component.css',
  host: {
    role: 'group',
    '(document:keydown)': 'onKeydown($event)',
    '(touchend)': 'pressed.set(undefined)',
    '(touchcancel)': 'pressed.set(undefined)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PincodeKeyboardComponent {
  private readonly biometrics = inject(BiometricsSecuredStorage);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly showBiometricsButton = input(true, { transform: booleanAttribute });
  /** Each pressed key, for the dots. "clear" means that the keyboard has deleted the whole code. */
  readonly keyEntered = output<PincodeKey>();
  readonly pincodeEntered = output<string>();

  protected readonly digits: readonly PincodeKey[] = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];
  protected readonly pressed = signal<PincodeKey | undefined>(undefined);
  protected readonly biometricsUnavailable = signal(false);
  protected readonly isBiometricsEnabled$ = this.biometrics
    .getLoginSettings()
    .pipe(map(({ isEnabledOnLogin }) => isEnabledOnLogin));
  private readonly bio = toSignal(this.biometrics.getLoginSettings());
  protected readonly bioTypeText = computed(() => this.bio()?.biometricsTypeTranslation);
  protected readonly bioTypeIcon = computed(() => `biometrics-${this.bio()?.biometricsTypeIcon.replace('-id', '')}`);

  private pincode = '';
  private isAsking = false;
  /** The last touch, until its click may have come. */
  private touched?: { readonly key: PincodeKey; readonly at: number };

  constructor() {
    // The customer may return hours later, and doesn't remember that he has begun. A complete code is being checked.
    inject(Actions)
      .pipe(ofType(AppStateActions.suspend), takeUntilDestroyed())
      .subscribe(() => this.pincode.length < PINCODE_LENGTH && this.resetPincode());
  }

  /** Resets the keyboard: no digit is typed, and biometrics are offered again. */
  resetState(): void {
    this.biometricsUnavailable.set(false);
    this.resetPincode();
  }

  resetPincode(): void {
    this.pincode = '';
    this.keyEntered.emit('clear');
  }

  /** Reads the stored PIN by biometrics, and enters it for the customer. */
  async onBiometricsClicked(): Promise<void> {
    if (this.isAsking || this.pincode.length === PINCODE_LENGTH) return;
    this.isAsking = true;
    const pincode = await this.biometrics.getPincode().catch(() => {
      this.biometricsUnavailable.set(true);
      return undefined;
    });
    this.isAsking = false;
    if (!pincode) return;
    this.resetPincode();
    for (const digit of pincode) this.enter(digit as PincodeKey);
  }

  /** Enters the digit as soon as the finger touches the key, and cancels the click that would follow. */
  protected onTouch(event: Event, key: PincodeKey): void {
    event.preventDefault();
    this.pressed.set(key);
    this.touched = { key, at: event.timeStamp };
    this.enter(key);
  }

  /** A busy phone sends the click of a touch although it was cancelled. The touch has already entered the digit. */
  protected onClick({ timeStamp }: Event, key: PincodeKey): void {
    const { touched } = this;
    this.touched = undefined;
    if (touched?.key !== key || timeStamp - touched.at > CLICK_MS) this.enter(key);
  }

  private enter(key: PincodeKey): void {
    // A complete code can't be changed until it has been checked.
    if (this.pincode.length === PINCODE_LENGTH) return;
    this.pincode = key === 'backspace' ? this.pincode.slice(0, -1) : this.pincode + key;
    this.keyEntered.emit(key);
    if (this.pincode.length === PINCODE_LENGTH) this.pincodeEntered.emit(this.pincode);
  }

  protected onKeydown(event: KeyboardEvent): void {
    const isElsewhere = this.host.closest('[inert], .ion-page-hidden') || (event.target as Element).matches?.('input');
    if (isElsewhere || event.ctrlKey || event.altKey || event.metaKey) return;
    if (/^\d$/.test(event.key)) this.enter(event.key as PincodeKey);
    else if (event.key === 'Backspace') this.enter('backspace');
  }
}
