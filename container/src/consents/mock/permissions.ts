/*
 * Builds the sample consents with which the mock bank starts. Small functions fill in the fields
 * that the questions have in common, so that the lists show the texts and whatever differs.
 * `records` holds a plain list of questions for each group, and `marketing` holds whole pages with
 * sections. The two exported mocks combine these and share most of their objects, so code that
 * changes answers has to work on a copy, as the state in mock.ts does.
 */
import type { MarketingRecord, Permission, PermissionGroupId, PermissionText, PermissionV2 } from '../contract';

/**
 * One object for all the sample questions. To change the time of a single question, replace its
 * `validFromTime`; a change inside the object would reach all the others.
 */
const validFromTime = { epochMilli: 1584695698974, utc: '2020-03-20T10:14:58.974' };
/**
 * Read once, when the module is loaded. "Just now" in the last pension sample therefore means the
 * start of the app, not the time of a request.
 */
const now = Date.now();

/**
 * The answer has three states: `{ number: 0 }` without `answer` is a question that is still open,
 * `answer: false` is a refusal and `answer: true` is a consent. `latestUpdate` is added to the
 * question only if a time is passed, because spreading undefined adds no field. The result is a
 * list, since a group can have several questions.
 */
const pensionInfoConsent = (answer: Permission['answer'], latestUpdate?: number): Permission[] => [
  {
    id: 'pensionsinfo',
    yesAllowed: true,
    noAllowed: true,
    answerRequired: true,
    serialNumber: 123,
    type: 'UDVEKSLING_AF_OPLYSNINGER_MED_SAMARBEJDSPARTNER',
    version: 1,
    texts: [
      { type: 'TITLE', text: 'Erklæringens omfang' },
      {
        type: 'BODY_TEXT',
        text: 'Jeg giver samtykke til, at banken må hente oplysninger om mine pensioner og forsikringer hos PensionsInfo.<br><br><b>Hvad bliver hentet?</b><br>Navnene på mine selskaber, mine opsparinger og de udbetalinger, jeg kan vente mig.<br><br>Læs mere på <i>www.pensionsinfo.example</i>',
      },
    ],
    answer,
    validFromTime,
    ...(latestUpdate && { latestUpdate }),
  },
];

/** Not answered, given, refused, and given just now. */
export const pensionInfoConsentMocks = [
  pensionInfoConsent({ number: 0 }),
  pensionInfoConsent({ answer: true, number: 0 }),
  pensionInfoConsent({ answer: false, number: 0 }),
  pensionInfoConsent({ answer: true, number: 0, latestUpdate: now }, now),
];

/**
 * The default for `other` is replaced as a whole, not merged. Without a third argument the
 * question is already answered with yes. With one that doesn't mention `answer`, as in
 * `smallPrint`, it has no answer. That is why the two groups for sharing pass `{ answer: undefined
 * }` explicitly: leaving the argument out would give them a yes.
 */
function permission(
  id: string,
  texts: readonly PermissionText[],
  other: Partial<Permission> = { answer: { number: 1, answer: true } },
): Permission {
  // `other` comes last so that it wins over the usual values. The third cookie question, for
  // example, ends up with the type `COOKIE` and the serial number 3 instead of 1.
  return {
    id,
    type: 'UDVEKSLING_AF_OPLYSNINGER_MED_SAMARBEJDSPARTNER',
    serialNumber: 1,
    version: 1,
    yesAllowed: true,
    noAllowed: true,
    answerRequired: true,
    texts,
    validFromTime,
    ...other,
  };
}

/**
 * The texts of a consent that has all three parts. The terms have no title, and the cookies and
 * PensionsInfo have no header, so these build their lists themselves.
 */
const consent = (header: string, title: string, body: string): PermissionText[] => [
  { type: 'HEADER', text: header },
  { type: 'TITLE', text: title },
  { type: 'BODY_TEXT', text: body },
];
/**
 * Small print is stored as a question that allows neither yes nor no and has no answer. All of
 * them have the id `note`. Answers are looked up by id within one group, so a group can have only
 * one.
 */
const smallPrint = (text: string) =>
  permission('note', [{ type: 'FOOT_NOTE', text }], { serialNumber: 2, yesAllowed: false, noAllowed: false });
/**
 * The number decides the id and whether a no is allowed. `cookie(1, …)` becomes `cookie-1`, and
 * since 1 > 1 is false, it can't be refused. Numbers 2 and 3 can. `answer` is only the choice at
 * the start.
 */
const cookie = (serialNumber: number, title: string, text: string, answer: boolean) =>
  permission(
    `cookie-${serialNumber}`,
    [
      { type: 'TITLE', text: title },
      { type: 'BODY_TEXT', text },
    ],
    { type: 'COOKIE', serialNumber, noAllowed: serialNumber > 1, answer: { number: 1, answer } },
  );

