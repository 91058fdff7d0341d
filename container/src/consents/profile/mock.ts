import type { MockData } from '../../mock/contract';

/** Mock answers for the profile, in addition to the consents. */
export const profileMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'cvx/general/userprofiles/segment$',
      defaultResponse: {
        body: {
          title: 'Pluskunde',
          description: 'Du har samlet din økonomi her og får derfor lavere renter på lån og et gratis betalingskort.',
          footnote: 'Vi ser på din økonomi én gang om året, <b>næste gang i marts</b>.',
        },
      },
    },
  ],
};
