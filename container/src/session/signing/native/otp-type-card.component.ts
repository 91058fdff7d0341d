/*
 * Draws a card for one second factor from its inputs alone, with no state or outputs of its own.
 * The type selects the main content: the challenge, a picture of the token or the name of the app.
 * For a type other than the code app, a small line below adds the title and the serial number.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard } from '@tx-q7700/kit';
import { SignOtpType } from '../contract';

/**
 * Translation keys, not texts. A type without an entry falls back to an empty key in the template.
 */
const TITLES: Readonly<Partial<Record<SignOtpType, string>>> = {
  OTPCARD: 'otp-type-card.titles.OTPCARD',
  GEMALTO: 'otp-type-card.titles.GEMALTO',
  CODEAPP: 'otp-type-card.titles.CODEAPP',
};

/** Shows the second factor that the customer needs: his code card, code token or code app. */
@Component({
  selector: 'tmq-otp-type-card',
  imports: [KitCard, TranslatePipe],
  template: `
    <kit-card flat>
      <div>
        @switch (type()) {
          @case ('OTPCARD') {
            <span class="challenge">{{ challenge() }}</span>
          }
          @case ('GEMALTO') {
            <img src="assets/images/codetoken.png" width="82" height="39" alt="" />
          }
          @case ('CODEAPP') {
            <strong>{{ titles[type()] ?? '' | translate }}</strong>
          }
        }
        @if (type() !== 'CODEAPP') {
          <small>{{ titles[type()] ?? '' | translate }} {{ serialNumber() }}</small>
        }
      </div>
    </kit-card>
  `,
  styles: `
    div {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: var(--kit-space-xs);
      min-height: 128px;
      padding: var(--kit-space-s);
      background: url('/assets/images/pic_nemid_background_tile.png') 0 0 / 96px;
      text-align: center;
    }
    .challenge {
      font-size: var(--kit-font-size-display);
      font-weight: var(--kit-font-weight-bold);
      font-variant-numeric: tabular-nums;
      line-height: 1.1;
      letter-spacing: 0.06em;
    }
    @media (max-height: 640px) {
      div {
        gap: 0;
        min-height: 0;
        padding: 6px;
      }
      .challenge {
        font-size: var(--kit-font-size-xl);
      }
    }
    small {
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtpTypeCardComponent {
  readonly type = input<SignOtpType>(SignOtpType.OTPCARD);
  /**
   * Shown for a code card alone; the other types ignore it.
   */
  readonly challenge = input<string>();
  /**
   * Tells the customer which of his cards or tokens to use. The code app's card leaves it out,
   * even if a value is given.
   */
  readonly serialNumber = input<string>();

  /**
   * Makes the constant reachable from the template, which can read only members of the class.
   */
  protected readonly titles = TITLES;
}
