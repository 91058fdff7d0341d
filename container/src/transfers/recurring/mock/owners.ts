import { customerOf, findAccount } from '@tx-q7700/corvelle-sdk/mock';
import type { CreatedMockResponse, MockRequestInfo } from '../../../mock/contract';

interface MockOwner {
  readonly name: string;
  readonly refno: string;
  readonly loggedInUser: boolean;
}

const partner: MockOwner = { name: 'Freja Holm', refno: '146429', loggedInUser: false };
const customer = (info: MockRequestInfo): MockOwner => {
  const { name, refNo } = customerOf(info);
  return { name, refno: `${refNo}`, loggedInUser: true };
};
export const twoOwners = (info: MockRequestInfo): MockOwner[] => [customer(info), partner];

/** Who shares an account is also known together. */
export function readOwners(info: MockRequestInfo): CreatedMockResponse {
  const [, id = ''] = /accounts\/([^/]+)\/owners$/.exec(info.url) ?? [];
  const own = customer(info);
  if (!findAccount(info, decodeURIComponent(id)).main?.ownerName) return { body: [own] };
  const both = { name: `${own.name} og ${partner.name}`, refno: '8101104', loggedInUser: false };
  return { body: [both, partner, own] };
}
