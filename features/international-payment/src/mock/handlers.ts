import {
  customerOf,
  dayFromToday,
  heldPayments,
  pay,
  paymentsOf,
  takeBack,
  toIsoDay,
  toSign,
} from '@tx-q7700/corvelle-sdk/mock';
import type { CreatePaymentPayload, ForeignBank, OperationDecl, OperationOutcome } from '../contract/operations';
import { debtorAccountsOf } from './data';
import { paymentDateFor } from './dates';
import { INTERNATIONAL_PAYMENT, type InternationalPaymentWorld, MOCK_SMS_SENT, type SentPayment } from './state';
import type { MockWorldService } from './world';

export interface MockHandler {
  /**
   * Only the address of the operation. The complete operation would import Angular, which the simulated bank runs
   * without.
   */
  operationDecl: Pick<OperationDecl, 'method' | 'path'>;
  /** Returns undefined if the payment belongs to another part of the simulated bank. */
  handle(world: MockWorldService, payload: never): OperationOutcome | undefined;
}

/** The number of wrong codes after which the bank accepts no more. */
const LAST_WRONG_CODE = 3;

const success = (response: unknown) => ({ type: 'success' as const, response });
const outdated = { type: 'serverError' as const, response: 'The payment has changed' };

const answer = <Payload>(
  method: 'GET' | 'POST',
  path: string,
  handle: (state: InternationalPaymentWorld, payload: Payload, world: MockWorldService) => OperationOutcome | undefined,
): MockHandler => ({
  operationDecl: { method, path: `cvx/micro/${path}` },
  handle: (world, payload) => handle(world.getState(INTERNATIONAL_PAYMENT), payload, world),
});

const withCodes = <T extends { code: string }>(all: readonly T[], codes: readonly string[]) =>
  codes.flatMap((code) => all.filter((each) => each.code === code));

function statusFor({ suspiciousIbans }: InternationalPaymentWorld, iban: string): string {
  const held = suspiciousIbans[iban];
  if (!held) return 'COMPLETED';
  return held.code === null ? 'PENDING_BANK_APPROVAL' : 'PENDING_SMS_APPROVAL';
}

const bankOf = ({ foreignBanks, defaultForeignBank }: InternationalPaymentWorld, iban: string): ForeignBank =>
  (foreignBanks[iban]?.foreignBank ?? defaultForeignBank.foreignBank)!;

function paymentOf(state: InternationalPaymentWorld, sent: CreatePaymentPayload): SentPayment {
  const { creditorInformation, costDistribution, amount } = sent;
  const { accounts, defaultTransferFee, transferFees } = state;
  const { name, accountNumber } =
    accounts.find((account) => account.accountNumber.publicId === sent.debtorAccountPublicId) ?? accounts[0]!;
  const fees = transferFees[creditorInformation.iban.slice(0, 2)] ?? defaultTransferFee;
  return {
    paymentId: `${Math.floor(Math.random() * 10 ** 8)}`,
    createdDate: new Date().toISOString(),
    status: statusFor(state, creditorInformation.iban),
    transferType: 'Standardoverførsel',
    costDistribution,
    amount: { amount: `${amount.value}`, currencyCode: amount.currencyCode },
    paymentDate: sent.paymentDate,
    debtorAccount: { name, accountNumber },
    creditorInformation,
    fee: fees.find((each) => each.costDistribution === costDistribution)?.fee ?? { value: '50', currencyCode: 'DKK' },
    foreignBank: bankOf(state, creditorInformation.iban),
  };
}

const rateOf = ({ currencies }: InternationalPaymentWorld, currencyCode: string) =>
  currencies.find(({ code }) => code === currencyCode)?.rate ?? 1;
const kronerOf = (state: InternationalPaymentWorld, { amount }: SentPayment) =>
  Number(amount.amount) * rateOf(state, amount.currencyCode);

function canPay(state: InternationalPaymentWorld, payment: SentPayment): boolean {
  const { publicId } = payment.debtorAccount.accountNumber;
  const account = debtorAccountsOf(state.visit).find((each) => each.accountNumber.publicId === publicId);
  if (!account) return true;
  const available = account.balance.disposalAmount! * rateOf(state, account.currency);
  return kronerOf(state, payment) + Number(payment.fee.value) <= available;
}

