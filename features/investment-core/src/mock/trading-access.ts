/*
 * Answers the REST calls about trading classes, the quiz that opens them and the dictionary of
 * trading terms. The handlers share two pieces of state, the classes granted so far and the
 * attempts left for each class, which live as long as the handlers from one call of
 * tradingAccessHandlers. Posting a questionnaire changes one or the other, and the answers about
 * access, overview and attempts read them afterwards. The texts are built through the translate
 * function of the session.
 */
import { currentMockUser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { TradingAccessOverviewElement, TradingClassQuestion, TradingClassQuestionnaire } from '../contract';
import { InvestmentRestUrls } from '../contract/addresses';
import { findSecurity } from './market';
import { evaluateMockQuiz } from './quiz';
import type { MockSession } from './session';
import type { Translate } from './translate';

const { dictionary, tradingAccess } = InvestmentRestUrls;
/**
 * This text and the next are compared as a whole with the name of the current mock user. If they
 * differ from it by a single letter, the special case no longer applies.
 */
const NO_ATTEMPTS = 'No quiz attempts left';
const NO_ACCESS = 'No trading access';

/**
 * The ids are the keys of the granted classes and of the attempts, and are written out again where
 * a passed quiz grants access. Keep class 1 first, because it is the fallback for unknown ids.
 */
const classesIn = (t: Translate) => [
  {
    id: '1',
    name: t('Aktier, simple', 'Shares, simple'),
    description: t('Aktier på de store danske og nordiske markeder.', 'Shares on the large Danish and Nordic markets.'),
  },
  {
    id: '2',
    name: t('Aktier, udvalgte markeder', 'Shares, selected markets'),
    description: t('Aktier på markeder uden for Europa.', 'Shares on markets outside Europe.'),
  },
  {
    id: '3',
    name: t('Aktier, komplekse', 'Shares, complex'),
    description: t('Aktier med særlige vilkår.', 'Shares with terms of their own.'),
  },
];

/**
 * Answers about trading access. The customer needs the quiz only for American shares. The mock user "No trading access"
 * needs it for all securities, and "No quiz attempts left" can't take it any more.
 */
export function tradingAccessHandlers({ address, rest, t }: MockSession): ReturnType<MockHandlers> {
  const classes = classesIn(t);
  // Read once, when the handlers are created. Class 1 is open from the start, except to the user
  // without access, who begins with an empty set.
  const granted = new Set(currentMockUser() === NO_ACCESS ? [] : ['1']);
  // Class 3 is open with limits as long as class 1 is granted and class 3 is not. At the start the
  // overview therefore shows class 1 with full access, class 2 with none and class 3 with limited
  // access. A passed quiz grants class 3 itself, and the limit goes away.
  const hasLimitedAccess = (id: string) => id === '3' && granted.has('1') && !granted.has('3');
  // Holds a class only after a failed quiz. A class without an entry still has its 3 attempts.
  const left = new Map<string, number>();
  // The mock user is checked before the map, so the one without attempts gets 0 for each class,
  // whatever has been stored.
  const attemptsLeft = (id: string) => (currentMockUser() === NO_ATTEMPTS ? 0 : (left.get(id) ?? 3));
  // A missing or unknown id gives class 1, so callers can read the result without checking it.
  const findClass = (id: unknown) => classes.find((each) => each.id === id) ?? classes[0]!;
  // Sent with status 200 like an ordinary answer. The client can tell it only by the body, which
  // has a message and no data.
  const noMoreAttempts = {
    message: t(
      'Du har brugt alle dine forsøg. Ring til os, så finder vi en løsning.',
      'You have used all your attempts. Call us, and we will find a way.',
    ),
  };

  return [
    rest.get(address(tradingAccess.access), ({ request }) => {
      // A missing or unknown security isn't an error here. It has no country code to compare, so
      // the answer is about class 1, as for a Danish share.
      const security = findSecurity(new URL(request.url).searchParams.get('securityId') ?? '');
      const { id, name } = findClass(security?.countryCode === 'US' ? '2' : '1');
      const tradeAccess = granted.has(id);
      // Access comes before attempts. The user without attempts still gets an ordinary answer for
      // a Danish share, since class 1 is granted, but gets the message for an American share,
      // which needs class 2.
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
      // The id is used as it comes, without the fallback to class 1, so an unknown class has 3
      // attempts.
      const attempts = attemptsLeft(String(params['tradingClassId']));
      return Response.json(attempts > 0 ? { data: { attemptsLeft: attempts } } : noMoreAttempts);
    }),
    rest.get(address(tradingAccess.questionnaire), ({ params }) => {
      // The questions are the same for each class. Only the id and name at the top differ.
      const { id, name } = findClass(params['tradingClassId']);
      return Response.json({ data: questionnaireOf({ id, name }, t) });
    }),
    rest.post(address(tradingAccess.questionnaire), async ({ request, params }) => {
      const id = String(params['tradingClassId']);
      // This attempt is subtracted before the evaluation, so the first try passes 2 on to the
      // quiz, not 3. The lower bound keeps the number at 0 if another answer is posted after the
      // last attempt.
      const attempts = Math.max(0, attemptsLeft(id) - 1);
      const result = evaluateMockQuiz((await request.json()) as TradingClassQuestionnaire, attempts);
      // One passed quiz opens all three classes, not just the one in the address. A failed one
      // stores the reduced number for its own class: 2, then 1, then 0, after which the access
      // answer turns into the message.
      if (result.saveResult.accessGranted) ['1', '2', '3'].forEach((each) => granted.add(each));
      else left.set(id, attempts);
      return Response.json(result);
    }),
    rest.put(address(tradingAccess.comment), () => Response.json({})),
    rest.get(address(tradingAccess.hotline), () =>
      Response.json({
        data: {
          name: t('Investeringslinjen', 'The investment line'),
          openingHours: t('Mandag til fredag kl. 8-16', 'Monday to Friday, 8 am to 4 pm'),
          phoneNumber: '70000000',
          countryCode: '+45',
        },
      }),
    ),
    rest.get(address(tradingAccess.advisorSetup), ({ params }) => {
      // The parameter is called id in this address, not tradingClassId as in the others. The body
      // has no data wrapper either, unlike the overview.
      const { id, name } = findClass(params['id']);
      return Response.json({ tradingClass: { id, name, hasAccess: granted.has(id) }, customerPhysicalMedia: true });
    }),
    rest.get(address(dictionary.all), () => Response.json(dictionaryIn(t))),
  ];
}

/**
 * The answer type follows from the number of correct answers: 1 gives SINGLE_SELECT, 2 or 3 give
 * MULTIPLE_SELECT. Option ids count from 1 in the order given, so moving an option changes its id.
 * The question tells how many options are correct, but not which.
 */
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

/**
 * The total of 4 covers only the questions of type TRADING_CLASS, numbers 3 to 6, and leaves out
 * those about education and experience. It is written by hand, so it has to follow when such a
 * question is added or removed. The handlers above may use this constant, since they don't call it
 * until a request arrives.
 */
const questionnaireOf = (
  tradingClass: TradingClassQuestionnaire['tradingClass'],
  t: Translate,
): TradingClassQuestionnaire => ({
  tradingClass,
  totalNumberOfTradeClassQuestions: 4,
  questions: [
    question(
      1,
      'EDUCATION',
      1,
      t('Har du en uddannelse inden for økonomi eller finans?', 'Do you have an education in economics or finance?'),
      [
        t('Ja, en videregående uddannelse', 'Yes, a higher education'),
        t('Ja, en kortere uddannelse', 'Yes, a shorter one'),
        t('Nej', 'No'),
      ],
    ),
    question(
      2,
      'GENERAL',
      1,
      t(
        'Hvor ofte har du handlet aktier i de seneste tre år?',
        'How often have you traded shares in the last three years?',
      ),
      [t('Aldrig', 'Never'), t('Op til ti gange', 'Up to ten times'), t('Mere end ti gange', 'More than ten times')],
    ),
    question(
      3,
      'TRADING_CLASS',
      1,
      t('Hvad ejer du, når du har købt en aktie?', 'What do you own once you have bought a share?'),
      [
        t('Et lån til selskabet', 'A loan to the company'),
        t('En del af selskabet', 'A part of the company'),
        t('En ret til fast rente', 'A right to fixed interest'),
      ],
    ),
    question(
      4,
      'TRADING_CLASS',
      2,
      t('Hvad kan få kursen på en aktie til at falde?', 'What can make the price of a share fall?'),
      [
        t('At du køber den om formiddagen', 'That you buy it in the morning'),
        t('At selskabet tjener mindre end ventet', 'That the company earns less than expected'),
        t('At du har den i et depot', 'That you keep it in a custody account'),
        t('At renten stiger', 'That interest rates rise'),
      ],
    ),
    question(
      5,
      'TRADING_CLASS',
      3,
      t('Hvad gør det mere risikabelt at eje en aktie?', 'What makes it riskier to own a share?'),
      [
        t('At den sjældent bliver handlet', 'That it is seldom traded'),
        t('At den handles i en fremmed valuta', 'That it is traded in a foreign currency'),
        t('At selskabet har et kort navn', 'That the company has a short name'),
        t('At selskabet fortæller lidt om sig selv', 'That the company tells little about itself'),
      ],
    ),
    question(
      6,
      'TRADING_CLASS',
      1,
      t(
        'Hvor meget kan du højst tabe på en aktie, du har købt for egne penge?',
        'How much can you lose at most on a share bought with your own money?',
      ),
      [
        t('Ingenting', 'Nothing'),
        t('Halvdelen af det, du har betalt', 'Half of what you have paid'),
        t('Alt, hvad du har betalt', 'All that you have paid'),
        t('Dobbelt så meget, som du har betalt', 'Twice as much as you have paid'),
      ],
    ),
  ],
  help: {
    helpItems: [
      {
        headline: t('Hvad er en aktie?', 'What is a share?'),
        subheader: t('En del af et selskab', 'A part of a company'),
        content: t(
          '<p>Når du køber en aktie, ejer du en del af selskabet. Du får del i både <b>gevinst og tab</b>.</p>',
          '<p>Who buys a share owns a part of the company, and has a part in <b>gains and losses</b>.</p>',
        ),
      },
      {
        headline: t('Hvad er risikoen?', 'What is the risk?'),
        subheader: t('Kursen går op og ned', 'The price goes up and down'),
        content: t(
          '<p>Kursen afhænger blandt andet af selskabets indtjening, renten og valutakurser.</p>',
          '<p>The price depends on what the company earns, on interest and exchange rates, among other things.</p>',
        ),
      },
    ],
    footer: {
      headline: t('Vil du hellere tale med os?', 'Would you rather talk to us?'),
      content: t('<p>Ring til Investeringslinjen.</p>', '<p>Call the investment line.</p>'),
    },
  },
});

/**
 * The ids stay the same in both languages. Only titles and texts go through the translation.
 */
const dictionaryIn = (t: Translate) => [
  {
    id: 'kurtage',
    title: t('Kurtage', 'Brokerage'),
    text: t(
      'Det, du betaler banken for at købe eller sælge et værdipapir.',
      'What you pay the bank for buying or selling a security.',
    ),
  },
  {
    id: 'limit',
    title: 'Limit',
    text: t(
      'Den højeste kurs, du vil købe til, eller den laveste, du vil sælge til.',
      'The highest price that you want to buy at, or the lowest that you want to sell at.',
    ),
  },
  {
    id: 'spread',
    title: 'Spread',
    text: t(
      'Forskellen på den bedste købskurs og den bedste salgskurs.',
      'The difference between the best bid and the best offer.',
    ),
  },
];
