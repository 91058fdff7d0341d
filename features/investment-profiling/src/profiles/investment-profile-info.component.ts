/*
 * Shows the investment profile of an account in a card, and opens its details on a click. Account
 * ids go into `asked`, from the constructor when the card is in view and from the retry button
 * after a failure. Each id starts a request, whose outcome lands in `answer`. The template sees it
 * only through `own`, which drops answers for another account.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed, KitIcon, KitItem, loadInView } from '@tx-q7700/kit';
import { catchError, EMPTY, map, of, Subject, switchMap } from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import type { AccountProfileInfo } from '../contract';
import { ProfileNavigationService } from './profile-navigation.service';

/**
 * Carries the id of its account, so that `own` can tell whether it still applies. A missing `info`
 * without a failure means that there is no profile.
 */
interface Answer {
  readonly accountId: string;
  readonly info?: AccountProfileInfo | null;
  readonly hasFailed?: boolean;
}

/** A card with the investment profile of an account, which opens its details. Empty if the account has no profile. */
@Component({
  selector: 'tmq-oip-investment-profile-info',
  imports: [KitCard, KitFailed, KitIcon, KitItem, TranslatePipe],
  template: `
    @if (hasFailed()) {
      <kit-failed [kept]="!!info()" [title]="'error.title' | translate" (retry)="asked.next(accountId())" />
    }
    @if (info(); as info) {
      <kit-card pressable (click)="navigation.investmentProfileDetails(info.investmentProfileId)">
        <kit-item disclosure="arrow-more">
          <h3>{{ info.header }}</h3>
        </kit-item>
        <kit-item>
          <kit-icon slot="start" name="investment" />
          <h3>{{ info.riskTitle }}</h3>
          <p>{{ info.riskSubtitle }}</p>
        </kit-item>
        <kit-item>
          <kit-icon slot="start" customName="esg" />
          <h3>{{ info.esgTitle }}</h3>
          <p>{{ info.esgSubtitle }}</p>
        </kit-item>
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentProfileInfoComponent {
  private readonly gateway = inject(InvestmentProfilingService);
  protected readonly navigation = inject(ProfileNavigationService);

  /** The public id of the account. */
  readonly accountId = input<string>();

  protected readonly asked = new Subject<string | undefined>();
  /**
   * A new id cancels the request that is still running. `catchError` has to stay on the inner
   * observable: on the outer one, the first failure would end the stream and a retry would do
   * nothing.
   */
  private readonly answer: Signal<Answer | undefined> = toSignal(
    this.asked.pipe(
      switchMap((accountId) => {
        // Asks nothing, but still cancels a running request.
        if (!accountId) return EMPTY;
        return this.gateway.getProfileInfoFromAccountId(accountId).pipe(
          map((info) => ({ accountId, info })),
          // If loading fails, the old data stays visible.
          catchError(() => of({ accountId, info: this.info(), hasFailed: true })),
        );
      }),
    ),
  );
  /**
   * The answer for the current account. Undefined after `accountId` changes, so that the card never shows another
   * account's profile.
   */
  private readonly own = computed(() => (this.answer()?.accountId === this.accountId() ? this.answer() : undefined));
  protected readonly info = computed(() => this.own()?.info);
  /**
   * Stays true during a retry, until the new answer arrives.
   */
  protected readonly hasFailed = computed(() => !!this.own()?.hasFailed);

  constructor() {
    // `toSignal` has subscribed by now, as fields are set up before this body runs. That matters
    // because a `Subject` doesn't replay earlier ids.
    loadInView(this.accountId, (accountId) => this.asked.next(accountId));
  }
}
