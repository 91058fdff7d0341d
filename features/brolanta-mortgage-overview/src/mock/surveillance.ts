/*
 * Supplies fixed surveillance results for three loans, with a new time stamp on each call. A small
 * helper fills in what the suggestions have in common, and the results refer to loans by their id
 * as text. The loans differ on purpose-built points: one has information messages, one lists its
 * suggestions without the best first, and some suggestions have no product id. The Danish
 * explanations and messages are also the keys of the English texts in this folder, so a text
 * changed here must be changed there too.
 */
import type { CategoryEvaluation, InterestOnly, LoanSurveillanceAnswer } from '../gateway/records';

/**
 * The template type accepts the enum's values as plain strings and still rejects a misspelt one,
 * and the cast then turns the string into the enum type. Without a productId the suggestion has
 * newLoanProductId undefined.
 */
const suggestion = (
  category: `${CategoryEvaluation}`,
  displayName: string,
  explanation: string,
  productId?: string,
) => ({
  categoryEvaluation: category as CategoryEvaluation,
  displayName,
  explanation,
  interestOnly: 'INTERESTONLYPERIOD' as InterestOnly,
  newLoanProductId: productId,
});

/** Surveillance results that were calculated just now. */
export function mockSurveillance(): LoanSurveillanceAnswer {
  // Read once, so that the results of all three loans carry exactly the same time.
  const latestCreatedDate = new Date().toISOString();
  return {
    calculationsByLoan: [
      {
        effectiveBqLoanId: '103',
        latestCreatedDate,
        informationMessages: [
          {
            displayText:
              'Dit lån får ny rente ved en refinansiering inden for 2 måneder. Derfor kan vi ikke lave en beregning.',
          },
          { displayText: 'Din afdragsfrihed ophører inden for 12 måneder.' },
        ],
        loanSurveillanceCalculations: [
          suggestion(
            'VERY_INTERESTING',
            '4 % obligationslån med afdragsfrihed',
            'Du kan gøre din restgæld væsentligt mindre, fordi kursen på dit lån er lav.',
            'bq-loan-product-id-1',
          ),
          suggestion(
            'LESSER_INTERESTING',
            'Tilpasningslån F5 med afdragsfrihed',
            'Din ydelse bliver lidt lavere, men renten kan stige om 5 år.',
            'bq-loan-product-id-2',
          ),
        ],
      },
      {
        effectiveBqLoanId: '101',
        latestCreatedDate,
        loanSurveillanceCalculations: [
          suggestion(
            'NOT_INTERESTING',
            '3 % obligationslån med afdragsfrihed',
            'Din ydelse og din restgæld bliver højere.',
            'bq-loan-product-id-3',
          ),
          suggestion(
            'CONSIDER',
            '4 % obligationslån med afdragsfrihed',
            'Du får en fast rente, men betaler mere om måneden.',
            'bq-loan-product-id-1',
          ),
          suggestion('LESSER_INTERESTING', 'BrolantaKort med afdragsfrihed', 'Renten følger markedet hvert halve år.'),
        ],
      },
      {
        effectiveBqLoanId: '102',
        latestCreatedDate,
        loanSurveillanceCalculations: [
          suggestion(
            'INTERESTING',
            'Tilpasningslån F5 med afdragsfrihed',
            'Du kan betale mindre om måneden de næste 5 år.',
            'bq-loan-product-id-2',
          ),
          suggestion(
            'CONSIDER',
            'BrolantaKort med afdragsfrihed',
            'Renten er lavere i dag, men kan ændre sig hurtigt.',
          ),
        ],
      },
    ],
  };
}
