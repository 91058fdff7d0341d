import { answerInEnglish, currentMockUser, endOfQuarter, startOfQuarter, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { AktiveLaanWithIndlaesningInfo, BeloebDTO, Laan } from './laan/records';

const isMockUser = (id: string) => currentMockUser() === `Vantor loans - ${id}`;

const kroner = (beloeb: number): BeloebDTO => ({ beloeb, valuta: 'DKK' });
const euro = (beloeb: number): BeloebDTO => ({ beloeb, valuta: 'EUR' });

const farm = { adresse: 'Engdraget 41', postnr: '7830', postdistrikt: 'Vinderup' };
const fields = { adresse: 'Åmarken 2', postnr: '7800', postdistrikt: 'Skive' };
const shop = { adresse: 'Bredgade 118, 1. tv.', postnr: '7500', postdistrikt: 'Holstebro' };

const firstDay = (quarter: number) => toIsoDay(startOfQuarter(quarter));
const lastDay = (quarter: number) => toIsoDay(endOfQuarter(quarter));

const common = {
  'rente-laan-sats-fra-dato': firstDay(0),
  'rente-laan-sats-til-dato': lastDay(0),
  'restgaeld-dato': lastDay(-1),
  'restloebetid-tekst': '12 år og 3 måneder',
  'forfalds-dato': lastDay(0),
  'bidrag-sats': 0.85,
};

/** The first loan is also used for the customer who has only one. */
const loans: readonly Laan[] = [
  {
    ...common,
    'layout-id': 3,
    laanenavn: 'Tilpasningslån F3',
    'laane-nummer': '4711-203-118',
    ejendom: farm,
    'kontant-hovedstol': kroner(3_200_000),
    'kontant-restgaeld': kroner(2_874_310.55),
    ydelse: kroner(41_250),
    'kontant-rente-laan-sats': 2.4125,
    'naeste-refinansiering-dato': firstDay(6),
  },
  {
    ...common,
    'layout-id': 6,
    laanenavn: 'Obligationslån 4 %',
    'laane-nummer': '4711-203-126',
    ejendom: farm,
    'obligations-hovedstol': kroner(1_500_000),
    'obligations-restgaeld': kroner(1_500_000),
    'restloebetid-tekst': '27 år og 9 måneder',
    ydelse: kroner(18_187.5),
    'kupon-rente': 4,
    'afdragsfrihed-udloebs-dato': firstDay(19),
  },
  {
    ...common,
    'layout-id': 1,
    laanenavn: 'Kontantlån',
    'laane-nummer': '4711-388-004',
    ejendom: fields,
    'kontant-hovedstol': kroner(900_000),
    'kontant-restgaeld': kroner(412_006),
    ydelse: kroner(14_020),
    'kontant-rente-laan-sats': 1.5,
  },
  {
    ...common,
    'layout-id': 1,
    laanenavn: 'Maskinlån',
    'laane-nummer': '4711-902-551',
    'kontant-hovedstol': kroner(650_000),
    'kontant-restgaeld': kroner(322_180),
    ydelse: kroner(22_400),
    'kontant-rente-laan-sats': 5.1,
  },
  {
    ...common,
    'layout-id': 3,
    laanenavn: 'Eurolån F1',
    'laane-nummer': '4711-517-330',
    ejendom: shop,
    'kontant-hovedstol': euro(400_000),
    'kontant-restgaeld': euro(288_125),
    ydelse: euro(6_800),
    'kontant-rente-laan-sats': 2.95,
    'naeste-refinansiering-dato': firstDay(1),
  },
  {
    ...common,
    'layout-id': 2,
    laanenavn: 'Obligationslån 1 %',
    'laane-nummer': '4711-517-348',
    ejendom: shop,
    'obligations-hovedstol': kroner(1_100_000),
    'obligations-restgaeld': kroner(874_950),
    ydelse: kroner(17_310),
    'kupon-rente': 1,
  },
  {
    ...common,
    'layout-id': 5,
    laanenavn: 'Kontantlån uden afdrag',
    'laane-nummer': '4711-388-012',
    ejendom: fields,
    'kontant-hovedstol': kroner(500_000),
    'kontant-restgaeld': kroner(500_000),
    ydelse: kroner(4_650),
    'kontant-rente-laan-sats': 3.72,
    'afdragsfrihed-udloebs-dato': firstDay(12),
  },
];

function loansOfMockUser(): readonly Laan[] {
  if (isMockUser('no loans')) return [];
  if (isMockUser('one loan')) return loans.slice(0, 1);
  return isMockUser('seven loans') ? loans : loans.slice(0, 4);
}

export const mockHandlers: MockHandlers = ({ baseUrl, locale, mockApi: { rest } }) => [
  rest.get(
    `${baseUrl}vantor/ui-gw/v1/tmq/current-user/vantor/aktive-laan-with-indlaesning-info`,
    async (): Promise<Response> => {
      if (isMockUser('unavailable')) return Response.json({}, { status: 500 });
      if (isMockUser('slow')) await new Promise((done) => setTimeout(done, 5000));
      const answer: AktiveLaanWithIndlaesningInfo = {
        'aktive-laan-list': loansOfMockUser(),
        'indlaesning-info': { 'tx-opret-tid': `${firstDay(0)}T04:12:09`, 'total-antal-raekker': 18_204 },
      };
      return Response.json(locale === 'en' ? answerInEnglish(answer) : answer);
    },
  ),
  rest.get(`${baseUrl}vantor/ui-gw/v1/examples`, () => Response.json([{ text: 'Eksempel fra Vantor' }])),
];
