/*
 * Answers direct debit requests from agreements held in memory. Reading, renaming, changing the
 * account and cancelling work on the array from mockAgreements and alter it in place, so a later
 * read shows the change. A new agreement takes two steps: prepareSignature parks it under a sign
 * id, and confirm uses that id to add it to the array. An agreement is identified by internalNo
 * and agreementNo together, and an unknown one gives 404.
 */
import type { Given } from '@tx-q7700/corvelle-sdk';
import {
  accountsOf,
  dayFromToday,
  disposalOf,
  findAccount,
  isInEnglish,
  type MockAccount,
  toDanishDay,
  toSign,
} from '@tx-q7700/corvelle-sdk/mock';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import { findPayingAccount, mockAgreements, nameAccount } from '../../recurring/mock/agreements';
import { payingAccounts } from '../../transfer/mock/accounts';
import type { BsAgreement, BsAgreementKey, BsPayingAccount } from '../contract';
import type { WireBsAccount, WireBsDetails } from '../direct-debit-gateway';

/**
 * Ids are positions among the visible parts, counted from 1, so the filter has to run before the
 * numbering: if the first of three is hidden, the other two get '1' and '2'.
 */
const shadowAccountsOf = ({ shadowAccounts }: MockAccount) =>
  shadowAccounts.filter(({ isVisible }) => isVisible).map((part, index) => ({ ...part, id: `${index + 1}` }));

/**
 * Compares both numbers as text, so a key cut from a URL also matches one that holds numbers: 12
 * equals '12', but '012' doesn't.
 */
const isIt =
  ({ internalNo, agreementNo }: BsAgreementKey) =>
  (agreement: BsAgreementKey) =>
    `${agreement.internalNo}` === `${internalNo}` && `${agreement.agreementNo}` === `${agreementNo}`;

function change(info: MockRequestInfo, key: BsAgreementKey, changed: object): CreatedMockResponse {
  const agreements = mockAgreements(info);
  const index = agreements.findIndex(isIt(key));
  // findIndex gives -1 for an unknown key, and writing to that index would add a stray property to
  // the array instead of changing an agreement.
  if (index < 0) return { status: 404, body: {} };
  agreements[index] = { ...agreements[index], ...changed };
  return { body: { status: 'OK' } };
}

/** The first day of each of the last months, newest first. */
const lastMonths = (count: number) =>
  Array.from({ length: count }, (_, index) => {
    // Date.UTC accepts a negative month and goes back a year: in January, index 1 gives month -1,
    // which is 1 December. Taking day 1 keeps a short month from being skipped.
    const today = dayFromToday(0);
    return toDanishDay(new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - index, 1)));
  });

export function readDetails(info: MockRequestInfo): CreatedMockResponse {
  // The last URL segment joins both numbers with a hyphen: '2001-1' gives '2001' and '1'.
  const [internalNo, agreementNo] = info.url.split('/').pop()!.split('-');
  const agreement = mockAgreements(info).find(isIt({ internalNo, agreementNo }));
  if (!agreement) return { status: 404, body: {} };
  const { creditorName, customerAgreementName, status, paidFrom, pbsNumber, debtorGroup, customerNumber } = agreement;
  const { accountName, shadowAccountName } = nameAccount(info, paidFrom);
  // The agreement must be paid from an account that findAccount knows; without main, building the
  // body below throws.
  const { main } = findAccount(info, paidFrom);
  // An agreement without a status counts as running, and only then are all three changes allowed.
  const isRunning = !status;
  // shadowAccountId stays undefined when no visible shadow account has paidFrom as its publicId.
  // An older agreement gets three payments, newest first, of 648.5, 660.75 and 673; a new one gets
  // none.
  const body: WireBsDetails = {
    creditorName,
    customerAgreementName,
    account: {
      regNo: main!.regNo,
      accountNo: main!.accountNo,
      accountName,
      shadowAccountId: shadowAccountsOf(main!).find(({ publicId }) => publicId === paidFrom)?.id,
      shadowAccountName,
    },
    cancelDialogMessage: isInEnglish(info)
      ? `When you end the agreement, you pay the bills from ${creditorName} yourself.`
      : `Når du afmelder aftalen, skal du selv betale regningerne fra ${creditorName}.`,
    noticeText: isInEnglish(info)
      ? 'A payment that is already on its way goes through.'
      : 'En betaling, der allerede er på vej, bliver gennemført.',
    statusByCancel: isInEnglish(info)
      ? `The agreement with ${creditorName} has ended.`
      : `Aftalen med ${creditorName} er afmeldt.`,
    detailLines: (isInEnglish(info)
      ? ['PBS number', 'Debtor group', 'Customer number']
      : ['PBS-nummer', 'Debitorgruppe', 'Kundenummer']
    ).map((key, index) => ({ key, values: [[pbsNumber, debtorGroup, customerNumber][index]] })),
    status,
    permissions: { allowedToCancel: isRunning, allowedToChangeName: isRunning, allowedToChangeAccount: isRunning },
    payments: agreement.isNew ? [] : lastMonths(3).map((date, index) => ({ date, amount: 648.5 + 12.25 * index })),
  };
  return { body };
}

export function rename(info: MockRequestInfo): CreatedMockResponse {
  const { customerAgreementName, ...key } = info.req.body as BsAgreementKey & { customerAgreementName: string };
  return change(info, key, { customerAgreementName });
}

