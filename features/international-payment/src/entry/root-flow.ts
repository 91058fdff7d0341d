/*
 * Defines the whole payment flow: its steps, the ways between them, and the providers that load or
 * derive the state the steps need. A provider names the keys it depends on and gets their values,
 * so choosing a country leads to the transfer types, the fees and the IBAN format. The steps
 * follow each other in the order of the list, while links send particular exits elsewhere. Some
 * steps are reached through links only, such as the ones for a failed or unknown outcome.
 */
import { inject, type Injector, runInInjectionContext } from '@angular/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { catchError, map, type Observable, of, timeout } from 'rxjs';
import { approvalStep } from '../approval';
import {
  BANK_DAYS,
  COST_DISTRIBUTION,
  COUNTRIES,
  COUNTRY_CURRENCY,
  CREDITOR_ADDRESS,
  CREDITOR_COUNTRY,
  CURRENCIES,
  DEBTOR_ACCOUNTS,
  defineProvider,
  type FlowDefinition,
  FLOW_FEATURES,
  FREQUENT_COUNTRIES,
  FREQUENT_CURRENCIES,
  IBAN_CONSTRAINTS,
  OPERATION_SERVICE,
  type OperationDecl,
  PAYMENT,
  PAYMENT_PURPOSE,
  PAYMENT_SETUP,
  type PaymentSetup,
  paymentSetupOperationDecl,
  PENDING_APPROVAL,
  type StateKey,
  type StateProvider,
  TRANSFER_FEES,
  TRANSFER_TYPE,
  TRANSFER_TYPES,
  transferFeesOperationDecl,
  transferTypesOperationDecl,
} from '../contract';
import { createPaymentStep, NotCreatedComponent, SIGN_OUTCOME_UNKNOWN, signPaymentStep } from '../create-sign';
import { defineConditionalStep, defineStep } from '../flow';
import { initialValue } from '../flow/state-container';
import { ibanFormatOf } from '../iban-formats';
import { retryRequest } from '../operations/retry-request';
import {
  paymentProvider,
  pendingApprovalProvider,
  receiptFailedStep,
  receiptStep,
  signatureUnknownStep,
} from '../receipt';
import { dataSteps } from '../steps';
import { GenericErrorComponent } from './generic-error.component';

/** The fees are requested several steps before the customer sees them. */
const FEES_TIMEOUT_MS = 30_000;

/**
 * Six keys are filled this way from a single answer of the bank. If the setup can't be loaded,
 * none of them gets a value.
 */
const fromSetup = <Field extends keyof PaymentSetup>(key: StateKey<Readonly<PaymentSetup[Field]>>, field: Field) =>
  defineProvider(key, [PAYMENT_SETUP], (setup) => of(setup[field]));

/**
 * Must run in an injection context. The providers run later, outside of it, and therefore use the
 * services fetched here.
 */
function rootProviders(): readonly StateProvider[] {
  const operations = inject(OPERATION_SERVICE);
  const toggles = inject(FeatureTogglingService);
  // Use it only for operations that just read: a failed request may be sent again.
  const read = <Payload, Response>(
    operation: OperationDecl<Payload, Response>,
    payload: Payload,
  ): Observable<Response> => operations.invoke(operation, payload).pipe(retryRequest);
  // Lookups without a match give null: if the country's currency is 'EUR' and the list has no such
  // code, `COUNTRY_CURRENCY` becomes null. An error while loading the transfer types is passed on,
  // while the fees fall back to an empty list. Their timeout comes after the retry inside `read`,
  // so the 30 seconds cover all attempts together.
  return [
    defineProvider(PAYMENT_SETUP, [], () => read(paymentSetupOperationDecl, {})),
    defineProvider(FLOW_FEATURES, [], () => toggles.isFeatureEnabled('ipf-flow-features')),
    defineProvider(IBAN_CONSTRAINTS, [CREDITOR_COUNTRY], ({ code }) => of(ibanFormatOf(code) ?? null)),
    fromSetup(COUNTRIES, 'countries'),
    fromSetup(FREQUENT_COUNTRIES, 'frequentCountries'),
    fromSetup(CURRENCIES, 'currencies'),
    fromSetup(FREQUENT_CURRENCIES, 'frequentCurrencies'),
    fromSetup(DEBTOR_ACCOUNTS, 'debtorAccounts'),
    defineProvider(COUNTRY_CURRENCY, [CREDITOR_COUNTRY, CURRENCIES], ({ currencyCode }, currencies) =>
      of(currencies.find(({ code }) => code === currencyCode) ?? null),
    ),
    fromSetup(BANK_DAYS, 'bankDays'),
    defineProvider(TRANSFER_TYPES, [CREDITOR_COUNTRY], ({ code }) =>
      read(transferTypesOperationDecl, { countryCode: code }).pipe(map(({ transferTypes }) => transferTypes)),
    ),
    // If the fees can't be loaded, the customer can still pay.
    defineProvider(TRANSFER_FEES, [CREDITOR_COUNTRY], ({ code }) =>
      read(transferFeesOperationDecl, { countryCode: code }).pipe(
        map(({ fees }) => fees),
        timeout(FEES_TIMEOUT_MS),
        catchError(() => of([])),
      ),
    ),
    defineProvider(TRANSFER_TYPE, [TRANSFER_TYPES], (types) =>
      of(types.find(({ schemaId }) => schemaId === 'IBAN') ?? null),
    ),
    paymentProvider(),
    pendingApprovalProvider(),
  ];
}

/** Shows nothing: it makes the flow wait after the signature until the payment has been read from the bank. */
const paymentReadStep = defineConditionalStep({
  id: 'payment-read',
  requiredStates: [PAYMENT, PENDING_APPROVAL],
  // Can leave at once, because the step starts only when both required states are there. If
  // reading them fails, the ERROR link leads to the failed receipt.
  initiate: (context) => context.exit('FORWARD'),
});

/**
 * Forward tries to create the payment again, and back returns to the last data step. The modal
 * service uses this step as well, to decide whether closing would lose input.
 */
export const notCreatedStep = defineStep({ id: 'not-created', componentClass: NotCreatedComponent });

/**
 * A step that is missing from `steps` needs a link that leads to it, or the flow can't reach it.
 */
export const createPaymentFlow: FlowDefinition = {
  errorView: GenericErrorComponent,
  aggregateStep: {
    contract: { id: 'root', requiredStates: [], emittedStates: [], exits: [] },
    // The definition is a constant outside any injection context, so the injector comes in when a
    // flow is started.
    stateProviders: (injector: Injector) => runInInjectionContext(injector, rootProviders),
    initialValues: [
      initialValue(CREDITOR_ADDRESS, null),
      initialValue(PAYMENT_PURPOSE, null),
      initialValue(COST_DISTRIBUTION, 'SHARED'),
    ],
    steps: [...dataSteps, createPaymentStep, signPaymentStep, paymentReadStep, approvalStep, receiptStep],
    links: [
      { exit: 'ERROR', from: createPaymentStep, to: notCreatedStep },
      { exit: 'FORWARD', from: notCreatedStep, to: createPaymentStep },
      { exit: 'BACK', from: notCreatedStep, to: dataSteps.at(-1)! },
      { exit: SIGN_OUTCOME_UNKNOWN, from: signPaymentStep, to: signatureUnknownStep },
      { exit: 'ERROR', from: paymentReadStep, to: receiptFailedStep },
      // The request for the approval may have reached the bank although it failed.
      { exit: 'ERROR', from: approvalStep, to: receiptFailedStep },
    ],
  },
};
