import type { MockData } from './contract';

/**
 * Mock users of feature applications, by the application's folder. The application's `mock.ts` has their answers. They
 * are listed here so that `/mock` offers them.
 */
export const applicationUsers: Readonly<Record<string, readonly string[]>> = {
  account: ['Accounts - no NemKonto', 'Accounts - only the NemKonto'],
  'aktive-laan': [
    'Vantor loans - no loans',
    'Vantor loans - one loan',
    'Vantor loans - seven loans',
    'Vantor loans - slow',
    'Vantor loans - unavailable',
  ],
  'brolanta-mit-hjem': ['Mit Hjem - slow', 'Mit Hjem - unavailable'],
  'brolanta-mortgage-overview': [
    'Mortgage overview - no loans',
    'Mortgage overview - one loan',
    'Mortgage overview - seven loans',
    'Mortgage overview - slow suggestions',
    'Mortgage overview - not a customer',
    'Mortgage overview - unavailable',
  ],
  budget: ['Budget - new customer', 'Budget - cannot be read'],
  contact: [
    'Inbox - empty',
    'Inbox - thousands of messages',
    'Inbox - second page unavailable',
    'Inbox - file not found',
    'Inbox - nothing sent',
    'Inbox - unavailable',
  ],
  'investment-core': [
    'No investments',
    'One custody account',
    'Twelve custody accounts',
    'Pool accounts only',
    'Powers of attorney only',
    'Investments fail',
    'No trading access',
    'No quiz attempts left',
    'No trading agreement',
    'No exchange agreement',
    'Market closed',
    'Message before trading',
    'Order with warning',
    'Order with new price',
    'Order with new price and warning',
    'Order with new price after signing',
    'Order rejected',
    'Order fails after signing',
  ],
  'investment-profiling': [
    'No investment profiles',
    'Investment profiles not offered',
    'Investment profiles fail',
    'Profiling refused',
    'Answers saved at the second try',
    'Products to bind',
  ],
  meeting: [
    'Insurance meeting - no times',
    'Insurance meeting - time taken',
    'Insurance meeting - not booked',
    'Insurance meeting - unavailable',
  ],
  'my-finances': [
    'My finances - empty',
    'My finances - something missing',
    'My finances - draft from the adviser',
    'My finances - shared',
    'My finances - shared and empty',
    'My finances - shared with the bank',
    'My finances - invitation sent',
    'My finances - invitation received',
    'My finances - invitation declined',
    'My finances - sharing ended',
    'My finances - partner keeps the bank out',
    'My finances - partner lets the bank in',
    'My finances - several agreements',
    'My finances - no agreement',
    'My finances - business customer',
    'My finances - no access',
    'My finances - fails',
  ],
  notifications: [
    'Notifications - older settings',
    'Notifications - wanted on the phone',
    'Notifications - not saved',
    'Notifications - unavailable',
  ],
  'pension-savings': [
    'Pension - no schemes',
    'Pension - being paid out',
    'Pension - no report',
    'Pension - old report',
    'Pension - cannot be read',
  ],
  'risk-insurance': ['Risk insurance - no cover', 'Risk insurance - old report', 'Risk insurance - unavailable'],
};

/** Registers these users in the container, without answers. */
export const applicationUsersMockData = Object.entries(applicationUsers).map(
  ([application, userids]): readonly [feature: string, data: MockData] => [
    application,
    { GET: [{ urlPatternRegEx: /(?!)/, specificResponses: userids.map((userid) => ({ userid, response: {} })) }] },
  ],
);
