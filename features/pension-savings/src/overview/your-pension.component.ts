/*
 * Shows up to two cards that link to the pages about the pension age and the payout. Each card has
 * its own feature toggle, and the one about the age also disappears once a pension is being paid
 * out. The section header is shown only together with at least one card. The two card components
 * aren't exported, as only the template of YourPensionComponent uses them.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitCard, KitIcon, KitItem, KitSectionHeader } from '@tx-q7700/kit';

/**
 * Has no conditions of its own: whether it appears is decided by showsAge in the parent's
 * template.
 */
@Component({
  selector: 'retirement-age-card',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, RouterLink, TranslatePipe],
  template: `
    <kit-card routerLink="/pension-age">
      <kit-item disclosure="arrow-more">
        <kit-avatar slot="start"><kit-icon name="calendar" /></kit-avatar>
        <h3>{{ 'pension-savings.your-pension.pension-age.title' | translate }}</h3>
        <p>{{ 'pension-savings.your-pension.pension-age.subtitle' | translate }}</p>
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class RetirementAgeCardComponent {}

/**
 * Unlike the card above, it stays visible while a pension is being paid out.
 */
@Component({
  selector: 'payout-card',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, RouterLink, TranslatePipe],
  template: `
    <kit-card routerLink="/payout">
      <kit-item disclosure="arrow-more">
        <kit-avatar slot="start"><kit-icon customName="salary" /></kit-avatar>
        <h3>{{ 'pension-savings.your-pension.payout.title' | translate }}</h3>
        <p>{{ 'pension-savings.your-pension.payout.subtitle' | translate }}</p>
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class PayoutCardComponent {}

/** Links to the pages about the pension age and the payout. */
@Component({
  selector: 'your-pension',
  imports: [KitSectionHeader, PayoutCardComponent, RetirementAgeCardComponent, TranslatePipe],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-s);
    }
  `,
  template: `
    @let showsAge = isAgeEnabled() && !anySavingIsBeingPaidOut();
    @if (showsAge || isPayoutEnabled()) {
      <kit-section-header
        [title]="'pension-savings.your-pension.your-pension' | translate"
        [subtitle]="'pension-savings.your-pension.review-your-pension' | translate"
      />
    }
    @if (showsAge) {
      <retirement-age-card />
    }
    @if (isPayoutEnabled()) {
      <payout-card />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class YourPensionComponent {
  /**
   * Must stay above the two signals below, because fields are initialised in order and both read
   * it.
   */
  private readonly toggles = inject(FeatureTogglingService);
  /**
   * Until the parent sets it, no pension counts as being paid out, so the toggle alone decides on
   * the age card.
   */
  readonly anySavingIsBeingPaidOut = input(false);
  /**
   * The signal is undefined until the toggle has answered, which the template treats as switched
   * off. A card can therefore appear late, but it doesn't show up first and then vanish because of
   * a slow toggle.
   */
  protected readonly isAgeEnabled = toSignal(this.toggles.isFeatureEnabled('prg.pension-age'));
  protected readonly isPayoutEnabled = toSignal(this.toggles.isFeatureEnabled('prg.payout'));
}
