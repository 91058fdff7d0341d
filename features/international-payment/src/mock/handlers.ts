import { customerOf, pay, toSign } from '@tx-q7700/corvelle-sdk/mock';
import {
  approveSuspiciousPaymentOperationDecl,
  createPaymentOperationDecl,
  type CreatePaymentPayload,
  type ForeignBank,
  foreignBankOperationDecl,
  getPaymentOperationDecl,
  type OperationDecl,
  type OperationOutcome,
  type Payment,
  paymentSetupOperationDecl,
  sendSmsCodeOperationDecl,
  suspiciousPaymentOperationDecl,
  transferDateOperationDecl,
  transferFeesOperationDecl,
  transferTypesOperationDecl,
} from '../contract/operations';
import { debtorAccountsOf } from './data';
import { paymentDateFor } from './dates';
import { INTERNATIONAL_PAYMENT, type InternationalPaymentWorld, MOCK_SMS_SENT } from './state';
import type { MockWorldService } from './world';

export interface MockHandler<Payload = never, Response = unknown, BadRequest = unknown> {
  operationDecl: OperationDecl<Payload, Response, BadRequest>;
  handle(world: MockWorldService, payload: Payload): OperationOutcome<Response, BadRequest>;
}

/** After so many wrong codes the bank takes no more. */
const LAST_WRONG_CODE = 3;

const success = <Response>(response: Response) => ({ type: 'success' as const, response });
const notFound = (paymentId: string) => ({
  type: 'unknownError' as const,
  error: new Error(`No payment ${paymentId}`),
});

const answer = <Payload, Response, BadRequest>(
  operationDecl: OperationDecl<Payload, Response, BadRequest>,
  handle: (
    state: InternationalPaymentWorld,
    payload: Payload,
    world: MockWorldService,
  ) => OperationOutcome<Response, BadRequest>,
): MockHandler => ({
  operationDecl: operationDecl as OperationDecl<never>,
  handle: (world, payload) => handle(world.getState(INTERNATIONAL_PAYMENT), payload, world),
});

const withCodes = <T extends { code: string }>(all: readonly T[], codes: readonly string[]) =>
  codes.flatMap((code) => all.filter((each) => each.code === code));

function statusFor({ suspiciousIbans }: InternationalPaymentWorld, iban: string): string {
  const held = suspiciousIbans[iban];
  if (!held) return 'COMPLETED';
  return held.code === null ? 'PENDING_BANK_APPROVAL' : 'PENDING_SMS_APPROVAL';
}

function bankOf({ foreignBanks, defaultForeignBank }: InternationalPaymentWorld, iban: string): ForeignBank {
  const { name, bic, address } = (foreignBanks[iban]?.foreignBank ?? defaultForeignBank.foreignBank)!;
  const { street1, street2, state, city, zip, countryCode } = address;
  return { name, bic, address: { street1, street2, state, city, zip, countryCode } };
}

function paymentOf(state: InternationalPaymentWorld, sent: CreatePaymentPayload): Payment {
  const { creditorInformation, costDistribution, amount } = sent;
  const { iban, transferTypeSchema, creditor, paymentPurpose, message } = creditorInformation;
  const { accounts, defaultTransferFee, transferFees } = state;
  const { name, accountNumber } =
    accounts.find((account) => account.accountNumber.publicId === sent.debtorAccountPublicId) ?? accounts[0]!;
  const fees = transferFees[iban.slice(0, 2)] ?? defaultTransferFee;
  return {
    paymentId: `${Math.floor(Math.random() * 10 ** 8)}`,
    createdDate: new Date().toISOString(),
    status: statusFor(state, iban),
    transferType: 'Standardoverførsel',
    costDistribution,
    amount: { amount: `${amount.value}`, currencyCode: amount.currencyCode },
    paymentDate: sent.paymentDate,
    debtorAccount: { name, accountNumber },
    creditorInformation: { transferTypeSchema, iban, creditor, paymentPurpose, message },
    fee: fees.find((each) => each.costDistribution === costDistribution)?.fee ?? { value: '50', currencyCode: 'DKK' },
    foreignBank: bankOf(state, iban),
  };
}

function sendCode(world: MockWorldService, { paymentId, creditorInformation }: Payment): void {
  const code = world.getState(INTERNATIONAL_PAYMENT).suspiciousIbans[creditorInformation.iban]?.code;
  if (code) world.emit(MOCK_SMS_SENT, { paymentId, code });
}

/** The payment is asked for after the signature: then it leaves the account, once. */
function book(
  world: MockWorldService,
  { paymentId, amount, debtorAccount, creditorInformation, fee, ...payment }: Payment,
) {
  const state = world.getState(INTERNATIONAL_PAYMENT);
  const control = state.controls[paymentId]!;
  if (control.isBooked) return;
  world.setState(INTERNATIONAL_PAYMENT, {
    ...state,
    controls: { ...state.controls, [paymentId]: { ...control, isBooked: true } },
  });
  const rate = state.currencies.find(({ code }) => code === amount.currencyCode)?.rate ?? 1;
  const date = new Date(`${payment.paymentDate}T12:00:00Z`);
  const order = {
    publicId: debtorAccount.accountNumber.publicId,
    date: date.getTime() > Date.now() ? date : undefined,
  };
  pay(state.visit, { ...order, text: creditorInformation.creditor.name, kroner: -Number(amount.amount) * rate });
  if (Number(fee.value))
    pay(state.visit, { ...order, text: 'Gebyr, betaling til udlandet', kroner: -Number(fee.value) });
}

