/*
 * Uses a disabled range slider as a read-only scale, with translated captions for the lowest and
 * highest risk below it. The knob shows the position between the two limits: with min 1, max 7 and
 * position 4 it stands in the middle. The active part of the bar is hidden, so the line looks the
 * same on both sides of the knob. The bar is 16 px wider than its track and starts 8 px earlier,
 * which evens out the 8 px of padding at each end.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonRange } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { RiskProfileWeight } from '../contract';

/** Shows the risk of a profile on a scale from lowest to highest. */
@Component({
  selector: 'tmq-oip-risk-profile-weight-range',
  imports: [IonRange, TranslatePipe],
  template: `
    @if (riskProfileWeight(); as weight) {
      <ion-range
        disabled
        [aria-label]="'riskProfile.position' | translate"
        [min]="weight.min"
        [max]="weight.max"
        [value]="weight.position"
      />
      <div class="ends kit-text-sm">
        <span>{{ 'riskProfile.minimalRisk' | translate }}</span>
        <span>{{ 'riskProfile.maxRisk' | translate }}</span>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    /* Not greyed out like other disabled sliders, because this one shows a value to read. */
    ion-range {
      --height: 24px;
      --bar-height: 2px;
      --knob-size: 16px;
      --knob-box-shadow: none;
      min-height: 24px;
      padding-inline: 8px;
      opacity: 1;
    }
    ion-range::part(bar) {
      width: calc(100% + 16px);
      margin-inline-start: -8px;
      background: var(--kit-dark);
    }
    ion-range::part(bar-active) {
      display: none;
    }
    ion-range::part(knob) {
      border: 0;
      background: var(--kit-dark);
    }
    .ends {
      display: flex;
      justify-content: space-between;
      gap: var(--kit-space-s);
      color: var(--kit-text-color-semi-dark);
      text-align: start;
    }
    .ends > :last-child {
      text-align: end;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskProfileWeightRangeComponent {
  /**
   * Null or undefined renders neither the scale nor its captions, so parents can pass an optional
   * position without a check of their own.
   */
  readonly riskProfileWeight = input<RiskProfileWeight | null>();
}
