/*
 * Builds a mocked GET answer for each policy in the core's mock list, except the car. Each policy
 * is laid over the shared details of `insuranceDetailsMock`, so the order of the spreads matters:
 * the shared fields come first, the policy's own fields replace them, and the last spread blanks
 * type and title for the policy without details. A missing price becomes 0, and a missing payment
 * frequency counts as yearly.
 */
import type { MockData } from '../../mock/contract';
import type { InsuranceDetails } from '../core/contract';
import { insuranceDetailsMock, insurancesMock } from '../core/mock/policies';

/** The partner returns no details for this policy. */
const WITHOUT_DETAILS = '777777777';
/**
 * The first shared coverage is the base of the single coverage that each policy gets; title,
 * description and sub-coverages are replaced.
 */
const [covered] = insuranceDetailsMock.coverages;

/** Details for every policy except the car, which is part of `insuranceCoreMockData`. */
const details = insurancesMock.data.insurances
  .filter(({ productType }) => productType !== 'CAR')
  .map(
    ({
      id = '',
      productName,
      productType,
      description,
      price,
      paymentFrequency = 'YEARLY',
      status,
      statusLabel,
      start,
      end,
    }): InsuranceDetails => ({
      ...insuranceDetailsMock,
      id,
      policyNumber: id,
      start,
      end,
      type: productType ?? null,
      title: productName,
      header: description,
      subHeader: '',
      status,
      statusLabel,
      price: {
        label: paymentFrequency === 'MONTHLY' ? 'Pris pr. måned' : 'Pris pr. år',
        amount: { amount: price ?? 0, currencyCode: 'DKK' },
        paymentFrequency,
      },
      details: insuranceDetailsMock.details.slice(0, 1).map((field) => ({ ...field, label: 'Selvrisiko' })),
      coverages: [
        {
          ...covered,
          title: 'Skader',
          description: 'Forsikringen betaler, når der sker en skade, op til forsikringssummen.',
          subCoverages: [],
        },
      ],
      ...(id === WITHOUT_DETAILS && { type: null, title: '' }),
    }),
  );

/**
 * The `$` ends the pattern right after the id, so the answer for 12 isn't given for 123.
 */
export const insuranceDetailsMockData: MockData = {
  GET: details.map((body) => ({
    urlPatternRegEx: `ban/bancassurance/insurances/${body.id}$`,
    defaultResponse: { body },
  })),
};