/** What the bank answers to each operation. */
export const handlers: readonly MockHandler[] = [
  answer(paymentSetupOperationDecl, (state) =>
    success({
      countries: [...state.countries],
      frequentCountries: withCodes(state.countries, state.frequentCountryCodes),
      currencies: [...state.currencies],
      frequentCurrencies: withCodes(state.currencies, state.frequentCurrencyCodes),
      debtorAccounts: debtorAccountsOf(state.visit),
      bankDays: [...state.bankDays],
      ibanFormats: Object.entries(state.ibanLengths).map(([key, format]) => ({
        countryCode: key.toUpperCase(),
        countryName: key.toUpperCase(),
        prefix: key.toUpperCase(),
        example: '',
        ...format,
      })),
    }),
  ),
  answer(transferTypesOperationDecl, ({ transferTypes, defaultTransferTypes }, { countryCode }) =>
    success({ transferTypes: [...(transferTypes[countryCode] ?? defaultTransferTypes)] }),
  ),
  answer(transferFeesOperationDecl, ({ transferFees, defaultTransferFee }, { countryCode }) =>
    success({ fees: [...(transferFees[countryCode] ?? defaultTransferFee)] }),
  ),
  answer(transferDateOperationDecl, (_state, { paymentDate }) => success({ paymentDate: paymentDateFor(paymentDate) })),
  answer(foreignBankOperationDecl, ({ ibanLengths, foreignBanks, defaultForeignBank }, { iban }) => {
    const key = iban.slice(0, 2).toLowerCase();
    const constraint = ibanLengths[key];
    if (!constraint)
      return { type: 'unknownError', error: new Error(`foreignBankOperationDecl: No IBAN constraint for ${key}`) };
    if (iban.length !== constraint.length) return success({ validInput: false, foreignBank: null });
    return success(foreignBanks[iban] ?? defaultForeignBank);
  }),
  answer(createPaymentOperationDecl, (state, sent, world) => {
    if (sent.creditorInformation.transferTypeSchema !== 'IBAN')
      return { type: 'serverError', response: 'Unsupported transfer type' };
    const payment = paymentOf(state, sent);
    const { paymentId, createdDate } = payment;
    world.setState(INTERNATIONAL_PAYMENT, {
      ...state,
      payments: { ...state.payments, [paymentId]: payment },
      controls: { ...state.controls, [paymentId]: { lastUpdate: createdDate, wrongCodes: 0 } },
    });
    if (payment.status === 'PENDING_SMS_APPROVAL') sendCode(world, payment);
    const { debtorAccount, creditorInformation, amount } = payment;
    const text = `${amount.amount} ${amount.currencyCode} fra ${debtorAccount.name} til ${creditorInformation.creditor.name}`;
    const signId = toSign(state.visit, 'mockSignId', 'Betaling til udlandet', text, creditorInformation.iban);
    return success({ paymentId, latestUpdate: createdDate, signId });
  }),
  answer(getPaymentOperationDecl, (state, { paymentId }, world) => {
    const payment = state.payments[paymentId];
    if (!payment) return notFound(paymentId);
    if (payment.status === 'COMPLETED') book(world, payment);
    return success(payment);
  }),
  answer(suspiciousPaymentOperationDecl, (state, { id }) => {
    const payment = state.payments[id.value];
    if (!payment) return notFound(id.value);
    return success({
      lastUpdatePayment: payment.createdDate,
      lastUpdateSuspPayment: state.controls[id.value]!.lastUpdate,
      mobileNumber: customerOf(state.visit).phoneNumber,
    });
  }),
  answer(sendSmsCodeOperationDecl, ({ payments }, { orderId }, world) => {
    const payment = payments[orderId];
    if (!payment) return notFound(orderId);
    sendCode(world, payment);
    return success({});
  }),
  answer(approveSuspiciousPaymentOperationDecl, (state, sent, world) => {
    const { orderId } = sent;
    const payment = state.payments[orderId];
    const control = state.controls[orderId];
    if (!payment || !control) return notFound(orderId);
    if (sent.lastUpdateSuspPayment !== control.lastUpdate)
      return { type: 'serverError', response: 'The payment has changed' };
    const stopped = control.wrongCodes >= LAST_WRONG_CODE;
    const isRight = !stopped && sent.code === state.suspiciousIbans[payment.creditorInformation.iban]?.code;
    const wrongCodes = control.wrongCodes + (isRight ? 0 : 1);
    world.setState(INTERNATIONAL_PAYMENT, {
      ...state,
      payments: { ...state.payments, [orderId]: isRight ? { ...payment, status: 'COMPLETED' } : payment },
      controls: { ...state.controls, [orderId]: { lastUpdate: new Date().toISOString(), wrongCodes } },
    });
    if (isRight) {
      book(world, payment);
      return success({ approvalStatus: 'OK' });
    }
    return success({ approvalStatus: wrongCodes >= LAST_WRONG_CODE ? 'WRONG_CODE_STOP' : 'WRONG_CODE' });
  }),
];