function sendCode(world: MockWorldService, { paymentId, creditorInformation }: SentPayment): void {
  const code = world.getState(INTERNATIONAL_PAYMENT).suspiciousIbans[creditorInformation.iban]?.code;
  if (code) world.emit(MOCK_SMS_SENT, { paymentId, code });
}

const heldStatuses: Partial<Record<string, string>> = {
  PENDING_BANK_APPROVAL: 'AwaitingBank',
  PENDING_SMS_APPROVAL: 'AwaitingSms',
};

/**
 * Adds a signed payment to the transactions of its account. It is a future payment as long as the bank holds it back.
 */
function show(world: MockWorldService, payment: SentPayment): void {
  const state = world.getState(INTERNATIONAL_PAYMENT);
  const { paymentId, status, fee } = payment;
  const control = state.controls[paymentId]!;
  if (control.shownStatus === status) return;
  const controls = { ...state.controls, [paymentId]: { ...control, shownStatus: status } };
  world.setState(INTERNATIONAL_PAYMENT, { ...state, controls });

  const { publicId } = payment.debtorAccount.accountNumber;
  const held = heldPayments(state.visit);
  const isThis = ({ order }: { order?: string }) => order === paymentId;
  paymentsOf(state.visit, publicId)
    .filter(isThis)
    .forEach(({ id }) => held.delete(id));
  takeBack(state.visit, paymentId);

  const heldStatus = heldStatuses[status];
  const earliest = toIsoDay(dayFromToday(heldStatus ? 1 : 0));
  const day = payment.paymentDate > earliest ? payment.paymentDate : earliest;
  const isToCome = day > toIsoDay(dayFromToday(0));
  const date = isToCome ? new Date(`${day}T12:00:00Z`) : undefined;
  const feeInKroner = Number(fee.value);
  const order = { publicId, order: paymentId, date };
  // The customer can delete a future payment. It is a single transaction, so its amount must include the fee.
  const kroner = -kronerOf(state, payment) - (isToCome ? feeInKroner : 0);
  pay(state.visit, { ...order, text: payment.creditorInformation.creditor.name, kroner });
  if (heldStatus) held.set(paymentsOf(state.visit, publicId).find(isThis)!.id, heldStatus);
  const text = state.visit.locale === 'en' ? 'Fee, payment abroad' : 'Gebyr, betaling til udlandet';
  if (feeInKroner && !isToCome) pay(state.visit, { ...order, text, kroner: -feeInKroner });
}

interface ApprovePayload {
  orderId: string;
  code: string;
  lastUpdateSuspPayment: number;
}

