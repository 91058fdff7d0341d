import type { AgreementDetails, AgreementSection, AgreementType } from '../contract';
import { kroner } from './market';

const texts: Record<AgreementType, { title: string; body: string; items: string[] }> = {
  TRADING: {
    title: 'Aftale om handel med værdipapirer',
    body: 'Aftalen gælder, når du køber og sælger værdipapirer i netbank og mobilbank.',
    items: ['Du handler på egen hånd og uden rådgivning.', 'En ordre er bindende, når du har godkendt den.'],
  },
  REAL_TIME: {
    title: 'Aftale om realtidskurser',
    body: 'Aftalen giver dig kurser, som ikke er forsinkede.',
    items: ['Kurserne er til din egen brug.', 'Du må ikke give dem videre.'],
  },
  MARKET_DEPTH: {
    title: 'Aftale om markedsdybde',
    body: 'Aftalen lader dig se de bedste købs- og salgstilbud på børsen.',
    items: ['Du betaler, hver gang du henter tilbuddene.', 'Tilbuddene kan ændre sig, mens du ser på dem.'],
  },
  STOCK_EXCHANGE: {
    title: 'Aftale om handel direkte på børsen',
    body: 'Aftalen lader dig sende ordrer direkte til børsen.',
    items: ['Ordren handles måske kun delvist.', 'En ordre kan udløbe, uden at den er handlet.'],
  },
};

/** In the state that the customer has left it in. */
export function agreementDetailsOf(
  type: AgreementType,
  { signedAt, endedAt }: { signedAt?: number; endedAt?: number } = {},
): AgreementDetails {
  const { title, body, items } = texts[type];
  const agreementText: AgreementSection[] = [
    { type: 'TITLE', text: title },
    { type: 'BODY_TEXT', text: body },
    { type: 'HEADER', text: 'Det skal du vide' },
    { type: 'INNER_LIST', items },
    { type: 'HEADER', text: 'Priser' },
    {
      type: 'INNER_TABLE',
      rows: [
        ['Oprettelse', '0 kr.'],
        ['Opsigelse', '0 kr.'],
      ],
    },
  ];
  const isSigned = signedAt !== undefined;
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
