/*
 * Supplies hand-written transaction pages, a split posting and payment details for screens that
 * need known content. The pages and the split posting are built on each call, so their dates
 * follow the clock, while the details are constants built when the module loads. Some ids are
 * repeated on purpose across the mocks: the second page repeats a row of the first, and the split
 * posting takes up the ids of the single-row page. Those ids must be changed together.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { TransactionEntity } from '../contract';

const DAY = 86_400_000;
/**
 * Counts back in steps of 24 hours from the moment of the call, so the time of day is the current
 * one.
 */
const daysAgo = (days: number) => ({ epoch: Date.now() - days * DAY, utc: '' });
const category = (id: string) => ({ id, isSplit: false, isSplitChild: false, isUncertain: false });

/**
 * The amount is 549.99 in each row, whatever the original amount is. The posting number completes
 * the posting id, so 28 gives '2018-01-02-11.11.11.121228'; the date inside that id does not
 * follow the age.
 */
const withAttachment = (
  id: string,
  posting: number,
  age: number,
  originalAmount: number,
  comment: string,
  categoryId: string,
): TransactionEntity => {
  // Read once, so that both date fields hold the same instant; the second one is the same number
  // of milliseconds as text.
  const epoch = Date.now() - age * DAY;
  return {
    id,
    postingId: `2018-01-02-11.11.11.1212${posting}`,
    text: 'Kosttilskud og træning',
    iconName: 'tax',
    balanced: true,
    date: { epoch, utc: `${epoch}` },
    amount: kroner(549.99),
    originalAmount: kroner(originalAmount),
    balance: null as unknown as undefined, // the bank sends null if it has no balance
    hasAttachment: true,
    category: category(categoryId),
    comment,
    inSync: true,
  };
};

/**
 * The defaults come first and the caller's fields last, so any field in `own` wins. The id,
 * posting id and text have no default, which is why the type demands them.
 */
const next = (own: Partial<TransactionEntity> & Pick<TransactionEntity, 'id' | 'postingId' | 'text'>, age: number) => ({
  iconName: 'card',
  balanced: false,
  date: daysAgo(age),
  amount: kroner(-120.5),
  originalAmount: kroner(-120.5),
  balance: kroner(5000),
  hasAttachment: false,
  category: category('460'),
  comment: '',
  inSync: true,
  ...own,
});

const longText = 'Skat retur med meget langt navn, som bare bliver ved og ved. Det går over flere linjer.';

export const transactionPageMocks = {
  // Reports more transactions, so a reader goes on to the next page. The ages rise from 0 to 75
  // days while the posting numbers fall from 28 to 23, which keeps the newest row first.
  withAttachments: () => ({
    hasMoreTransactions: true,
    transactions: [
      withAttachment('145356345', 28, 0, 549.99, 'protein krudt', '4234'),
      withAttachment('546234789546', 27, 15, 549.99, 'protein krudt', '4234'),
      withAttachment('854775849', 26, 30, 5493.99, 'protein krudt', '4234'),
      withAttachment('6934676545', 25, 45, 54393.99, '', '4234'),
      withAttachment('546456546453', 24, 60, 54393.99, '', '4'),
      withAttachment('8783475834785', 23, 75, 5.99, 'krudt', '4234'),
    ],
  }),
  // The second row repeats the id and posting id of the last row in `withAttachments`, so a list
  // that joins both pages must drop it. The rows next-5 and next-6 share a posting id but not an
  // id, so duplicates have to be recognised by id.
  next: () => ({
    hasMoreTransactions: false,
    transactions: [
      next({ id: 'next-1', postingId: '2017-01-02-12.12.12.121231', text: 'Kaffehjørnet Next Page Mock' }, 30),
      next(
        {
          id: '8783475834785',
          postingId: '2018-01-02-11.11.11.121223',
          text: 'DUPLICATE SHOULD NOT BE SHOWN!',
          originalAmount: kroner(5000),
        },
        33,
      ),
      next({ id: 'next-3', postingId: '2017-01-02-12.12.12.121229', text: 'Grønbo Marked Next Page Mock' }, 36),
      next(
        {
          id: 'next-4',
          postingId: '2017-01-02-12.12.12.121228',
          text: 'Boligkøb Next Page',
          iconName: 'expense',
          amount: kroner(-800000),
        },
        39,
      ),
      next(
        {
          id: 'next-5',
          postingId: '2017-01-02-12.12.12.121227',
          text: 'Depotgebyr Next Page Mock',
          iconName: 'fees',
          originalAmount: kroner(5000),
        },
        42,
      ),
      next(
        {
          id: 'next-6',
          postingId: '2017-01-02-12.12.12.121227',
          text: 'Puljeafkast Next Page Mock',
          iconName: 'fonds',
          inSync: false,
          sysId: '1',
          publicId: 'publicId',
        },
        45,
      ),
    ],
  }),
  oneRow: () => ({
    hasMoreTransactions: true,
    transactions: [
      {
        id: '11111',
        postingId: '2018-01-02-11.11.11.121211',
        text: longText,
        iconName: 'tax',
        balanced: true,
        date: daysAgo(0),
        amount: kroner(22858.03),
        originalAmount: { amount: 22858.03, currencyCode: '' },
        balance: kroner(23456.78),
        hasAttachment: false,
        category: category('1'),
        comment: '',
        inSync: true,
        sysId: '1',
        publicId: 'publicId',
      },
    ],
  }),
};

