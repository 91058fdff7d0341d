import { booleanAttribute, ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, filter, merge, type Observable, switchMap, tap, timer } from 'rxjs';
import { PINCODE_LENGTH, type PincodeKey } from './pincode-key';

/** How long a wrong code stays visible. */
const ERROR_MS = 600;

/**
 * Shows how many digits of a code have been typed, and shakes if the code was wrong. With the class "boxed" each digit
 * has a box.
 */
@Component({
  selector: 'tmq-pincode-dots',
  imports: [TranslatePipe],
  template: `
    @for (place of places; track place) {
      <i [class.is-filled]="typed().length > place" [class.is-next]="typed().length === place" aria-hidden="true">{{
        showValue() ? typed()[place] : ''
      }}</i>
    }
    <span class="spoken" role="status">{{
      'login-pincode.digits-typed' | translate: { typed: typed().length, all: places.length }
    }}</span>
  `,
  styleUrl: './pincode-dots.component.css',
  host: {
    '[class.is-wrong]': 'isWrong()',
    '[class.is-correct]': 'state() === "correct"',
    '[class.shows-value]': 'showValue()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PincodeDotsComponent {
  readonly errorText$ = input<Observable<string | null | undefined>>(EMPTY);
  readonly state = input<'correct' | 'wrong'>();
  /** Shows the digits themselves, as for a one-time code. */
  readonly showValue = input(false, { transform: booleanAttribute });
  /** The error has been shown and the dots are empty again, so the keyboard must be reset, too. */
  readonly ready = output<void>();

  protected readonly places = Array.from({ length: PINCODE_LENGTH }, (_, place) => place);
  protected readonly typed = signal('');
  protected readonly isWrong = signal(false);

  constructor() {
    merge(
      toObservable(this.errorText$).pipe(switchMap((errors) => errors)),
      toObservable(this.state).pipe(filter((state) => state === 'wrong')),
    )
      .pipe(
        filter(Boolean),
        tap(() => this.isWrong.set(true)),
        switchMap(() => timer(ERROR_MS)),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.isWrong.set(false);
        this.typed.set('');
        this.ready.emit();
      });
  }

  setValue(key: PincodeKey): void {
    if (key === 'clear') this.typed.set('');
    else this.typed.update((typed) => (key === 'backspace' ? typed.slice(0, -1) : typed + key));
  }
}
