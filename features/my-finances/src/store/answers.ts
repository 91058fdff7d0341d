import { amount, list, maybe, number, oneOf, record, text } from '@tx-q7700/corvelle-sdk';
import {
  type Appraisal,
  type BffResponse,
  type Ownership,
  type OwnerShare,
  type ViewInfo,
  WealthCategory,
  type WealthItem,
  type WealthMessage,
} from '../contract';

// What the app relies on in the gateway's answers.

export const wealthItem = record<WealthItem>({
  id: text,
  category: oneOf(Object.values(WealthCategory), 'OTHER'),
  ownership: record<Ownership>({ shares: list(record<OwnerShare>({ share: number })) }),
  value: maybe(amount),
  appraisals: maybe(list(record<Appraisal>({ value: amount }))),
});

export const overview = record<BffResponse>({
  viewId: text,
  views: list(record<ViewInfo>({ id: text })),
  wealthItemResponse: record<BffResponse['wealthItemResponse']>({
    data: list(wealthItem),
    messages: list(record<WealthMessage>({})),
  }),
});
