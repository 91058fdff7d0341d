/*
 * Builds the full text and state of one customer agreement for the mock gateway. A table keyed by
 * agreement type holds title, body and bullet points, built anew for each call because the texts
 * pass through the caller's translate function. The exported function picks one entry, wraps it in
 * a fixed sequence of sections and adds the dates, fees and links that depend on the type. It
 * keeps no state, so signing and cancelling show up only through the dates passed in.
 */
import type { AgreementDetails, AgreementSection, AgreementType } from '../contract';
import { kroner } from './market';
import type { Translate } from './translate';

/**
 * The Record type demands an entry for each AgreementType, so a new type in the contract fails to
 * compile until its texts are added here.
 */
const textsIn = (t: Translate): Record<AgreementType, { title: string; body: string; items: string[] }> => ({
  TRADING: {
    title: t('Aftale om handel med værdipapirer', 'Agreement on trading in securities'),
    body: t(
      'Aftalen gælder, når du køber og sælger værdipapirer i netbank og mobilbank.',
      'The agreement holds when you buy and sell securities in the web and mobile bank.',
    ),
    items: [
      t('Du handler på egen hånd og uden rådgivning.', 'You trade by yourself and without advice.'),
      t('En ordre er bindende, når du har godkendt den.', 'An order is binding once you have approved it.'),
    ],
  },
  REAL_TIME: {
    title: t('Aftale om realtidskurser', 'Agreement on real-time prices'),
    body: t('Aftalen giver dig kurser, som ikke er forsinkede.', 'The agreement gives you prices without a delay.'),
    items: [
      t('Kurserne er til din egen brug.', 'The prices are for your own use.'),
      t('Du må ikke give dem videre.', 'You may not pass them on.'),
    ],
  },
  MARKET_DEPTH: {
    title: t('Aftale om markedsdybde', 'Agreement on market depth'),
    body: t(
      'Aftalen lader dig se de bedste købs- og salgstilbud på børsen.',
      'The agreement lets you see the best bids and offers on the exchange.',
    ),
    items: [
      t('Du betaler, hver gang du henter tilbuddene.', 'You pay each time you load them.'),
      t('Tilbuddene kan ændre sig, mens du ser på dem.', 'They may change while you look at them.'),
    ],
  },
  STOCK_EXCHANGE: {
    title: t('Aftale om handel direkte på børsen', 'Agreement on trading directly on the exchange'),
    body: t(
      'Aftalen lader dig sende ordrer direkte til børsen.',
      'The agreement lets you send orders directly to the exchange.',
    ),
    items: [
      t('Ordren handles måske kun delvist.', 'An order may be traded in part only.'),
      t('En ordre kan udløbe, uden at den er handlet.', 'An order may run out without having been traded.'),
    ],
  },
});

/** An agreement with the dates on which the customer accepted and cancelled it. */
export function agreementDetailsOf(
  type: string,
  { signedAt, endedAt }: { signedAt?: number; endedAt?: number } = {},
  t: Translate,
): AgreementDetails {
  // The cast checks nothing at run time: type must be one of the four keys above, or the
  // destructuring throws.
  const { title, body, items } = textsIn(t)[type as AgreementType];
  // The sections are listed in reading order. Only title, body and items vary by type; the headers
  // and the price table are the same for all four.
  const agreementText: AgreementSection[] = [
    { type: 'TITLE', text: title },
    { type: 'BODY_TEXT', text: body },
    { type: 'HEADER', text: t('Det skal du vide', 'What you should know') },
    { type: 'INNER_LIST', items },
    { type: 'HEADER', text: t('Priser', 'Prices') },
    {
      type: 'INNER_TABLE',
      rows: [
        [t('Oprettelse', 'Set-up'), t('0 kr.', 'DKK 0')],
        [t('Opsigelse', 'Cancellation'), t('0 kr.', 'DKK 0')],
      ],
    },
  ];
  // Compared with undefined rather than tested for truth, so a timestamp of 0 still counts as
  // signed.
  const isSigned = signedAt !== undefined;
  // Spreading false adds nothing, so a date, fee or link that does not apply is missing from the
  // answer instead of being present as undefined. A cancelled agreement that is given both dates
  // still reports agreementSigned as true, next to its unsubscribedDate.
  return {
    agreementSigned: isSigned,
    ...(isSigned && { acceptedDate: { epochMilli: signedAt } }),
    ...(endedAt !== undefined && { unsubscribedDate: { epochMilli: endedAt } }),
    deletable: type !== 'TRADING',
    agreementText,
    ...(type === 'MARKET_DEPTH' && { showFee: true, fee: kroner(2.5) }),
    ...(type === 'REAL_TIME' && { showFee: true, pricesLink: 'https://example.com/priser' }),
  };
}
