/*
 * Prepares the texts and the paying account for the details of one insurance. The account number
 * in the insurance becomes a bban, which serves both to request the account and to find it among
 * the accounts in the store. When the store gets the account, the signals recompute and the bank's
 * name for it replaces the provider's. The texts are chosen by class type, and an empty string
 * means that there is nothing to say.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AccountNumberPipe, AmountPipe, DateOnlyPipe, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, loadInView } from '@tx-q7700/kit';
import { ClassTypeEnum, type Insurance, InsuranceCategory, RiskInsuranceActions, selectAccounts } from '../contract';
import { DetailsRowComponent } from './details-row.component';
import { PremiumRowsComponent } from './premium-rows.component';

/**
 * The full Record makes the compiler demand a text for every class type.
 */
const PAYOUT_TEXTS: Readonly<Record<ClassTypeEnum, string>> = {
  MONTHLY_INSURANCE: 'risk-insurance.details.payout-text.MONTHLY_INSURANCE',
  ONE_TIME_INSURANCE: 'risk-insurance.details.payout-text.ONE_TIME_INSURANCE',
  PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE:
    'risk-insurance.details.payout-text.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE',
  PAYOUT_INDEFINITELY_INSURANCE: 'risk-insurance.details.payout-text.PAYOUT_INDEFINITELY_INSURANCE',
  PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE: 'risk-insurance.details.payout-text.PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE',
};

/** The payout, the terms and the price of an insurance against illness or death. */
@Component({
  selector: 'risk-insurance-details-card',
  imports: [
    AccountNumberPipe,
    AmountPipe,
    DateOnlyPipe,
    DetailsRowComponent,
    IfFeatureEnabledDirective,
    KitCard,
    PremiumRowsComponent,
    TranslatePipe,
  ],
  templateUrl: './risk-insurance-details-card.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskInsuranceDetailsCardComponent {
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly accounts = this.store.selectSignal(selectAccounts);

  readonly riskInsurance = input.required<Insurance>();

  protected readonly oneTimeInsurance = ClassTypeEnum.ONE_TIME_INSURANCE;

  private readonly payer = computed(() => this.riskInsurance().details?.account);
  /**
   * Joins the registration number and the account number, padded to ten digits: 1234 and 56789
   * give 12340000056789. The accounts in the store are looked up by this form, so the padding must
   * stay. Undefined without an account number.
   */
  private readonly bban = computed(() => {
    const number = this.payer()?.accountNumber;
    return number && `${number.regNo}${`${number.accountNo}`.padStart(10, '0')}`;
  });
  /** The account that pays the premium. Uses the bank's name for the account, or else the provider's. */
  protected readonly account = computed(() => {
    const payer = this.payer();
    // An empty name from the bank also falls back to the provider's name, because of || instead of
    // ??.
    const accountName = this.accounts()[this.bban() ?? '']?.accountName || payer?.accountName;
    // A number without a name is enough to show an account. With neither, the result is undefined.
    return accountName || payer?.accountNumber ? { ...payer, accountName } : undefined;
  });

  constructor() {
    // The bban is undefined for an insurance without an account number, and then no request is
    // sent.
    loadInView(this.bban, (bban) => {
      if (bban) this.store.dispatch(RiskInsuranceActions.accountRequest({ bban }));
    });
  }

  protected getPayoutText(): string {
    const { classType } = this.riskInsurance();
    return classType ? this.text(PAYOUT_TEXTS[classType]) : '';
  }

  /** Returns the text that says for how many years, or until which age, the insurance pays. */
  protected getNumberOfYearsText(): string {
    const { classType, durationInYears, terminationAge } = this.riskInsurance();
    switch (classType) {
      case ClassTypeEnum.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE:
        return durationInYears ? this.text('risk-insurance.details.for-years', { years: durationInYears }) : '';
      case ClassTypeEnum.PAYOUT_INDEFINITELY_INSURANCE:
        return this.text('risk-insurance.details.for-life');
      default:
        // Covers the remaining class types and a missing one. The text stays empty for
        // BOERNERENTE, since the method below returns that age instead: with age 21, one gives 21
        // and the other ''.
        return terminationAge && !this.getAgeWhereChildInsurancePayoutTerminates()
          ? this.text('risk-insurance.details.until-age', { age: terminationAge })
          : '';
    }
  }

  protected getAgeWhereChildInsurancePayoutTerminates(): number | undefined {
    const { insuranceCategory, terminationAge } = this.riskInsurance();
    return insuranceCategory === InsuranceCategory.BOERNERENTE ? terminationAge : undefined;
  }

  private text(key: string, values?: object): string {
    // Translates at the moment of the call, and returns the key itself if no translation is
    // loaded.
    return this.translate.instant(key, values) as string;
  }
}
