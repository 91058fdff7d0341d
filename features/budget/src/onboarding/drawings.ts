/*
 * Draws the pictures for the three steps of the introduction as inline SVG. The components take no
 * inputs and hold no state. They share one stylesheet, so a change to a class such as `tile`,
 * `quiet` or `chosen` affects several drawings at once. Texts are translated, while positions are
 * fixed numbers in the units of each `viewBox`, so a longer translation doesn't move or widen
 * anything around it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Three accounts, two of which are selected. */
@Component({
  selector: 'app-onboarding-images-overview',
  imports: [TranslatePipe],
  styleUrl: './drawings.css',
  template: `
    <svg viewBox="0 0 320 200">
      <circle class="glow" cx="160" cy="100" r="98" />
      <circle class="sun" cx="160" cy="100" r="62" />
      @for (account of accounts; track account.key) {
        <g [attr.transform]="'translate(' + account.x + ' ' + account.y + ')'">
          <rect class="tile" x=".5" y=".5" width="207" height="47" rx="14" />
          <rect [attr.class]="account.isChosen ? 'chosen' : 'quiet'" x="14" y="14" width="20" height="20" rx="6" />
          @if (account.isChosen) {
            <path class="mark" d="M19 24l4 4 7-8" />
          }
          <text x="46" y="28.500">{{ account.key | translate }}</text>
          <rect class="quiet" x="158" y="21" width="34" height="6" rx="3" />
        </g>
      }
    </svg>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingImagesOverviewComponent {
  /**
   * Each tile is 20 units further right and 56 further down than the one before. The last starts
   * at y 132 and ends near 180, within the height of 200, so a fourth at 188 would be cut off.
   * `key` is both the text and the identity for `track`, so it has to be unique.
   */
  protected readonly accounts = [
    { key: 'micro.budget.onboarding.images-overview.account1', x: 36, y: 20, isChosen: true },
    { key: 'micro.budget.onboarding.images-overview.account2', x: 56, y: 76, isChosen: true },
    { key: 'micro.budget.onboarding.images-overview.account3', x: 76, y: 132, isChosen: false },
  ];
}

/** A switch for automatic updates. */
@Component({
  selector: 'app-onboarding-images-automatic',
  imports: [TranslatePipe],
  styleUrl: './drawings.css',
  template: `
    <svg viewBox="0 0 320 200">
      <circle class="glow" cx="160" cy="100" r="98" />
      <circle class="sun" cx="160" cy="100" r="62" />
      <rect class="tile" x="20.500" y="70.500" width="279" height="59" rx="16" />
      <text x="38" y="105">{{ 'micro.budget.onboarding.images-automatic.update' | translate }}</text>
      <rect class="chosen" x="238" y="86" width="46" height="28" rx="14" />
      <circle class="knob" cx="270" cy="100" r="11" />
    </svg>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingImagesAutomaticComponent {}

/** The customer's own amounts for each month. */
@Component({
  selector: 'app-onboarding-images-adjustment',
  imports: [TranslatePipe],
  styleUrl: './drawings.css',
  template: `
    <svg viewBox="0 -24 320 248">
      <circle class="glow" cx="160" cy="100" r="123" />
      <rect class="tile" x="20.500" y="4.500" width="279" height="191" rx="16" />
      <text x="38" y="32">{{ 'micro.budget.onboarding.images-adjustment.update' | translate }}</text>
      <rect class="quiet" x="246" y="16" width="38" height="22" rx="11" />
      <circle class="knob" cx="257" cy="27" r="8.500" />
      <text class="amount" x="160" y="74">0,00</text>
      @for (month of months; track month; let index = $index) {
        <rect class="quiet" x="36" [attr.y]="90 + 34 * index" width="248" height="1" />
        <text x="38" [attr.y]="112 + 34 * index">
          {{ month | translate }}
        </text>
        <rect class="quiet" x="238" [attr.y]="105 + 34 * index" width="46" height="6" rx="3" />
      }
    </svg>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingImagesAdjustmentComponent {
  /**
   * Each month takes 34 units: the separators lie at y 90, 124 and 158, and the texts at 112, 146
   * and 180. The tile ends at 195.5, so a fourth text at 214 would fall below it. The keys must
   * differ, because the loop tracks by them.
   */
  protected readonly months = [
    'micro.budget.onboarding.images-adjustment.month1',
    'micro.budget.onboarding.images-adjustment.month2',
    'micro.budget.onboarding.images-adjustment.month3',
  ];
}
