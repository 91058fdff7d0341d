import { accountsOf, addressOf, currentMockUser, customerOf } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { later } from '../mock-delay';
import type { InboxDocument } from './records';
import { sampleFile, samplePicture } from './sample-files';

type Props = Parameters<MockHandlers>[0];
type MockDocument = { -readonly [Key in keyof InboxDocument]: InboxDocument[Key] };

const isMockUser = (id: string) => currentMockUser() === `Inbox - ${id}`;

const fail = (status: number) => Response.json({}, { status });

const PAGE_SIZE = 20;
/** The icon for account statements. */
const STATEMENT = 'document';
const accountName = (visit: object) => accountsOf(visit)[0]?.name ?? '';
const DAY = 24 * 60 * 60 * 1000;

/** Three years of letters; the newest six are unread. */
export const mockDocuments = (props: Pick<Props, 'locale'>): MockDocument[] => {
  const { locale } = props;
  if (isMockUser('empty')) return [];
  const t = (danish: string, english: string) => (locale === 'en' ? english : danish);
  const kinds = [
    { type: t('Kontoudskrift', 'Account statement'), concerning: accountName(props), icon: STATEMENT },
    {
      type: t('Fondsnota', 'Trade note'),
      concerning: t('Køb af Nordvind Energi', 'Purchase of Nordvind Energi'),
      icon: 'investment',
    },
    {
      type: t('Pensionsoversigt', 'Pension overview'),
      concerning: t('Ratepension', 'Instalment pension'),
      icon: 'pension',
    },
    { type: t('Låneaftale', 'Loan agreement'), concerning: t('Billån', 'Car loan'), icon: 'agreements' },
    {
      type: t('Indbetalingskvittering', 'Payment receipt'),
      concerning: t('Elregning, Havnens Energi', 'Electricity bill, Havnens Energi'),
      icon: 'payment',
    },
    {
      type: t('Terminsopkrævning', 'Mortgage payment'),
      concerning: addressOf(customerOf(props).home),
      icon: 'residential',
    },
    {
      type: t('Brev fra banken', 'Letter from the bank'),
      concerning: t('Nye priser fra 1. april', 'New prices from 1 April'),
      icon: 'mail',
    },
    {
      type: t('Årsopgørelse', 'Annual statement'),
      concerning: t('Renter og gebyrer', 'Interest and fees'),
      icon: 'diverse',
    },
  ];
  return Array.from({ length: 48 }, (_, index) => {
    const { type, concerning, icon } = kinds[index % kinds.length]!;
    return {
      documentId: `document-${index + 1}`,
      documentType: type,
      concerning,
      ...(index % 5 === 3 && { recipientName: 'Jonas Vestermark' }),
      dateTime: new Date(Date.now() - index * index * DAY * 0.5 - 3 * 60 * 60 * 1000).toISOString(),
      read: index > 5,
      icons: [icon],
      url: `/documents/attachment?id=document-${index + 1}`,
    };
  });
};

export const mockHandlers = (props: Props, documents: MockDocument[]): ReturnType<MockHandlers> => {
  const { baseUrl, mockApi } = props;
  const { rest } = mockApi;
  const address = `${baseUrl}cvx/general/inbox/documents`;
  return [
    rest.get(address, ({ request }) => {
      const from = Number(new URL(request.url).searchParams.get('from') ?? 0);
      if (isMockUser('unavailable') || (from && isMockUser('second page unavailable'))) return fail(500);
      const to = from + PAGE_SIZE;
      return later(500, {
        documentList: documents
          .slice(from, to)
          .map((each) => (each.icons?.includes(STATEMENT) ? { ...each, concerning: accountName(props) } : each)),
        ...(to < documents.length && { next: `/documents?from=${to}` }),
      });
    }),
    rest.get(`${address}/attachment`, ({ request }) => {
      if (isMockUser('file not found')) return fail(404);
      const { searchParams } = new URL(request.url);
      const id = searchParams.get('id');
      for (const document of documents) document.read ||= document.documentId === id;
      const content = searchParams.get('key')?.endsWith('.png') ? samplePicture : sampleFile;
      const bytes = Uint8Array.from(atob(content), (character) => character.charCodeAt(0));
      const headers = {
        'Content-Length': `${bytes.length}`,
        'Content-Type': 'application/vnd.corvelle-v5.0+json',
      };
      return new Promise((resolve) => setTimeout(() => resolve(new Response(bytes, { headers })), 200));
    }),
    rest.patch(`${address}/attachment/read`, () => {
      if (isMockUser('nothing sent')) return fail(500);
      for (const document of documents) document.read = true;
      return later(500, {});
    }),
  ];
};
