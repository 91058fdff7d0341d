/*
 * Draws a row of star buttons, fills them up to the pressed one and emits the rating. Positions
 * are counted from 0 inside the component, while the label and the emitted value count from 1.
 */
import { ChangeDetectionStrategy, Component, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitIcon } from '@tx-q7700/kit';

/** Five stars. The customer presses one of them to give his rating. */
@Component({
  selector: 'cx3-star-rating',
  imports: [KitIcon, TranslatePipe],
  template: `
    <div role="group" [attr.aria-label]="'rating-in-app.modal-title' | translate">
      @for (star of stars; track star) {
        <button
          type="button"
          [attr.aria-label]="'rating-in-app.stars' | translate: { stars: star + 1, of: stars.length }"
          (click)="select(star)"
        >
          <kit-icon size="lg" [customName]="rating() >= star ? 'star-filled' : 'star-empty'" />
        </button>
      }
    </div>
  `,
  styles: `
    div {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--kit-space-xs);
    }
    button {
      display: grid;
      place-items: center;
      min-width: var(--kit-touch);
      min-height: var(--kit-touch);
      border: 0;
      border-radius: var(--kit-radius-small);
      background: none;
      color: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StarRatingComponent {
  /** Emits the number of stars, from 1 to 5. */
  readonly starSelected = output<number>();

  /**
   * The length is also the maximum that the label announces, so a longer list would change the
   * rating scale.
   */
  protected readonly stars = [0, 1, 2, 3, 4];
  /** The index of the last filled star, or -1. */
  protected readonly rating = signal(-1);

  /**
   * Pressing the third star passes 2: the stars 0, 1 and 2 are filled, and 3 is emitted. Pressing
   * another star emits again, so a parent that wants one answer must remove the stars.
   */
  protected select(star: number): void {
    this.rating.set(star);
    this.starSelected.emit(star + 1);
  }
}
