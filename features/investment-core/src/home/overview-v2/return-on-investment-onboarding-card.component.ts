/*
 * Renders a card with a title, a subtitle, a start button and a close button beside a decorative
 * picture. It keeps no state: a click on either button only emits an output, so the parent has to
 * start the tour, remove the card and remember that it was closed. The picture has an empty alt
 * text so that screen readers skip it, while the icon-only close button gets its name from a
 * translated aria-label.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';

/** Offers a tour that explains the returns, until the customer closes the card. */
@Component({
  selector: 'cx3-return-on-investment-onboarding-card',
  imports: [KitButton, KitCard, KitIcon, TranslatePipe],
  template: `
    <kit-card>
      <div class="body">
        <div class="main">
          <div class="text">
            <h2>{{ 'return-on-investment-onboarding.card.title' | translate }}</h2>
            <p class="kit-muted">{{ 'return-on-investment-onboarding.card.subtitle' | translate }}</p>
            <button kitButton type="button" attentionLevel="3" data-testid="start" (click)="startClicked.emit()">
              {{ 'return-on-investment-onboarding.card.start' | translate }}
            </button>
          </div>
          <button
            kitButton
            iconOnly
            type="button"
            attentionLevel="4"
            class="close"
            data-testid="close"
            [attr.aria-label]="'return-on-investment-onboarding.card.close' | translate"
            (click)="closeClicked.emit()"
          >
            <kit-icon name="close" />
          </button>
        </div>
        <img alt="" [src]="backgroundImageUrl()" />
      </div>
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
    }
    .body {
      display: flex;
    }
    img {
      width: clamp(96px, 100% - 22rem, 40%);
      contain: size; /* the image gets the height of the text beside it */
      object-fit: cover;
    }
    .main {
      flex: 1;
      min-width: 0;
      display: flex;
      align-items: start;
    }
    .text {
      flex: 1;
      min-width: 0;
      display: grid;
      gap: 4px;
      justify-items: start;
      padding: var(--kit-inset);
      padding-inline-end: 0;
    }
    .text button {
      margin-top: 8px;
    }
    .close {
      margin: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnOnInvestmentOnboardingCardComponent {
  /**
   * Bound straight to the image source, with no fallback picture. The image takes what 22rem
   * leaves, between 96px and 40% of the row: at 16px per rem, a 500px row gives 500 - 352 = 148px.
   */
  readonly backgroundImageUrl = input.required<string>();
  readonly startClicked = output();
  /**
   * Carries no value, and the card stays rendered after the click until the parent removes it.
   */
  readonly closeClicked = output();
}
