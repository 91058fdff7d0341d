/*
 * Supplies one travel insurance as the mock answer for a policy. The commands are constants shared
 * by the page, its sections and its groups, and small helpers fill in the properties that an entry
 * doesn't need. Together the commands cover each type that has a provider, and the texts contain
 * markers that resolve through different lists.
 */
import type { MockData } from '../../mock/contract';
import type {
  BancassuranceCommand,
  InsurancePolicyDetails,
  LabeledValue,
  TextElement,
  TextGroup,
} from '../core/contract';

/**
 * The text about falling ill refers to this command as 'alarm'. Its group and section don't have
 * it, so the marker resolves through the list of the page.
 */
const callEmergencyHelp: BancassuranceCommand = {
  id: 'alarm',
  type: 'EMERGENCY_HELP_DRAWER',
  title: 'Få akut hjælp',
  payload: {
    phoneNumber: '70 10 50 50',
    trackingContext: {
      trackingEnum: 'ban_open_emergency_help',
      insuranceProviderId: 'MASTERCARD',
      productType: 'TRAVEL',
    },
  },
};
/**
 * Listed on the page, in a section and in a group, so a resolved list can hold it more than once.
 * The entries are the same object, so it doesn't matter which one a lookup finds.
 */
const reportClaim: BancassuranceCommand = {
  id: 'claim',
  type: 'EXTERNAL_LINK',
  title: 'Anmeld en skade',
  payload: {
    url: 'https://rejseforsikring.example/anmeld',
    trackingContext: {
      trackingEnum: 'ban_report_claim_from_details',
      insuranceProviderId: 'MASTERCARD',
      productType: 'TRAVEL',
    },
  },
};
/**
 * The number has no country code because the phone command adds it. Without a `trackingContext`, a
 * press does the action but sends no user event.
 */
const callProvider: BancassuranceCommand = {
  id: 'call',
  type: 'PHONE_NUMBER',
  title: 'Ring om din forsikring',
  payload: { phoneNumber: '70 10 50 51' },
};
/**
 * The payload can be empty, as the action just dispatches to the store and needs no data.
 */
const contactAdvisor: BancassuranceCommand = {
  id: 'adviser',
  type: 'CONTACT_ADVISOR_DRAWER',
  title: 'Kontakt din rådgiver',
  payload: {},
};
/**
 * The target is built from the route data and constants, so there is nothing to send in the
 * payload.
 */
const showOverview: BancassuranceCommand = {
  id: 'overview',
  type: 'NAVIGATE_TO_INSURANCE_OVERVIEW',
  title: 'Se alle dine forsikringer',
  payload: {},
};

/**
 * The format follows from the type of the value: 60 becomes NUMBER, 'Uden grænse' becomes TEXT.
 * The default `{}` lets a caller leave out the last argument.
 */
const labeledValue = (
  label: string,
  value: number | string,
  { prefix = '', suffix = '', description = '' } = {},
): LabeledValue => ({
  label,
  prefix,
  format: typeof value === 'number' ? 'NUMBER' : 'TEXT',
  value,
  suffix,
  description,
});
/**
 * Leaves out `commands`, which `resolveMarkers` treats as an empty list.
 */
const text = (type: TextElement['type'], text: string): TextElement => ({ type, text });
/**
 * `others` is spread last, so what a caller passes replaces the empty defaults.
 */
const textGroup = (title: string, texts: TextElement[], others: Partial<TextGroup> = {}): TextGroup => ({
  title,
  labeledValues: [],
  texts,
  commandDescription: '',
  commands: [],
  ...others,
});

/**
 * In CommandButtonRowSectionComponent, this order of commands makes `callEmergencyHelp` the button
 * and puts the other four in the menu. The id in each marker has to match a command in the same
 * group, the same section or the page; otherwise just the link text remains. The first document
 * title contains an HTML entity, which shows as '&' because titles are rendered as markup.
 */
