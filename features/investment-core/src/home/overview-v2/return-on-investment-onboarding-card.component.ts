import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon } from '@tx-q7700/kit';

/** Offers the tour of the return figures, until it is closed. */
@Component({
  selector: 'cx3-return-on-investment-onboarding-card',
  imports: [KitButton, KitCard, KitIcon, TranslatePipe],
  template: `
    <kit-card>
      <div class="body">
        <img alt="" [src]="backgroundImageUrl()" />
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
    </kit-card>
  `,
  styles: `
    :host {
      display: block;
    }
    .body {
      position: relative;
      display: flex;
      flex-wrap: wrap;
    }
    img {
      flex: 1 1 16rem;
      min-width: 0;
      height: 9rem;
      object-fit: cover;
    }
    .text {
      flex: 2 1 20rem;
      display: grid;
      gap: 4px;
      align-content: center;
      justify-items: start;
      padding: var(--kit-inset);
    }
    .text button {
      margin-top: 8px;
    }
    .close {
      position: absolute;
      top: 4px;
      right: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnOnInvestmentOnboardingCardComponent {
  readonly backgroundImageUrl = input.required<string>();
  readonly startClicked = output();
  readonly closeClicked = output();
}
