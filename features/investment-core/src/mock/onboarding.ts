import type { ReturnOnInvestmentOnboarding } from '../gateway/model';
import type { Translate } from './translate';

const banner = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 4" preserveAspectRatio="xMidYMid slice"><path fill="#cfe3dc" d="M0 0h8v4H0z"/><path fill="none" stroke="#2d6a58" stroke-width=".2" d="M0 3.4 2 2.6l1.5.5L5.500 1.400 8 .8"/></svg>`;

/** The tour that explains the returns. Its videos are files of the application. */
export function onboardingOf(deployUrl: string, t: Translate): ReturnOnInvestmentOnboarding {
  const steps = [
    {
      title: t('Afkast siden køb', 'Return since purchase'),
      texts: t(
        'Forskellen på det, dine investeringer er værd nu, og det, du har betalt for dem.',
        'The difference between what your investments are worth now and what you paid for them.',
      ),
    },
    {
      title: t('Afkast i år', 'Return this year'),
      texts: t(
        'Det, dine investeringer har tjent eller tabt siden den 1. januar.',
        'What your investments have gained or lost since 1 January.',
      ),
    },
    {
      title: t('Tidsvægtet afkast', 'Time-weighted return'),
      texts: t(
        'Procenten viser, hvor godt investeringerne har klaret sig. Den ændrer sig ikke, fordi du sætter penge ind.',
        'The percentage shows how well the investments have done. It does not change because you pay money in.',
      ),
    },
  ];
  return {
    srcCardBanner: `data:image/svg+xml,${encodeURIComponent(banner)}`,
    steps: steps.map((step, no) => ({
      ...step,
      srcMobile: `${deployUrl}assets/onboarding/mobile-${no + 1}.webm`,
      srcWeb: `${deployUrl}assets/onboarding/web-${no + 1}.webm`,
    })),
  };
}