const travelInsurance: InsurancePolicyDetails = {
  header: 'Rejseforsikring',
  type: 'TRAVEL',
  commands: [callEmergencyHelp, reportClaim, callProvider, contactAdvisor, showOverview],
  details: [
    labeledValue('Dækker rejser på op til', 60, { suffix: 'dage' }),
    labeledValue('Område', 'Hele verden, undtagen Grønland'),
    labeledValue('Selvrisiko', 500, { suffix: 'kr.', description: 'For hver skade på din bagage' }),
  ],
  faq: {
    title: 'Spørgsmål og svar',
    description: 'Finder du ikke svaret her, så @[ring til os]{call}.',
    commands: [callProvider],
    textGroups: [
      textGroup('Hvem er dækket?', [
        text('PARAGRAPH', 'Forsikringen dækker dig, der har kortet, og dem, du rejser med:'),
        text('LISTITEM', 'Din ægtefælle eller samlever'),
        text('LISTITEM', 'Jeres børn under 23 år, når de bor hjemme'),
      ]),
      textGroup('Hvad gør jeg, hvis jeg bliver syg på rejsen?', [
        text('ORDERED_LIST_ITEM', 'Søg læge, hvis det haster.'),
        text('ORDERED_LIST_ITEM', 'Ring til @[alarmcentralen]{alarm}, før du bliver indlagt.'),
        text('ORDERED_LIST_ITEM', 'Gem alle regninger.'),
      ]),
    ],
    remarks: '',
  },
  coverages: {
    title: 'Det dækker forsikringen',
    description: '',
    commands: [reportClaim],
    textGroups: [
      textGroup('Sygdom og hjemtransport', [text('PARAGRAPH', 'Vi betaler for læge, hospital og transport hjem.')], {
        labeledValues: [labeledValue('Behandling', 'Uden grænse'), labeledValue('Tandlæge', 5000, { suffix: 'kr.' })],
      }),
      textGroup(
        'Bagage',
        [
          text('HEADER', 'Når bagagen er forsinket'),
          text('PARAGRAPH', 'Er den ikke fremme efter 4 timer, kan du købe det nødvendigste.'),
          text('HEADER', 'Når noget er stjålet'),
          text('PARAGRAPH', 'Meld tyveriet til politiet på stedet, og gem kvitteringen.'),
        ],
        {
          labeledValues: [
            labeledValue('Forsinket bagage', 2000, { suffix: 'kr.', description: 'For hver person' }),
            labeledValue('Stjålet bagage', 15000, { prefix: 'op til', suffix: 'kr.' }),
          ],
          commandDescription: 'Anmeld skaden, så snart du er hjemme.',
          commands: [reportClaim, callProvider],
        },
      ),
    ],
    remarks: 'Er der allerede sket noget? @[Anmeld skaden her]{claim}.',
  },
  purchasables: {
    title: 'Det kan du købe til',
    description: '',
    commands: [],
    textGroups: [
      textGroup('Afbestilling', [text('PARAGRAPH', 'Få pengene tilbage, hvis du bliver syg før rejsen.')], {
        labeledValues: [labeledValue('Pris', 349, { suffix: 'kr. om året' })],
        commands: [contactAdvisor],
      }),
    ],
    remarks: '',
  },
  documents: [
    {
      title: 'Betingelser &amp; vilkår',
      description: 'Alt, hvad forsikringen dækker',
      link: 'https://rejseforsikring.example/betingelser.pdf',
    },
    {
      title: 'Forsikringskort',
      description: 'Tag det med på rejsen',
      link: 'https://rejseforsikring.example/kort.pdf',
    },
  ],
};

/**
 * `.*` stands for the policy id, so each id gets this same insurance. The question mark is escaped
 * for the regular expression, and the backslash once more for the string, so that it matches the
 * start of the query.
 */
export const insuranceCommandsMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'ban/bancassurance/insurance-policies/.*\\?provider=MASTERCARD',
      defaultResponse: { body: travelInsurance, mockInfo: { description: 'Travel insurance of a payment card' } },
    },
  ],
};
