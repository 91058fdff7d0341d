import { currentMockUser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { TradingAccessOverviewElement, TradingClassQuestion, TradingClassQuestionnaire } from '../contract';
import { InvestmentRestUrls } from '../contract/addresses';
import { findSecurity } from './market';
import { evaluateMockQuiz } from './quiz';
import type { MockSession } from './session';

const { dictionary, tradingAccess } = InvestmentRestUrls;
const NO_ATTEMPTS = 'No quiz attempts left';
const NO_ACCESS = 'No trading access';

const classes = [
  { id: '1', name: 'Aktier, simple', description: 'Aktier på de store danske og nordiske markeder.' },
  { id: '2', name: 'Aktier, udvalgte markeder', description: 'Aktier på markeder uden for Europa.' },
  { id: '3', name: 'Aktier, komplekse', description: 'Aktier med særlige vilkår.' },
];

/**
 * Which securities the customer may trade: American shares only after a quiz. "No trading access" needs it for all,
 * and "No quiz attempts left" can't take it any more.
 */
export function tradingAccessHandlers({ address, rest }: MockSession): ReturnType<MockHandlers> {
  const granted = new Set(currentMockUser() === NO_ACCESS ? [] : ['1']);
  const hasLimitedAccess = (id: string) => id === '3' && granted.has('1') && !granted.has('3');
  const left = new Map<string, number>();
  const attemptsLeft = (id: string) => (currentMockUser() === NO_ATTEMPTS ? 0 : (left.get(id) ?? 3));
  const findClass = (id: unknown) => classes.find((each) => each.id === id) ?? classes[0]!;
  const noMoreAttempts = { message: 'Du har brugt alle dine forsøg. Ring til os, så finder vi en løsning.' };

  return [
    rest.get(address(tradingAccess.access), ({ request }) => {
      const security = findSecurity(new URL(request.url).searchParams.get('securityId') ?? '');
      const { id, name } = findClass(security?.countryCode === 'US' ? '2' : '1');
      const tradeAccess = granted.has(id);
      if (!tradeAccess && attemptsLeft(id) === 0) return Response.json(noMoreAttempts);
      return Response.json({
        data: { tradeAccess, tradingClassCode: id, tradingClassName: name, attemptsLeft: attemptsLeft(id) },
      });
    }),
    rest.get(address(tradingAccess.overview), () =>
      Response.json({
        data: classes.map(({ id, name, description }): TradingAccessOverviewElement => ({
          tradeClassInfo: { id, name },
          hasAccess: granted.has(id) || hasLimitedAccess(id),
          limitedAccess: hasLimitedAccess(id),
          description,
        })),
      }),
    ),
    rest.get(address(tradingAccess.attempts), ({ params }) => {
      const attempts = attemptsLeft(String(params['tradingClassId']));
      return Response.json(attempts > 0 ? { data: { attemptsLeft: attempts } } : noMoreAttempts);
    }),
    rest.get(address(tradingAccess.questionnaire), ({ params }) => {
      const { id, name } = findClass(params['tradingClassId']);
      return Response.json({ data: questionnaireOf({ id, name }) });
    }),
    rest.post(address(tradingAccess.questionnaire), async ({ request, params }) => {
      const id = String(params['tradingClassId']);
      const attempts = Math.max(0, attemptsLeft(id) - 1);
      const result = evaluateMockQuiz((await request.json()) as TradingClassQuestionnaire, attempts);
      if (result.saveResult.accessGranted) ['1', '2', '3'].forEach((each) => granted.add(each));
      else left.set(id, attempts);
      return Response.json(result);
    }),
    rest.put(address(tradingAccess.comment), () => Response.json({})),
    rest.get(address(tradingAccess.hotline), () =>
      Response.json({
        data: {
          name: 'Investeringslinjen',
          openingHours: 'Mandag til fredag kl. 8-16',
          phoneNumber: '70000000',
          countryCode: '+45',
        },
      }),
    ),
    rest.get(address(tradingAccess.advisorSetup), ({ params }) => {
      const { id, name } = findClass(params['id']);
      return Response.json({ tradingClass: { id, name, hasAccess: granted.has(id) }, customerPhysicalMedia: true });
    }),
    rest.get(address(dictionary.all), () => Response.json(dictionaryEntries)),
  ];
}

const question = (
  id: number,
  questionType: TradingClassQuestion['questionType'],
  numberOfCorrectAnswers: number,
  text: string,
  options: string[],
): TradingClassQuestion => ({
  id,
  questionType,
  answerType: numberOfCorrectAnswers === 1 ? 'SINGLE_SELECT' : 'MULTIPLE_SELECT',
  text,
  numberOfCorrectAnswers,
  answerOptions: options.map((option, no) => ({ id: no + 1, text: option, selected: false })),
  isValid: false,
  isSubmitted: false,
  correctlyAnswered: false,
});

const questionnaireOf = (tradingClass: TradingClassQuestionnaire['tradingClass']): TradingClassQuestionnaire => ({
  tradingClass,
  totalNumberOfTradeClassQuestions: 4,
  questions: [
    question(1, 'EDUCATION', 1, 'Har du en uddannelse inden for økonomi eller finans?', [
      'Ja, en videregående uddannelse',
      'Ja, en kortere uddannelse',
      'Nej',
    ]),
    question(2, 'GENERAL', 1, 'Hvor ofte har du handlet aktier i de seneste tre år?', [
      'Aldrig',
      'Op til ti gange',
      'Mere end ti gange',
    ]),
    question(3, 'TRADING_CLASS', 1, 'Hvad ejer du, når du har købt en aktie?', [
      'Et lån til selskabet',
      'En del af selskabet',
      'En ret til fast rente',
    ]),
    question(4, 'TRADING_CLASS', 2, 'Hvad kan få kursen på en aktie til at falde?', [
      'At du køber den om formiddagen',
      'At selskabet tjener mindre end ventet',
      'At du har den i et depot',
      'At renten stiger',
    ]),
    question(5, 'TRADING_CLASS', 3, 'Hvad gør det mere risikabelt at eje en aktie?', [
      'At den sjældent bliver handlet',
      'At den handles i en fremmed valuta',
      'At selskabet har et kort navn',
      'At selskabet fortæller lidt om sig selv',
    ]),
    question(6, 'TRADING_CLASS', 1, 'Hvor meget kan du højst tabe på en aktie, du har købt for egne penge?', [
      'Ingenting',
      'Halvdelen af det, du har betalt',
      'Alt, hvad du har betalt',
      'Dobbelt så meget, som du har betalt',
    ]),
  ],
  help: {
    helpItems: [
      {
        headline: 'Hvad er en aktie?',
        subheader: 'En del af et selskab',
        content: '<p>Når du køber en aktie, ejer du en del af selskabet. Du får del i både <b>gevinst og tab</b>.</p>',
      },
      {
        headline: 'Hvad er risikoen?',
        subheader: 'Kursen går op og ned',
        content: '<p>Kursen afhænger blandt andet af selskabets indtjening, renten og valutakurser.</p>',
      },
    ],
    footer: { headline: 'Vil du hellere tale med os?', content: '<p>Ring til Investeringslinjen.</p>' },
  },
});

const dictionaryEntries = [
  { id: 'kurtage', title: 'Kurtage', text: 'Det, du betaler banken for at købe eller sælge et værdipapir.' },
  { id: 'limit', title: 'Limit', text: 'Den højeste kurs, du vil købe til, eller den laveste, du vil sælge til.' },
  { id: 'spread', title: 'Spread', text: 'Forskellen på den bedste købskurs og den bedste salgskurs.' },
];
