/*
 * Answers the declaration's requests with sample data. The default GET answers are fixed: the list
 * of countries, and an earlier declaration that contains only Denmark. The default POST answers
 * are created for each request: the document repeats the posted countries, while completing marks
 * a navigation as done and registers something to sign. Particular user ids get an error instead,
 * or an answer that needs no signature.
 */
import { toSign } from '@tx-q7700/corvelle-sdk/mock';
import type { CreatedMockResponse, MockData, MockRequestInfo } from '../../mock/contract';
import { doneNavigations } from '../../mock/done-navigations';
import type { Declaration } from './contract';

/**
 * Becomes part of the URL patterns below. The GET patterns end in `$`, so nothing may follow them,
 * while the POST patterns leave the end open.
 */
const PATH = 'cvx/general/customeragreement';

const countryCodes =
  'ad ae af ag ai al am ao aq ar as at au aw ax az ba bb bd be bf bg bh bi bj bl bm bn bo bq br bs bt bv bw by bz ca cc cd cf cg ch ci ck cl cm cn co cr cu cv cw cx cy cz de dj dk dm do dz ec ee eg eh er es et fi fj fk fm fo fr ga gb gd ge gf gg gh gi gl gm gn gp gq gr gs gt gu gw gy hk hm hn hr ht hu id ie il im in io iq ir is it je jm jo jp ke kg kh ki km kn kp kr kw ky kz la lb lc li lk lr ls lt lu lv ly ma mc md me mf mg mh mk ml mm mn mo mp mq mr ms mt mu mv mw mx my mz na nc ne nf ng ni nl no np nr nu nz om pa pe pf pg ph pk pl pm pn pr ps pt pw py qa re ro rs ru rw sa sb sc sd se sg sh si sj sk sl sm sn so sr ss st sv sx sy sz tc td tf tg th tj tk tl tm tn to tr tt tv tw tz ua ug um us uy uz va vc ve vg vi vn vu wf ws ye yt za zm zw xu';

/** Countries that give no taxpayer numbers, and Denmark, where the bank already has the number. */
const withoutTin = ['dk', 'ae', 'ag', 'ai', 'aq', 'bh', 'bm', 'bs', 'bv', 'gs', 'hm', 'kw', 'ky', 'tc', 'vg', 'xu'];

/**
 * For example, 'dk' is in `withoutTin` and becomes `{ countryCode: 'dk', tinRequired: false }`,
 * while 'se' isn't and gets true.
 */
const countries = countryCodes
  .split(' ')
  .map((countryCode) => ({ countryCode, tinRequired: !withoutTin.includes(countryCode) }));

const names = new Intl.DisplayNames('da', { type: 'region' });
/**
 * Makes 'dk' and 'xu' into the items "Danmark" and "Statsløs". The text for 'xu' is written out,
 * because it isn't a country that `Intl` could name. The parameter hides the full list of the same
 * name, so only the countries passed in are listed.
 */
const list = (countries: Declaration['nationalities']) =>
  countries
    .map(({ countryCode }) => `<li>${countryCode === 'xu' ? 'Statsløs' : names.of(countryCode.toUpperCase())}</li>`)
    .join('');

function createDocument({ req }: MockRequestInfo): CreatedMockResponse {
  // The cast checks nothing, so the body must contain both arrays. An empty array gives an empty
  // `<ul>`.
  const { nationalities, taxCountries } = req.body as Declaration;
  const agreementTextHtml = `
    <p>Aftalen gælder mellem dig og banken om de konti, kort og aftaler, du har hos os nu, og dem, du får senere.</p>
    <h2>Det har du oplyst</h2>
    <p>Du er statsborger i:</p><ul>${list(nationalities)}</ul>
    <p>Du er skattepligtig i:</p><ul>${list(taxCountries)}</ul>
    <h2>Hvad bruger vi det til?</h2>
    <p>Loven kræver, at vi kender dit statsborgerskab og ved, hvor du betaler skat. Er du skattepligtig i andre lande end Danmark, giver vi oplysninger om dine konti til Skattestyrelsen, som sender dem videre til de lande.</p>
    <h2>Hvis noget ændrer sig</h2>
    <p>Flytter du til et andet land, eller får du et nyt statsborgerskab, skal du fortælle os det inden for 30 dage.</p>
    <h2>Opsigelse</h2>
    <p>Du kan opsige aftalen, når du vil. Vi kan opsige den med to måneders varsel.</p>`;
  return { body: { agreementTextHtml } };
}

/**
 * Shared by all requests while this module is loaded, so that each signing gets its own name:
 * first `customer-agreement-1`, then `customer-agreement-2`.
 */
let signings = 0;

/**
 * Used unchanged for the countries and for completing. The answer for the document copies it and
 * adds a delay.
 */
const fails = { status: 500, body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Something went wrong!' } };

export const nationalityAndTaxMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: `${PATH}/countries$`,
      defaultResponse: { body: { countries } },
      specificResponses: [{ userid: 'Nationality & Tax - Get countries ERROR 500', response: fails }],
    },
    {
      urlPatternRegEx: `${PATH}/nationalitiesandtaxcountries$`,
      defaultResponse: {
        body: {
          nationalities: [{ countryCode: 'dk' }],
          taxCountries: [{ countryCode: 'dk', tinRequired: false }],
        } satisfies Declaration,
      },
    },
  ],
  POST: [
    {
      urlPatternRegEx: `${PATH}/createdocument`,
      defaultResponse: {
        create: createDocument,
        delayInMs: 1000,
        mockInfo: { description: 'Get agreement document' },
      },
      specificResponses: [
        {
          userid: 'Nationality & Tax - Post agreement text ERROR 500',
          response: {
            ...fails,
            delayInMs: 3000,
            mockInfo: {
              description: 'Post nationality and tax information and get agreementtext in return with 500 error',
            },
          },
        },
      ],
    },
    {
      urlPatternRegEx: `${PATH}/complete`,
      defaultResponse: {
        // Runs only for the default answer. The specific ones below are fixed objects, so with
        // them no navigation is marked as done and the counter stays the same.
        create: (info) => {
          doneNavigations(info).add('TAXCONSENT');
          const text = 'Statsborgerskab og skattepligt, som du har oplyst dem';
          const signId = toSign(info, `customer-agreement-${++signings}`, 'Kundeaftale', text);
          return { body: { signId, signRequired: true } };
        },
        delayInMs: 1500,
        mockInfo: { description: 'Post tax countries ' },
      },
      specificResponses: [
        {
          userid: 'Nationality & Tax - Complete flow sign not required',
          response: {
            status: 200,
            body: { signId: '9999999999', signRequired: false },
            delayInMs: 1000,
            mockInfo: { description: '' },
          },
        },
        { userid: 'Nationality & Tax - Complete flow ERROR 500', response: fails },
      ],
    },
  ],
};
