import type { DetailItem, DetailsPage, DetailsSection, SettingsPage, SummaryItem } from './settings/records';

export type Translate = (danish: string, english: string) => string;

/** Returns all settings pages. `saved` contains the sections of the details pages that the customer has changed. */
export function mockPages(t: Translate, saved: ReadonlyMap<string, readonly DetailsSection[]>): SettingsPage[] {
  const details = mockDetailsPages(t).map((page) => ({ ...page, sections: saved.get(page.key) ?? page.sections }));
  const leadTo = (key: string): SummaryItem => {
    const page = details.find((page) => page.key === key)!;
    const channels = page.sections.find(({ detailsSectionType }) => detailsSectionType === 'CHANNEL_TOGGLE')?.items;
    const enabled = channels?.filter(({ isEnabled }) => isEnabled) ?? [];
    return {
      title: page.pageTitle,
      subtitle: page.subtitle,
      value: enabled.length ? t('Til', 'On') : t('Fra', 'Off'),
      detail: enabled.map(({ title }) => title).join(', '),
      targetPageType: 'DETAILS_PAGE',
      targetPageKey: key,
    };
  };
  const payments = t('Betalinger', 'Payments');
  return [
    {
      key: '',
      pageType: 'SUMMARY_PAGE',
      pageTitle: t('Beskeder på telefonen', 'Notifications'),
      sections: [
        { title: t('Dine konti', 'Your accounts'), items: ['deposit', 'low-balance'].map(leadTo) },
        {
          title: t('Andet', 'Other'),
          items: [
            {
              title: payments,
              subtitle: t('Regninger og overførsler', 'Bills and transfers'),
              targetPageType: 'SUMMARY_PAGE',
              targetPageKey: 'payments',
            },
          ],
        },
      ],
      footer: t(
        'Vi sender altid besked, når det gælder din sikkerhed.',
        'We always notify you when it is about your security.',
      ),
    },
    {
      key: 'payments',
      pageType: 'SUMMARY_PAGE',
      pageTitle: payments,
      title: t('Hvornår vil du have besked?', 'When do you want to hear from us?'),
      description: t('Vi skriver kun om det, du vælger.', 'We only write about what you choose.'),
      sections: [{ items: ['bill-due', 'payment-rejected'].map(leadTo) }],
    },
    ...details,
  ];
}

function mockDetailsPages(t: Translate): (DetailsPage & { sections: readonly DetailsSection[] })[] {
  const page = (key: string, pageTitle: string, description: string, sections: DetailsSection[]) => ({
    key,
    pageType: 'DETAILS_PAGE' as const,
    pageTitle,
    description,
    sections,
    buttonText: t('Gem', 'Save'),
    postUrl: `/${key}`,
  });
  const channels = (...enabled: string[]): DetailsSection => ({
    detailsSectionType: 'CHANNEL_TOGGLE',
    title: t('Hvordan vil du have besked?', 'How do you want to be notified?'),
    items: [
      { itemKey: 'push', title: t('På telefonen', 'On your phone') },
      { itemKey: 'email', title: t('E-mail', 'Email'), subtitle: 'karla.vestermark@mail.example' },
    ].map((item): DetailItem => ({ ...item, isEnabled: enabled.includes(item.itemKey) })),
  });
  return [
    page(
      'deposit',
      t('Penge ind på kontoen', 'Money in'),
      t('Få besked, når der går penge ind.', 'Hear from us when money comes in.'),
      [
        channels('push'),
        {
          detailsSectionType: 'ACCOUNT_TOGGLE',
          title: t('Hvilke konti?', 'Which accounts?'),
          items: [
            { itemKey: 'salary', title: t('Lønkonto', 'Salary account'), isEnabled: true },
            { itemKey: 'budget', title: t('Budgetkonto', 'Budget account') },
          ],
        },
        {
          detailsSectionType: 'ACCOUNT_THRESHOLD',
          title: t('Kun beløb fra', 'Only amounts from'),
          inputNumberItem: { value: '', validator: 'NUMBER_GREATER_THAN_ZERO' },
          footnote: t(
            'Lad feltet stå tomt for at få besked om alle beløb.',
            'Leave it empty to hear about all amounts.',
          ),
        },
      ],
    ),
    page(
      'low-balance',
      t('Lav saldo', 'Low balance'),
      t('Få besked, når der er mindre tilbage, end du ønsker.', 'Hear from us when less is left than you want.'),
      [
        channels(),
        {
          detailsSectionType: 'ACCOUNT_THRESHOLD',
          title: t('Når saldoen er under', 'When the balance is below'),
          inputNumberItem: { value: '1000', validator: 'NUMBER' },
        },
      ],
    ),
    page(
      'bill-due',
      t('Regning på vej', 'Bill on its way'),
      t('Få besked to dage før den bliver betalt.', 'Hear from us two days before it is paid.'),
      [channels('push', 'email')],
    ),
    page(
      'payment-rejected',
      t('Betaling afvist', 'Payment rejected'),
      t('Få besked, når en betaling ikke går igennem.', 'Hear from us when a payment does not go through.'),
      [channels('push')],
    ),
  ];
}