export function changeAccount(info: MockRequestInfo): CreatedMockResponse {
  const { regNo, accountNo, shadowAccountId, ...key } = info.req.body as BsAgreementKey & BsPayingAccount;
  // The request names the account by number, but an agreement stores the result of
  // findPayingAccount, so it is translated first. An unknown account gives 404 and leaves the
  // agreement untouched.
  const paidFrom = findPayingAccount(info, { accountNo, shadowAccountId });
  return paidFrom ? change(info, key, { paidFrom }) : { status: 404, body: {} };
}

export function cancel(info: MockRequestInfo): CreatedMockResponse {
  const agreements = mockAgreements(info);
  const index = agreements.findIndex(isIt(info.req.body as BsAgreementKey));
  // This has to come before splice, because splice(-1, 1) would remove the last agreement in the
  // array.
  if (index < 0) return { status: 404, body: {} };
  agreements.splice(index, 1);
  return { body: {} };
}

// --- Accounts that may pay -------------------------------------------------------------------------------------------

export const readAccounts = (info: MockRequestInfo): { body: { accounts: WireBsAccount[] } } => ({
  body: {
    accounts: accountsOf(info)
      .filter(({ isVisible, transferFromAllowed }) => isVisible && transferFromAllowed)
      .map((account) => {
        // Without a credit, overdraft means any balance below zero. With a credit of 500, a
        // balance of -600 is overdrawn and one of -400 isn't.
        const { regNo, accountNo, publicId, name, ownerName, balance, currencyCode, credit = 0 } = account;
        return {
          regNumber: regNo,
          accountNumber: accountNo,
          publicId,
          accountName: name,
          accountOwner: ownerName ?? '',
          accountOwnerRefNumber: '0001',
          balance: { amount: balance, currencyCode },
          availableAmount: { amount: disposalOf(account) },
          overdraft: balance < -credit,
          shadowAccounts: shadowAccountsOf(account).map((part) => ({
            shadowAccountId: part.id,
            shadowAccountName: part.name,
            balance: { amount: part.balance },
          })),
        };
      }),
  },
});

export const readAccountsOfNew = (info: MockRequestInfo) => ({ body: { accounts: payingAccounts(info) } });

// --- A new agreement -------------------------------------------------------------------------------------------------

const creditors = ['Strømlid Energi', 'Fjernvarme Søengen', 'Tonelys Mobil', 'Avisen Dagsregn', 'Havbrisens Tandlæger'];
/**
 * The remainder picks the name, so a number leads to the same creditor in each step: 12345678 % 5
 * is 3, the fourth name.
 */
const creditorNameOf = (pbsNumber: string) => creditors[Number(pbsNumber) % creditors.length];

export const readCreditor = ({ url }: MockRequestInfo) => ({
  body: { creditorName: creditorNameOf(url.split('/').pop()!.split('-')[0]) },
});

/**
 * Entries stay here after confirmation. That keeps size + 1 unused as the next number, and lets a
 * repeated confirmation find its agreement again.
 */
const waiting = mockState(() => new Map<Given, BsAgreement>());

export function prepareSignature(info: MockRequestInfo): CreatedMockResponse {
  const agreement = info.req.body as BsAgreement;
  const signId = `direct-debit-${waiting(info).size + 1}`;
  waiting(info).set(signId, agreement);
  const { pbsNumber, debtorGroup, customerNumber, fromAccountName } = agreement;
  const text = isInEnglish(info)
    ? [
        `${creditorNameOf(pbsNumber)} will take the bills from ${fromAccountName}.`,
        `PBS number ${pbsNumber}, debtor group ${debtorGroup}, customer number ${customerNumber}`,
      ]
    : [
        `${creditorNameOf(pbsNumber)} trækker fremover regningerne fra ${fromAccountName}.`,
        `PBS-nummer ${pbsNumber}, debitorgruppe ${debtorGroup}, kundenummer ${customerNumber}`,
      ];
  return { body: { signId: toSign(info, signId, 'Betalingsservice', ...text) } };
}

export function confirm(info: MockRequestInfo): CreatedMockResponse {
  const { signId } = info.req.body as { signId: Given };
  const agreement = waiting(info).get(signId);
  if (!agreement) return { status: 404, body: {} };
  // Derived from the sign id, so a repeated request gets the same number: 'direct-debit-3' gives
  // '2003'. The check below relies on this to avoid adding the agreement twice.
  const internalNo = `${2000 + Number(`${signId}`.replace('direct-debit-', ''))}`;
  // the browser has repeated the request
  if (mockAgreements(info).some(isIt({ internalNo, agreementNo: '1' }))) return { body: {} };
  const { pbsNumber, debtorGroup, customerNumber, customerAgreementName, fromAccountNumber } = agreement;
  mockAgreements(info).push({
    internalNo,
    agreementNo: '1',
    creditorName: creditorNameOf(pbsNumber),
    customerAgreementName,
    pbsNumber,
    debtorGroup,
    customerNumber,
    paidFrom: findPayingAccount(info, {
      accountNo: fromAccountNumber,
      shadowAccountId: agreement.fromShadowAccountId,
    })!,
    isNew: true,
  });
  return { body: {} };
}
