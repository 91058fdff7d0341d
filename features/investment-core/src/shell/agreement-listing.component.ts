/*
 * Hands `load` to `loadInView` and keeps the answer in a `Loaded`, from which the template chooses
 * between an error, the items and nothing. The error replaces the list only if the first load
 * failed, and its retry runs the same `load`. A click opens the modal for the type of that
 * agreement.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitFailed, KitItem, loadInView } from '@tx-q7700/kit';
import { map, tap } from 'rxjs';
import { type Agreement, AGREEMENT_TYPES, type AgreementType, findKnownValue } from '../contract';
import { InvestmentModalsService } from './investment-modals.service';
import { Loaded } from './loaded';
import { TradeSetupService } from '../gateway/data/trade-setup.service';

/**
 * The `Record` over `AgreementType` makes the compiler demand a name here for each type that is
 * added to the contract.
 */
const NAMES: Readonly<Record<AgreementType, string>> = {
  TRADING: 'investment.agreement.trading.name',
  REAL_TIME: 'investment.agreement.real_time.name',
  MARKET_DEPTH: 'investment.agreement.market_depth.name',
  STOCK_EXCHANGE: 'investment.agreement.stock_exchange.name',
};

/** Lists the customer's investment agreements, which he can open and cancel. Empty if he has none. */
@Component({
  selector: 'cx3-agreement-listing',
  imports: [KitFailed, KitItem, TranslatePipe],
  template: `
    @if (agreements.hasFailed()) {
      <kit-failed [what]="'investment.agreements.what' | translate" (retry)="load()" />
    } @else if (agreements.value()?.length) {
      <hr class="kit-divider" />
      @for (agreement of agreements.value(); track agreement.agreementType) {
        <kit-item selectable disclosure="arrow-more" (click)="openAgreement(agreement.agreementType)">
          <h3>{{ nameOf(agreement) | translate }}</h3>
        </kit-item>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementListingComponent {
  private readonly modals = inject(InvestmentModalsService);
  private readonly setup = inject(TradeSetupService);
  private readonly telemetry = inject(TelemetryService);
  protected readonly agreements = new Loaded<readonly Agreement[]>();

  constructor() {
    loadInView(() => this.load());
  }

  protected load(): void {
    // `Loaded` turns an error into a flag and doesn't pass it on, so the failure must be reported
    // here, before the answer is handed over.
    const answer = this.setup.getAgreements().pipe(
      tap({ error: () => this.telemetry.trackError(new Error('Failed loading investment agreements')) }),
      map(({ agreements }) => agreements),
    );
    this.agreements.load(answer);
  }

  /** The bank may send types that the app doesn't know. */
  protected nameOf({ agreementType }: Agreement): string {
    // `NAMES` is read only with a known type. Otherwise the translation key would be undefined for
    // a new type, which now gets the general name.
    const known = findKnownValue(AGREEMENT_TYPES, agreementType);
    return known ? NAMES[known] : 'investment.agreement.other.name';
  }

  protected openAgreement(agreementType: string): void {
    // `askForAgreement` opens the same modal without `settingsMode`, so a change to the modal must
    // consider both uses.
    this.modals.showModal('AGREEMENT', { modalConfig: { componentProps: { agreementType, settingsMode: true } } });
  }
}
