import {
  type Amount,
  amount,
  date,
  id,
  list,
  maybe,
  number,
  oneOf,
  orEmpty,
  type Read,
  record,
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import {
  type Appraisal,
  type BffResponse,
  type CarValuation,
  ClassTypeEnum,
  type HistoricalDataPoint,
  type HistoricalWealth,
  type Ownership,
  type OwnerShare,
  type PensionInfoReportDate,
  type SharedWith,
  type ViewInfo,
  type ViewSharing,
  WealthCategory,
  type WealthItem,
  type WealthMessage,
} from '../contract';

// Readers for those parts of the gateway's answers that the app relies on.

const category = oneOf(Object.values(WealthCategory), 'OTHER');

const knownClasses: readonly string[] = Object.values(ClassTypeEnum);

/** If this version of the app doesn't know the kind of an item, the item is treated as "other" and can't be edited. */
function toKnownKind(item: WealthItem): WealthItem {
  if (knownClasses.includes(item.classType)) return item;
  const { description = item.name } = item;
  return { ...item, description, classType: ClassTypeEnum.OTHER_WEALTH_ITEM, externalSource: true };
}

const anyItem = record<WealthItem>({
  id,
  publicId: maybe(id),
  accountNumber: maybe(id),
  custodyAccountNumber: maybe(id),
  category,
  ownership: orEmpty(record<Ownership>({ shares: list(record<OwnerShare>({ customerId: maybe(id) })) })),
  value: maybe(amount),
  appraisals: maybe(list(record<Appraisal>({ value: amount }))),
  nextInstallmentDate: maybe(date),
});
export const wealthItem: Read<WealthItem> = (value, place) => toKnownKind(anyItem(value, place));

/**
 * A customer who has not answered an invitation may have no id yet. While nothing is shared, there may be no view id.
 */
const idIfAny: Read<string> = (value, place) => maybe(id)(value, place) ?? '';
const sharedWith = maybe(list(record<SharedWith>({ customerId: idIfAny })));

/**
 * An item that can't be read is replaced by one with the name `unreadName` and without a value, so that sums show that
 * it is missing.
 */
export const overview = (unreadName: string): Read<BffResponse> => {
  const unread: WealthItem = {
    id: 'unread',
    classType: ClassTypeEnum.OTHER_WEALTH_ITEM,
    category: WealthCategory.OTHER,
    externalSource: true,
    ownership: { shares: [] },
    description: unreadName,
  };
  return record<BffResponse>({
    viewId: id,
    customerId: maybe(id),
    views: list(record<ViewInfo>({ id, sharedWith })),
    viewSharing: maybe(record<ViewSharing>({ viewId: idIfAny, sharedWith })),
    wealthItemResponse: record<BffResponse['wealthItemResponse']>({
      data: whole((item, place) => maybe(wealthItem)(item, place) ?? unread),
      messages: list(record<WealthMessage>({ category, reference: maybe(id) })),
      pensionInfoReportDateList: maybe(list(record<PensionInfoReportDate>({ customerId: id }))),
    }),
  });
};

const figure: Read<number> = (value, place) => maybe(number)(value, place) ?? NaN;
const categoryOfDay = record<HistoricalDataPoint['values'][number]>({ value: figure, debt: figure });

const series = list(
  record<HistoricalWealth['historicalWealth'][number]>({
    owners: list(id),
    dataPoints: list(record<HistoricalDataPoint>({ date, values: whole(categoryOfDay) })),
  }),
);

export const history = record<HistoricalWealth>({
  historicalWealth: (value, place) => {
    // An empty list would mean that there is no history yet.
    if (!value) throw new Error(`${place} is missing`);
    return series(value, place);
  },
});

/** An adviser's new draft. */
export const createdDraft = record<{ viewId: string; numOfViewOwners: number }>({
  viewId: id,
  numOfViewOwners: number,
});

/** If there is no valuation, the customer enters the value himself. */
export const car = record<CarValuation>({ valuation: maybe(record<Amount>({ amount: number })) });

export const sharingCheck = record<{ canShare: boolean }>({ canShare: yesOrNo });