/**
 * The keys are the names that end the addresses of the requests. A group that is missing here is
 * served as an empty list and is never valid. Most groups start with a yes, so the usual mock
 * customer can use the features at once. The two groups for sharing start unanswered, so that the
 * app has to ask. PensionsInfo takes the second of its samples, the one with a consent.
 */
const records: Partial<Record<PermissionGroupId, Permission[]>> = {
  'terms-and-condition': [
    permission('terms-and-condition', [
      { type: 'HEADER', text: 'Regler for brug af mobil- og netbank' },
      {
        type: 'BODY_TEXT',
        text: 'Reglerne gælder, når du bruger banken på telefonen eller på nettet.<br><br><b>Din adgang</b><br>Du logger på med MitID eller din pinkode. Koden er din alene, og du må ikke skrive den ned eller give den til andre.<br><br><b>Hvis nogen kender din kode</b><br>Ring til os med det samme, så spærrer vi adgangen. Du hæfter efter lov om betalinger, indtil du har ringet.<br><br><b>Betalinger</b><br>En betaling er bindende, når du har godkendt den. Du kan slette den indtil dagen før, den bliver gennemført.<br><br>Hele aftalen kan du læse på www.regler.example',
      },
    ]),
    smallPrint('Version 7, gælder fra den 1. marts 2020.'),
  ],
  cookie: [
    cookie(1, 'Nødvendige', 'Uden dem virker banken ikke.', true),
    cookie(2, 'Statistik', 'De viser os, hvilke sider der bliver brugt.\nSå ved vi, hvad vi skal gøre bedre.', true),
    cookie(3, 'Markedsføring', 'De sørger for, at du ser det, der er relevant for dig.', false),
  ],
  transfers: [
    permission(
      'transfers',
      consent(
        'Overfør og betal',
        'Samtykkets omfang',
        'Jeg kan overføre penge til andre og købe værdipapirer fra mine betalingskonti. En betaling, som jeg har godkendt, kan ikke kaldes tilbage.',
      ),
    ),
    smallPrint('Vilkårene følger lov om betalinger.'),
  ],
  kredit: [
    permission(
      'kredit',
      consent(
        'Vurdering af din økonomi',
        'Samtykkets omfang',
        'Banken må hente oplysninger om min økonomi hos Skat og i kreditregistre for at vurdere, om jeg kan få et lån eller et kreditkort.',
      ),
    ),
    smallPrint('Samtykket gælder, til banken har svaret på din ansøgning.'),
  ],
  'external-accounts': [
    permission(
      'external-accounts',
      consent(
        'Konti i andre banker',
        'Hvad siger du ja til?',
        'Vi henter saldi og bevægelser fra de konti, som du selv vælger i andre banker. Vi ser dem kun, så længe du har sagt ja.',
      ),
    ),
    smallPrint('Du skal forny adgangen til den anden bank hver 180. dag.'),
  ],
  'bancassurance-data-private': [
    permission(
      'bancassurance-data-private',
      consent(
        'Se dine forsikringer',
        'Hvad siger du ja til?',
        'Banken og forsikringsselskabet må dele navn, CPR-nummer og oplysninger om dine forsikringer, dog ikke om skader eller helbred.',
      ),
    ),
  ],
  'bancassurance-lead-private': [
    permission(
      'bancassurance-lead-private',
      consent(
        'Bliv kontaktet',
        'Hvad siger du ja til?',
        'Banken må give dit navn og telefonnummer videre, så forsikringsselskabet kan ringe til dig.',
      ),
    ),
  ],
  'mit-hjem': [
    permission(
      'mit-hjem',
      consent(
        'Mit Hjem',
        'Hvad siger du ja til?',
        'Vi deler navn, CPR-nummer, adresse og oplysninger om lån i boligen med Brolanta, så de kan vise dig boligens værdi og din friværdi. Læs mere på www.brolanta.example/mit-hjem',
      ),
    ),
    smallPrint('Brolanta er selvstændigt dataansvarlig for de oplysninger, de får.'),
  ],
  'brolanta-mortgage-loan-calculation': [
    permission(
      'brolanta-mortgage-loan-calculation',
      consent(
        'Beregninger på Brolantalån',
        'Hvad siger du ja til?',
        'Brolanta må bruge oplysninger om dine lån her i banken, når du regner på et nyt lån eller en omlægning.',
      ),
    ),
  ],
  categorization: [
    permission(
      'categorization',
      consent(
        'Behandling af betalingsoplysninger',
        'Hvad siger du ja til?',
        'Vi læser teksterne på dine kontobevægelser for at dele dem op i kategorier som mad, bolig og transport. De kan vise noget personligt, for eksempel et kontingent til en fagforening.',
      ),
    ),
  ],
  'customer-customer-sharing': [
    permission(
      'customer-customer-sharing',
      consent(
        'Del Værdier i alt med en anden',
        'Hvad siger du ja til?',
        'Den, du deler med, ser de værdier og lån, som du vælger, og du ser deres.',
      ),
      { answer: undefined },
    ),
  ],
  'customer-bank-sharing': [
    permission(
      'customer-bank-sharing',
      consent(
        'Del Værdier i alt med banken',
        'Hvad siger du ja til?',
        'Din rådgiver ser også de værdier og lån, som du selv har skrevet ind.',
      ),
      { answer: undefined },
    ),
  ],
  pensionsinfo: pensionInfoConsentMocks[1],
};

