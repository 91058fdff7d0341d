import { mockAccounts } from '../../../accounts/mock/accounts';
import type { CreatedMockResponse, MockRequestInfo } from '../../../mock/contract';

interface MockOwner {
  readonly name: string;
  readonly refno: string;
  readonly loggedInUser: boolean;
}

const customer: MockOwner = { name: 'Karla Vestermark', refno: '112096', loggedInUser: true };
const partner: MockOwner = { name: 'Freja Holm', refno: '146429', loggedInUser: false };
const both: MockOwner = { name: 'Karla Vestermark og Freja Holm', refno: '8101104', loggedInUser: false };
export const twoOwners: readonly MockOwner[] = [customer, partner];

/** By an account's public id as an address carries it; who shares an account is also known together. */
export const accountOwnersMock: Readonly<Record<string, readonly MockOwner[] | undefined>> = Object.fromEntries(
  mockAccounts.flatMap(({ publicId, ownerName, shadowAccounts }) =>
    [publicId, ...shadowAccounts.map((part) => part.publicId)].map((id) => [
      encodeURIComponent(id),
      ownerName ? [both, partner, customer] : [customer],
    ]),
  ),
);

export function readOwners({ url }: MockRequestInfo): CreatedMockResponse {
  const [, id = ''] = /accounts\/([^/]+)\/owners$/.exec(url) ?? [];
  return { body: accountOwnersMock[id] ?? [customer] };
}
