/*
 * Supplies the fixed texts and the calculation settings that the mock gateway sends. The texts are
 * written in the shapes of the gateway's answers and pass through the same conversions as real
 * ones, so ids and nesting matter as much as wording. Only the settings are worked out, from a
 * customer's homes and the loans in force on the chosen home. The Danish strings also serve as
 * keys for the English versions.
 */
import { customerOf, type MockHome } from '@tx-q7700/corvelle-sdk/mock';
import type {
  CalculationSettingsAnswer,
  GlossaryAnswer,
  InformationMessagesAnswer,
  LoanProductCharacteristicsAnswer,
  ShareTermsAnswer,
} from '../gateway/records';
import { loansInForce } from './loans-in-force';

/**
 * Wraps plain texts in the gateway's form: messages('a', 'b') gives [{ displayText: 'a' }, {
 * displayText: 'b' }].
 */
const messages = (...texts: string[]) => texts.map((displayText) => ({ displayText }));

/**
 * Fills all three groups of the messages modal: two general items, one for the new loan and one
 * for the present loan. A second entry in either loan list would not be shown.
 */
export const mockInformationMessages: InformationMessagesAnswer = {
  calculationInformationMessageSection: [
    {
      sectionTitle: 'Beregningen er vejledende',
      informationMessages: messages(
        'Beregningen bygger på dagens kurser. Kursen på det lån, du får, bliver først kendt, når lånet bliver handlet.',
        'Skatten er beregnet med et fradrag på 25,6 %.',
      ),
    },
    {
      sectionTitle: 'Hvor længe gælder tallene?',
      informationMessages: messages('Tallene gælder i dag. I morgen kan renten og kurserne være anderledes.'),
    },
  ],
  calculationNewLoanInformation: [
    {
      informationMessageSections: [
        {
          sectionTitle: 'Kurstab',
          informationMessages: messages(
            'Lånet bliver udbetalt til en kurs under 100. Derfor skylder du mere, end du får.',
          ),
        },
      ],
    },
  ],
  calculationEffectiveLoanInformation: [
    {
      informationMessageSections: [
        {
          sectionTitle: 'Indfrielse',
          informationMessages: messages('Dit lån kan indfries til den næste termin. Du betaler renter frem til da.'),
        },
      ],
    },
  ],
};

export const mockGlossary: GlossaryAnswer = {
  calculationGlossary: [
    { term: 'Afdrag', explanation: 'Den del af ydelsen, som gør din gæld mindre.' },
    { term: 'Afdragsfrihed', explanation: 'Et antal år, hvor du kun betaler renter og bidrag.' },
    { term: 'Bidrag', explanation: 'Det, Brolanta tager for at stille lånet til rådighed.' },
    { term: 'Restgæld', explanation: 'Det, du skylder på lånet.' },
    { term: 'Effektiv rente', explanation: 'Det, lånet koster om året i procent.' },
  ],
};

/**
 * The section id has to match the one that the characteristics service looks for, or the modal
 * shows no texts.
 */
export const mockCharacteristics: LoanProductCharacteristicsAnswer = {
  informationMessageSections: [
    {
      id: 'main-loan-product-characteristics',
      informationMessages: messages(
        'Renten er den samme i hele lånets løbetid. Du ved altid, hvad du skal betale.',
        'Falder renten, kan du indfri lånet til kurs 100 og tage et nyt. Stiger den, kan du købe lånet tilbage billigere.',
      ),
    },
  ],
};

/** The settings for a calculation on the home with this id, or on the first home. */
export function mockSettings(
  homes: readonly MockHome[] = customerOf().homes,
  propertyId?: string,
): CalculationSettingsAnswer {
  // An unknown or missing id falls back to the first home. With no homes at all, home is
  // undefined, the value becomes 0 and the loans are looked up for an empty list.
  const home = homes.find(({ propertyNo }) => propertyNo === propertyId) ?? homes[0];
  return {
    realPropertyInformation: {
      realPropertyValue: home?.value ?? 0,
      effectiveLoans: loansInForce(home ? [home] : []).map(({ id, name, debt }) => ({
        id: `${id}`,
        loanProductDisplayName: name,
        principalAmountOutstanding: debt,
      })),
    },
    proceedsConstraint: { minimum: 1000 },
  };
}

/**
 * The text is HTML with two paragraphs, and its English version is stored under the whole string,
 * tags included.
 */
export const mockShareTerms: ShareTermsAnswer = {
  title: 'Del beregningen med din rådgiver',
  text: '<p>Din rådgiver får beregningen med dine lån, boligens værdi og det, du har valgt.</p><p>Rådgiveren må kun bruge den til at rådgive dig om dine lån.</p>',
};