/** The answers of the mock bank. */
export const handlers: readonly MockHandler[] = [
  answer('GET', 'international-payment/setup', (state) =>
    success({
      countries: state.countries,
      frequentCountries: withCodes(state.countries, state.frequentCountryCodes),
      currencies: state.currencies,
      frequentCurrencies: withCodes(state.currencies, state.frequentCurrencyCodes),
      debtorAccounts: debtorAccountsOf(state.visit),
      bankDays: state.bankDays,
    }),
  ),
  answer(
    'GET',
    'international-payment/countries/{countryCode}/transfer-types',
    ({ transferTypes, defaultTransferTypes }, { countryCode }: { countryCode: string }) =>
      success({ transferTypes: transferTypes[countryCode] ?? defaultTransferTypes }),
  ),
  answer(
    'GET',
    'international-payment/countries/{countryCode}/fees',
    ({ transferFees, defaultTransferFee }, { countryCode }: { countryCode: string }) =>
      success({ fees: transferFees[countryCode] ?? defaultTransferFee }),
  ),
  answer('GET', 'international-payment/transfer-date', (_state, { paymentDate }: { paymentDate: string }) =>
    success({ paymentDate: paymentDateFor(paymentDate) }),
  ),
  answer(
    'POST',
    'international-payment/foreign-bank',
    ({ ibanLengths, foreignBanks, defaultForeignBank }, { iban }: { iban: string }) => {
      const key = iban.slice(0, 2).toLowerCase();
      const constraint = ibanLengths[key];
      if (!constraint)
        return { type: 'unknownError', error: new Error(`foreignBankOperationDecl: No IBAN constraint for ${key}`) };
      if (iban.length !== constraint.length) return success({ validInput: false, foreignBank: null });
      return success(foreignBanks[iban] ?? defaultForeignBank);
    },
  ),
  answer('POST', 'international-payment/payments', (state, sent: CreatePaymentPayload, world) => {
    if (sent.creditorInformation.transferTypeSchema !== 'IBAN')
      return { type: 'serverError', response: 'Unsupported transfer type' };
    const payment = paymentOf(state, sent);
    const isInEnglish = state.visit.locale === 'en';
    if (!canPay(state, payment)) {
      const validationText = isInEnglish
        ? 'There isn’t enough money on the account.'
        : 'Der er ikke penge nok på kontoen.';
      return { type: 'badRequest', response: { errorResponses: [{ validationText }] } };
    }
    const { paymentId, createdDate, debtorAccount, creditorInformation, amount } = payment;
    world.setState(INTERNATIONAL_PAYMENT, {
      ...state,
      payments: { ...state.payments, [paymentId]: payment },
      controls: { ...state.controls, [paymentId]: { lastUpdate: Date.now(), wrongCodes: 0 } },
    });
    if (payment.status === 'PENDING_SMS_APPROVAL') sendCode(world, payment);
    const [title, from, to] = isInEnglish ? ['Payment abroad', 'from', 'to'] : ['Betaling til udlandet', 'fra', 'til'];
    const figure = sent.amount.value.toLocaleString(state.visit.locale ?? 'da', { minimumFractionDigits: 2 });
    const text = `${figure} ${amount.currencyCode} ${from} ${debtorAccount.name} ${to} ${creditorInformation.creditor.name}`;
    const signId = toSign(state.visit, 'mockSignId', title!, text, creditorInformation.iban);
    return success({ paymentId, latestUpdate: createdDate, signId });
  }),
  answer('GET', 'international-payment/payments/{paymentId}', (state, { paymentId }: { paymentId: string }, world) => {
    const payment = state.payments[paymentId];
    if (!payment) return { type: 'unknownError', error: new Error(`No payment ${paymentId}`) };
    show(world, payment);
    return success(payment);
  }),
  answer('POST', 'suspicious-payment/details', (state, { id }: { id: { value: string } }) => {
    const control = state.controls[id.value];
    if (!control) return undefined;
    return success({
      lastUpdatePayment: control.lastUpdate,
      lastUpdateSuspPayment: control.lastUpdate,
      mobileNumber: customerOf(state.visit).phoneNumber,
    });
  }),
  answer('POST', 'suspicious-payment/resend-sms', (state, sent: ApprovePayload, world) => {
    const payment = state.payments[sent.orderId];
    if (!payment) return undefined;
    const { lastUpdate } = state.controls[sent.orderId]!;
    if (sent.lastUpdateSuspPayment !== lastUpdate) return outdated;
    sendCode(world, payment);
    return success({ lastUpdateSuspPayment: lastUpdate });
  }),
  answer('POST', 'suspicious-payment/approve', (state, sent: ApprovePayload, world) => {
    const { orderId, code, lastUpdateSuspPayment } = sent;
    const payment = state.payments[orderId];
    const control = state.controls[orderId];
    if (!payment || !control) return undefined;
    if (lastUpdateSuspPayment !== control.lastUpdate) return outdated;
    const stopped = control.wrongCodes >= LAST_WRONG_CODE;
    const isRight = !stopped && code === state.suspiciousIbans[payment.creditorInformation.iban]?.code;
    const wrongCodes = control.wrongCodes + (isRight ? 0 : 1);
    const approved = isRight ? { ...payment, status: 'COMPLETED' } : payment;
    world.setState(INTERNATIONAL_PAYMENT, {
      ...state,
      payments: { ...state.payments, [orderId]: approved },
      controls: { ...state.controls, [orderId]: { ...control, lastUpdate: control.lastUpdate + 1, wrongCodes } },
    });
    if (isRight) show(world, approved);
    const approvalStatus = isRight ? 'OK' : wrongCodes >= LAST_WRONG_CODE ? 'WRONG_CODE_STOP' : 'WRONG_CODE';
    return success({ approvalStatus });
  }),
];
