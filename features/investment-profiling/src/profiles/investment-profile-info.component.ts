import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import { catchError, EMPTY, of, startWith, switchMap } from 'rxjs';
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

  /** Gone as soon as another account is asked for: it may have another profile, or none. */
  protected readonly info = toSignal(
    toObservable(this.accountId).pipe(
      switchMap((accountId) =>
        accountId
          ? this.gateway.getProfileInfoFromAccountId(accountId).pipe(
              catchError(() => EMPTY),
              startWith(undefined),
            )
          : of(undefined),
      ),
    ),
  );
}