/** The posting with the long text, after a part was split off. */
export function splitPostingsMock({ amount, categoryId }: { amount: number; categoryId: string }) {
  // Equal to the posting id in `oneRow`, and carried by both parts below, which is what ties them
  // together.
  const postingId = '2018-01-02-11.11.11.121211';
  // Built once per call, so both parts get the same date and the same balance.
  const common = {
    postingId,
    iconName: 'tax',
    balanced: true,
    date: daysAgo(0),
    comment: '',
    hasAttachment: false,
    balance: kroner(23456.78),
    inSync: true,
  };
  // Both rows are marked as split, but only the new part is a split child. The arguments affect
  // that part alone. It takes '11111', the id of the unsplit row in `oneRow`, while the other row
  // uses the posting id as its id.
  return {
    status: 204,
    body: [
      {
        ...common,
        id: postingId,
        text: longText,
        amount: kroner(22858.03),
        originalAmount: kroner(-99),
        category: { id: '1', isSplitChild: false, isSplit: true },
      },
      {
        ...common,
        id: '11111',
        text: 'Ny split postering',
        amount: kroner(amount),
        originalAmount: { amount: 22858.03, currencyCode: '' },
        category: { id: categoryId, isSplitChild: true, isSplit: true },
        sysId: '1',
      },
    ],
  };
}

/**
 * The columns are aligned with spaces, so the text needs a fixed-width font. The numbers add up:
 * 398.00 + 89.00 + 39.00 + 23.99 = 549.99, the amount of the rows with attachments, and a fifth of
 * that is the 110.00 of VAT.
 */
const receipt = [
  'FAKTURA 20181120-4471                 Havnens Sportsernæring',
  '',
  'Vare                     Antal      Pris       I alt',
  'Valleprotein, vanilje        2    199,00      398,00',
  'Kreatin, 300 g               1     89,00       89,00',
  'Shaker, 700 ml               1     39,00       39,00',
  'Fragt til døren              1     23,99       23,99',
  '',
  'I alt før rabat                                549,99',
  'Rabat for medlemmer                              0,00',
  'Heraf moms, 25 %                               110,00',
  'At betale                                      549,99',
  '',
  'Betalt med kort den 20.11.2018 klokken 11.11',
  'Kvitteringsnummer 0369209920181120',
  'Levering: to til tre hverdage',
  'Varen kan byttes inden for 30 dage med kvittering',
  'Spørgsmål besvares på hverdage mellem 9 og 15',
  'Vi sender også til udlandet; se priserne i butikken',
  'Tak for handlen, og god træning til hele holdet fra os alle',
];

/**
 * The first entry has a long key and two values, so a view has to cope with wrapping and with
 * several lines under one key.
 */
const lines = [
  {
    key: 'Afsender som skal word wrappes',
    values: ['HAVNENS SPORTSERNÆRING OG TRÆNINGSUDSTYR FOR HELE FAMILIEN', 'ApS'],
  },
  { key: 'Fra konto', values: ['Lønkonto'] },
  { key: 'Fra kontonr.', values: ['7065 0001035364'] },
  { key: 'Type', values: ['Overførsel'] },
  { key: 'Til konto', values: ['12frvb'] },
  { key: 'Til kontonr.', values: ['8079 0000824611'] },
  { key: 'Modtager', values: ['Freja Holm'] },
  { key: 'Tekst', values: ['Kosttilskud'] },
  { key: 'Valutabeløb', values: ['1,13 '] },
  { key: 'Rentedato', values: ['20.11.2018'] },
  { key: 'Status', values: ['Gennemført'] },
];
/**
 * Two kinds of link: the first is identified by a document id, the second by an identification
 * with its type and key.
 */
const links = [
  { description: '', documentId: '12345', identificationType: '', identification: '', matKey: '' },
  {
    description: 'Booked BS agreement',
    documentId: '',
    identificationType: 'BS',
    identification: '0123',
    matKey: 'tmq',
  },
];
const notSuspicious = { suspiciousPaymentStatus: 'NotSuspicious', detailLines: lines };

/**
 * Three variants: the full receipt, a narrow one and one without links or message. The narrow one
 * keeps all the lines but cuts each to 10 characters and drops trailing spaces, so 'Valleprotein,
 * vanilje' becomes 'Valleprote'. The last variant also leaves out `stoppable`.
 */
export const transactionDetailsMocks = [
  { ...notSuspicious, stoppable: false, attachment: { links, message: receipt.join('\n') } },
  {
    ...notSuspicious,
    stoppable: false,
    attachment: { links, message: receipt.map((line) => line.slice(0, 10).trimEnd()).join('\n') },
  },
  { ...notSuspicious, attachment: { links: [], message: '', type: {} } },
];
