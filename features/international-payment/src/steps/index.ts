/*
 * Defines the order of the steps and, for each one, the component, the states it needs and the
 * states it produces. States link the steps: the account step emits `DEBTOR_ACCOUNT`, for example,
 * and the amount step, which comes later, requires it. Other required states, such as `COUNTRIES`,
 * `TRANSFER_TYPE` and `TRANSFER_FEES`, are emitted by no step in this list and must come from
 * elsewhere in the flow. A step with a `condition` is shown only if that returns true.
 */
import {
  BANK_DAYS,
  AMOUNT,
  COST_DISTRIBUTION,
  COUNTRIES,
  COUNTRY_CURRENCY,
  CREDITOR_ADDRESS,
  CREDITOR_COUNTRY,
  CREDITOR_IBAN,
  CREDITOR_NAME,
  CURRENCIES,
  CURRENCY_CODE,
  DEBTOR_ACCOUNT,
  DEBTOR_ACCOUNTS,
  FLOW_FEATURES,
  FREQUENT_COUNTRIES,
  FREQUENT_CURRENCIES,
  IBAN_CONSTRAINTS,
  MESSAGE,
  PAYMENT_DATE,
  PAYMENT_PURPOSE,
  type StepDefinition,
  TRANSFER_FEES,
  TRANSFER_TYPE,
} from '../contract';
import { defineStep } from '../flow';
import { PaymentAmountComponent } from './amount/payment-amount.component';
import { CreditorAccountComponent } from './creditor-account/creditor-account.component';
import { CostDistributionComponent } from './creditor/cost-distribution.component';
import { CreditorAddressComponent } from './creditor/creditor-address.component';
import { CreditorNameComponent } from './creditor/creditor-name.component';
import { MessageComponent } from './creditor/message.component';
import { PaymentPurposeComponent } from './creditor/payment-purpose.component';
import { CreditorCountryComponent } from './country/creditor-country.component';
import { FallbackComponent } from './country/fallback.component';
import { PaymentDateComponent } from './date/payment-date.component';
import { DebtorAccountComponent } from './debtor-account/debtor-account.component';

/** The steps in which the customer enters a payment. */
export const dataSteps: readonly StepDefinition[] = [
  defineStep({
    id: 'creditor-country',
    componentClass: CreditorCountryComponent,
    requiredStates: [COUNTRIES, FREQUENT_COUNTRIES],
    emittedStates: [CREDITOR_COUNTRY],
  }),
  defineStep({
    id: 'fallback',
    componentClass: FallbackComponent,
    requiredStates: [CREDITOR_COUNTRY, TRANSFER_TYPE, IBAN_CONSTRAINTS],
    // The values arrive in the order of `requiredStates`, so the leading comma skips
    // `CREDITOR_COUNTRY`. A country without transfer types ends here, before the customer has
    // entered anything else. Changing the order above means changing this pattern too.
    condition: ([, transferType, ibanConstraints]) => !transferType || !ibanConstraints,
  }),
  defineStep({
    id: 'debtor-account',
    componentClass: DebtorAccountComponent,
    requiredStates: [DEBTOR_ACCOUNTS],
    emittedStates: [DEBTOR_ACCOUNT],
  }),
  defineStep({
    id: 'payment-amount',
    componentClass: PaymentAmountComponent,
    requiredStates: [CURRENCIES, FREQUENT_CURRENCIES, COUNTRY_CURRENCY, DEBTOR_ACCOUNT],
    emittedStates: [AMOUNT, CURRENCY_CODE],
  }),
  defineStep({
    id: 'payment-date',
    componentClass: PaymentDateComponent,
    requiredStates: [BANK_DAYS, TRANSFER_TYPE],
    emittedStates: [PAYMENT_DATE],
  }),
  defineStep({
    id: 'creditor-account',
    componentClass: CreditorAccountComponent,
    requiredStates: [COUNTRIES, CREDITOR_COUNTRY, IBAN_CONSTRAINTS],
    emittedStates: [CREDITOR_IBAN],
  }),
  defineStep({
    id: 'creditor-name',
    componentClass: CreditorNameComponent,
    emittedStates: [CREDITOR_NAME],
  }),
  defineStep({
    id: 'creditor-address',
    componentClass: CreditorAddressComponent,
    requiredStates: [FLOW_FEATURES, COUNTRIES, FREQUENT_COUNTRIES],
    emittedStates: [CREDITOR_ADDRESS],
    // `FLOW_FEATURES` must stay first in `requiredStates`, because only the first value is read.
    // If the step is skipped, `CREDITOR_ADDRESS` is null at the end of the flow.
    condition: ([hasFlowFeatures]) => hasFlowFeatures,
  }),
  defineStep({
    id: 'payment-purpose',
    componentClass: PaymentPurposeComponent,
    requiredStates: [FLOW_FEATURES],
    emittedStates: [PAYMENT_PURPOSE],
    // Uses the same flag as the address step, so both are shown or both are skipped.
    condition: ([hasFlowFeatures]) => hasFlowFeatures,
  }),
  defineStep({
    id: 'cost-distribution',
    componentClass: CostDistributionComponent,
    requiredStates: [TRANSFER_FEES],
    emittedStates: [COST_DISTRIBUTION],
  }),
  defineStep({ id: 'message', componentClass: MessageComponent, emittedStates: [MESSAGE] }),
];
