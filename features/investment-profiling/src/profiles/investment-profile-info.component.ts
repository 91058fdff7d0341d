import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { KitCard, KitIcon, KitItem, loadInView } from '@tx-q7700/kit';
import { catchError, EMPTY, map, Subject, switchMap } from 'rxjs';
import { InvestmentProfilingService } from '../api/investment-profiling.service';
import { ProfileNavigationService } from './profile-navigation.service';

/** The investment profile of an account, and the way to it; nothing where the account has none. */
@Component({
  selector: 'tmq-oip-investment-profile-info',
  imports: [KitCard, KitIcon, KitItem],
  template: `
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

  private readonly asked = new Subject<string | undefined>();
  private readonly answer = toSignal(
    this.asked.pipe(
      switchMap((accountId) => {
        if (!accountId) return EMPTY;
        const info = this.gateway.getProfileInfoFromAccountId(accountId);
        return info.pipe(
          map((info) => ({ accountId, info })),
          catchError(() => EMPTY),
        );
      }),
    ),
  );
  /** Gone as soon as another account is asked for: it may have another profile, or none. */
  protected readonly info = computed(() =>
    this.answer()?.accountId === this.accountId() ? this.answer()?.info : undefined,
  );

  constructor() {
    loadInView(this.accountId, (accountId) => this.asked.next(accountId));
  }
}
