import { mockAccounts } from '../../../accounts/mock/accounts';
import { balanceAfterPayments } from '../../../accounts/mock/payments';
import { type CreatedMockResponse, type MockRequestInfo, mockState } from '../../../mock/contract';
import { mockAgreements } from '../../recurring/mock/agreements';
import type { BsAgreement, BsAgreementKey, BsPayingAccount } from '../contract';
import type { WireBsAccount, WireBsDetails } from '../direct-debit-gateway';

const accounts = mockAccounts.filter(({ isVisible, transferFromAllowed }) => isVisible && transferFromAllowed);
const shadowAccountsOf = ({ shadowAccounts }: (typeof accounts)[number]) =>
  shadowAccounts.filter(({ isVisible }) => isVisible).map((part, index) => ({ ...part, id: `${index + 1}` }));

const isIt =
  ({ internalNo, agreementNo }: BsAgreementKey) =>
  (agreement: BsAgreementKey) =>
    agreement.internalNo === internalNo && agreement.agreementNo === agreementNo;

function change(info: MockRequestInfo, key: BsAgreementKey, changed: object): CreatedMockResponse {
  const agreements = mockAgreements(info);
  const index = agreements.findIndex(isIt(key));
  if (index < 0) return { status: 404, body: {} };
  agreements[index] = { ...agreements[index], ...changed };
  return { body: { status: 'OK' } };
}

/** The first of each of the last months, newest first. */
const lastMonths = (count: number) =>
  Array.from({ length: count }, (_, index) => {
    const now = new Date();
    const day = new Date(Date.UTC(now.getFullYear(), now.getMonth() - index, 1)).toISOString();
    return day.slice(0, 10).split('-').reverse().join('.');
  });

export function readDetails(info: MockRequestInfo): CreatedMockResponse {
  const [internalNo, agreementNo] = info.url.split('/').pop()!.split('-');
  const agreement = mockAgreements(info).find(isIt({ internalNo, agreementNo }));
  if (!agreement) return { status: 404, body: {} };
  const { creditorName, customerAgreementName, status, account } = agreement;
  const paying = accounts.find(({ name }) => name === account.accountName) ?? accounts[0];
  const isRunning = !status;
  const body: WireBsDetails = {
    creditorName,
    customerAgreementName,
    account: {
      regNo: paying.regNo,
      accountNo: paying.accountNo,
      accountName: paying.name,
      shadowAccountId: shadowAccountsOf(paying).find(({ name }) => name === account.shadowAccountName)?.id,
      shadowAccountName: account.shadowAccountName,
    },
    cancelDialogMessage: `Når du afmelder aftalen, skal du selv betale regningerne fra ${creditorName}.`,
    noticeText: 'En betaling, der allerede er på vej, bliver gennemført.',
    statusByCancel: `Aftalen med ${creditorName} er afmeldt.`,
    detailLines: [
      { key: 'PBS-nummer', values: [`0${internalNo}482`] },
      { key: 'Debitorgruppe', values: ['00001'] },
      { key: 'Kundenummer', values: [`${Number(internalNo) * 7919}`] },
    ],
    status,
    permissions: { allowedToCancel: isRunning, allowedToChangeName: isRunning, allowedToChangeAccount: isRunning },
    // A new one has paid nothing yet.
    payments: internalNo < '2000' ? lastMonths(3).map((date, index) => ({ date, amount: 648.5 + 12.25 * index })) : [],
  };
  return { body };
}

export function rename(info: MockRequestInfo): CreatedMockResponse {
  const { customerAgreementName, ...key } = info.req.body as BsAgreementKey & { customerAgreementName: string };
  return change(info, key, { customerAgreementName });
}

export function changeAccount(info: MockRequestInfo): CreatedMockResponse {
  const { accountNo, shadowAccountId, ...key } = info.req.body as BsAgreementKey & BsPayingAccount;
  const account = accounts.find((each) => each.accountNo === accountNo);
  if (!account) return { status: 404, body: {} };
  const shadowAccountName = shadowAccountsOf(account).find(({ id }) => id === shadowAccountId)?.name;
  return change(info, key, { account: { accountName: account.name, shadowAccountName } });
}

