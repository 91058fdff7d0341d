/*
 * Builds the owners of the mock customer's accounts. The map is keyed by encoded public id, so
 * readOwners can look up the id just as it stands in the address.
 */
import { accountsOf, customerOf } from '@tx-q7700/corvelle-sdk/mock';
import type { CreatedMockResponse, MockRequestInfo } from '../../../mock/contract';

interface MockOwner {
  readonly name: string;
  readonly refno: number;
  readonly loggedInUser: boolean;
}

const partner: MockOwner = { name: 'Freja Holm', refno: 146_429, loggedInUser: false };
const customer = (info: MockRequestInfo): MockOwner => {
  const { name, refNo } = customerOf(info);
  return { name, refno: refNo, loggedInUser: true };
};
/**
 * The customer comes first here, unlike in the list for a shared account.
 */
export const twoOwners = (info: MockRequestInfo): MockOwner[] => [customer(info), partner];

/**
 * The owners by the account's URL-encoded public id. For a shared account, both owners together count as a third owner.
 */
export function accountOwnersMock(info: MockRequestInfo): Readonly<Record<string, readonly MockOwner[] | undefined>> {
  const own = customer(info);
  const both = { name: `${own.name} og ${partner.name}`, refno: 8_101_104, loggedInUser: false };
  // A shadow account gets the same owners as the account it belongs to, because ownerName is read
  // from the account.
  return Object.fromEntries(
    accountsOf(info).flatMap((account) =>
      [account, ...account.shadowAccounts].map(({ publicId }) => [
        encodeURIComponent(publicId),
        account.ownerName ? [both, partner, own] : [own],
      ]),
    ),
  );
}

export function readOwners(info: MockRequestInfo): CreatedMockResponse {
  // The id is not decoded, since the keys of the map are encoded as well.
  const [, id = ''] = /accounts\/([^/]+)\/owners$/.exec(info.url) ?? [];
  // An id that isn't in the map gets the customer as sole owner.
  return { body: accountOwnersMock(info)[id] ?? [customer(info)] };
}