/**
 * A marketing question in the newer form, with title and body as fields instead of a list of
 * texts. The id is made from type and number: `channel(1, 'TELEFON', …)` gets `telefon-1`. Saved
 * answers are matched by this id, so the pair must be unique within a group. A channel that starts
 * with false counts as answered with no, not as open.
 */
const channel = (serialNumber: number, type: string, title: string, body: string, answer: boolean): PermissionV2 => ({
  id: `${type}-${serialNumber}`.toLowerCase(),
  type,
  serialNumber,
  version: 2,
  yesAllowed: true,
  noAllowed: true,
  answerRequired: false,
  implicit: false,
  displayType: 'card',
  title,
  body,
  answer: { number: 1, answer },
  validFromTime,
});

/** `serialNumber` is the number of the question about electronic messages. */
const contactSection = (serialNumber: number): MarketingRecord['sections'][number] => ({
  title: 'Hvordan må vi kontakte dig?',
  body: 'Vælg en eller flere.',
  permissions: [
    channel(1, 'TELEFON', 'Telefon', 'Vi ringer på hverdage mellem 9 og 18.', true),
    channel(2, 'POST', 'Brev', 'Vi skriver til din folkeregisteradresse.', false),
    channel(serialNumber, 'ELEKTRONISK', 'Elektroniske beskeder', 'E-mail, sms og beskeder her i banken.', true),
  ],
});

/**
 * The keys have to begin with `marketing`, because mock.ts uses that to tell these groups from the
 * ones in `records`. The bank's own page has an introduction, a scope and a footnote. The
 * partners' page leaves out the first two and has an empty list of footnotes. In the contact
 * section, telephone and electronic messages start with yes and letters with no.
 */
const marketing: Record<'marketing' | 'marketing-partners', MarketingRecord> = {
  marketing: {
    page: {
      body: 'Sig ja, hvis du vil høre om det, der kan være relevant for din økonomi. Du vælger selv, hvordan vi må kontakte dig.',
      rejectionNote: 'Så fortæller vi dig ikke om nye muligheder. Du får stadig de beskeder, som loven kræver.',
    },
    sections: [contactSection(3)],
    scope: {
      title: 'Samtykkets omfang',
      body: 'Samtykket gælder opsparing, lån, pension, forsikring og betalinger.',
    },
    footnotes: [{ title: 'Fortryder du?', body: 'Du kan ændre eller slette samtykket under Profil.' }],
  },
  'marketing-partners': {
    sections: [
      {
        title: 'Samarbejdspartnere',
        body: 'Vi giver ikke dine oplysninger videre. Beskederne kommer fra os.',
        permissions: [
          channel(
            1,
            'MARKEDSFORING_AF_SAMARBEJDSPARTNERS_PRODUKTER',
            'Bolig og forsikring',
            'Tilbud fra Brolanta og bankens forsikringsselskab.',
            true,
          ),
        ],
      },
    ],
    footnotes: [],
  },
};

/**
 * Also sets the shape for the mock of Kelvora Bank below, which takes over `records` and the
 * partners unchanged and replaces only the sections of the bank's own marketing. There the
 * question about the group's companies has number 3, so electronic messages move from 3 to 4 and
 * their id changes from `elektronisk-3` to `elektronisk-4`.
 */
export const permissionsMock = { records, marketing };

/** Kelvora Bank also asks whether the companies of its group may use the customer's payment data. */
export const kelvoraPermissionsMock: typeof permissionsMock = {
  records,
  marketing: {
    ...marketing,
    marketing: {
      ...marketing.marketing,
      sections: [
        contactSection(4),
        {
          title: 'Hvad må vi se på?',
          body: 'Så hører du oftere om det, der passer til dig.',
          permissions: [
            channel(
              3,
              'KONCERN',
              'Transaktions- og betalingsoplysninger',
              'Selskaberne i Kelvora-koncernen må dele og bruge dem.',
              false,
            ),
          ],
        },
      ],
    },
  },
};
