/*
 * Handles a tap in two ways: the signal fills the stars at once, and the subject sends the same
 * index through a delay before the parent hears of it. The customer sees the reaction immediately,
 * while the parent can replace the question without cutting off a quick correction. Indexes count
 * from 0 inside the component and become 1 to 5 in the output.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitIcon } from '@tx-q7700/kit';
import { debounceTime, map, Subject } from 'rxjs';
import type { AppRatingProps } from './app-rating-config';

/**
 * Each tap restarts this period. Taps at 0 ms and 50 ms lead to one rating, at 150 ms, for the
 * second tap.
 */
const QUIET_PERIOD_IN_MS = 100;

/** Five stars. If the customer taps several of them quickly, only the last tap counts. */
@Component({
  selector: 'tmq-oip-star-rating',
  imports: [KitIcon, TranslatePipe],
  template: `
    @let texts = config().starsRatingConfiguration;
    <p id="star-rating-question" class="kit-center">{{ texts?.description }}</p>
    <div class="stars" role="group" aria-labelledby="star-rating-question">
      @for (star of stars; track star) {
        <button
          type="button"
          [id]="'star-' + (star + 1)"
          [attr.aria-label]="'appRating.stars' | translate: { stars: star + 1, of: stars.length }"
          [attr.aria-pressed]="tapped() === star"
          (click)="tap(star)"
        >
          <kit-icon size="lg" [customName]="tapped() >= star ? 'star-filled' : 'star-empty'" />
        </button>
      }
    </div>
    <div class="ends">
      <span>{{ texts?.disagreeText }}</span>
      <span>{{ texts?.agreeText }}</span>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, max-content);
      justify-content: center;
    }
    p {
      white-space: pre-line;
    }
    .stars {
      display: flex;
      justify-content: center;
    }
    /* With large text the stars move closer together, so that they stay in one row. */
    button {
      display: grid;
      flex: 0 1 calc(var(--kit-touch) + var(--kit-space-xs));
      place-items: center;
      min-width: 0;
      padding: 0;
      min-height: var(--kit-touch);
      border: 0;
      border-radius: var(--kit-radius-small);
      background: none;
      color: inherit;
    }
    .ends {
      display: flex;
      justify-content: space-between;
      gap: var(--kit-space-m);
      font-size: var(--kit-font-size-sm);
    }
    .ends > :last-child {
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StarRatingComponent {
  readonly config = input<AppRatingProps>({});

  /**
   * A star is filled if its index is not above the tapped one. A tap on index 2 fills 0, 1 and 2
   * and emits 3. With -1 none is filled.
   */
  protected readonly stars = [0, 1, 2, 3, 4];
  /** The index of the tapped star; -1 before the first tap. */
  protected readonly tapped = signal(-1);
  /**
   * Must be declared before `starSelected`, whose initializer reads it.
   */
  private readonly taps = new Subject<number>();

  /** Emits the number of stars, from 1 to 5. */
  readonly starSelected = outputFromObservable(
    this.taps.pipe(
      debounceTime(QUIET_PERIOD_IN_MS),
      map((star) => star + 1),
    ),
  );

  protected tap(star: number): void {
    this.tapped.set(star);
    // Repeated taps on the same star aren't filtered out: they restart the quiet period too, and a
    // later one emits the same rating again.
    this.taps.next(star);
  }
}
