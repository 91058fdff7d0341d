/*
 * Draws a progress circle around an icon from two independent inputs: `progress` fills the circle
 * and picks the icon, `isOnTrack` picks the colour. A goal at 100 percent that is not on track
 * thus has a check mark in the warning colour.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitIcon, KitProgressCircle } from '@tx-q7700/kit';

/** Shows the progress of a goal in percent, and whether the goal will be reached in time. */
@Component({
  selector: 'qzi-status-circle',
  imports: [DecimalPipe, KitAvatar, KitIcon, KitProgressCircle, TranslatePipe],
  template: `
    <kit-progress-circle
      role="img"
      size="md"
      [value]="progress()"
      [themeColor]="isOnTrack() ? 'success' : 'warning'"
      [attr.aria-label]="'qz-investment.status-circle.aria' | translate: { progress: (progress() || 0 | number) }"
    >
      <kit-avatar themeColor="white">
        <kit-icon [name]="progress() >= 100 ? 'checkmark-selected' : 'piggybank'" />
      </kit-avatar>
    </kit-progress-circle>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusCircleComponent {
  readonly isOnTrack = input(false);
  /**
   * The check mark needs at least 100, so 99.9 still shows the piggy bank.
   */
  readonly progress = input(0);
}