export function cancel(info: MockRequestInfo): CreatedMockResponse {
  const agreements = mockAgreements(info);
  const index = agreements.findIndex(isIt(info.req.body as BsAgreementKey));
  if (index < 0) return { status: 404, body: {} };
  agreements.splice(index, 1);
  return { body: {} };
}

// --- Accounts that may pay -------------------------------------------------------------------------------------------

const balanceOf = (info: MockRequestInfo, { publicId, balance }: { publicId: string; balance: number }) =>
  balanceAfterPayments(info, publicId, { amount: balance, currencyCode: 'DKK' }).amount;

export const readAccounts = (info: MockRequestInfo): { body: { accounts: WireBsAccount[] } } => ({
  body: {
    accounts: accounts.map((account) => ({
      regNumber: account.regNo,
      accountNumber: account.accountNo,
      publicId: account.publicId,
      accountName: account.name,
      accountOwner: account.ownerName ?? '',
      accountOwnerRefNumber: '0001',
      balance: { amount: balanceOf(info, account), currencyCode: account.currencyCode },
      availableAmount: { amount: balanceOf(info, account) + (account.credit ?? 0) },
      overdraft: balanceOf(info, account) < -(account.credit ?? 0),
      shadowAccounts: shadowAccountsOf(account).map((part) => ({
        shadowAccountId: part.id,
        shadowAccountName: part.name,
        balance: { amount: balanceOf(info, part) },
      })),
    })),
  },
});

export const readAccountsOfNew = (info: MockRequestInfo) => ({
  body: {
    accounts: readAccounts(info).body.accounts.map((account) => ({
      regNo: account.regNumber,
      accountNo: account.accountNumber,
      publicId: account.publicId,
      ownerRef: 1,
      name: account.accountName,
      ownerName: account.accountOwner,
      currency: account.balance.currencyCode,
      balance: {
        balanceAccount: account.balance.amount,
        availableBalance: account.availableAmount?.amount,
        overdraft: account.overdraft,
      },
      shadowAccounts: account.shadowAccounts?.map((part) => ({
        id: part.shadowAccountId,
        name: part.shadowAccountName,
        balance: part.balance.amount,
      })),
    })),
  },
});

// --- A new agreement -------------------------------------------------------------------------------------------------

const creditors = ['Strømlid Energi', 'Fjernvarme Søengen', 'Tonelys Mobil', 'Avisen Dagsregn', 'Havbrisens Tandlæger'];
const creditorNameOf = (pbsNumber: string) => creditors[Number(pbsNumber) % creditors.length];

export const readCreditor = ({ url }: MockRequestInfo) => ({
  body: { creditorName: creditorNameOf(url.split('/').pop()!.split('-')[0]) },
});

const waiting = mockState(() => new Map<string, BsAgreement>());

export function prepareSignature(info: MockRequestInfo): CreatedMockResponse {
  const signId = `direct-debit-${waiting(info).size + 1}`;
  waiting(info).set(signId, info.req.body as BsAgreement);
  return { body: { signId } };
}

export function confirm(info: MockRequestInfo): CreatedMockResponse {
  const { signId } = info.req.body as { signId: string };
  const agreement = waiting(info).get(signId);
  if (!agreement) return { status: 404, body: {} };
  const internalNo = `${2000 + Number(signId.replace('direct-debit-', ''))}`;
  if (mockAgreements(info).some(isIt({ internalNo, agreementNo: '1' }))) return { body: {} }; // a browser has sent it again
  mockAgreements(info).push({
    internalNo,
    agreementNo: '1',
    creditorName: creditorNameOf(agreement.pbsNumber),
    customerAgreementName: agreement.customerAgreementName,
    account: { accountName: agreement.fromAccountName, shadowAccountName: agreement.fromShadowAccountName },
  });
  return { body: {} };
}
