/*
 * Marks a submitted questionnaire against a fixed answer key and reports whether the customer gets
 * access. Each question is first marked as correct or not, and the totals and the returned
 * questions are both derived from those marks. No state is kept between calls, so the caller has
 * to count the attempts and pass in the number that is left.
 */
import type {
  TradingAccessEvaluation,
  TradingClass,
  TradingClassQuestion,
  TradingClassQuestionnaire,
} from '../contract';

/**
 * Part of each result, also when `accessGranted` is false, so callers must look at that flag and
 * not at this list.
 */
const grantedClasses: TradingClass[] = [
  { id: 'SHARES_SELECTED_MARKETS', name: 'Aktier, udvalgte markeder' },
  { id: 'SHARES_OTHER_COMPLEX', name: 'Aktier, komplekse' },
];
/** The positions of the correct options by question, starting at 1. With "any", every option is correct. */
const answers: Partial<Record<string, readonly number[] | 'any'>> = {
  1: 'any',
  2: 'any',
  3: [2],
  4: [2, 4],
  5: [1, 2, 4],
  6: [3],
};

/** Gives access if all answers are correct. For the class "1" it always gives access. */
export function evaluateMockQuiz(
  submitted: TradingClassQuestionnaire,
  attemptsLeft = 3,
): Required<TradingAccessEvaluation> {
  if (submitted.tradingClass.id === '1')
    return {
      saveResult: {
        tradingClasses: grantedClasses,
        accessGranted: true,
        attemptsLeft,
        totalNumberOfGeneralQuestions: 2,
        totalNumberOfTradeClassQuestions: 4,
        totalNumberOfCorrectAnswers: 6,
        totalNumberOfWrongAnswers: 0,
      },
      questionnaireWithResults: {
        questions: [],
        totalNumberOfTradeClassQuestions: 4,
        tradingClass: { id: 'SHARES_SIMPLE', name: 'Aktier, simple' },
      },
    };

  // Copies each question, so the submitted questionnaire stays unchanged.
  const questions = submitted.questions.map((question) => ({ ...question, correctlyAnswered: isCorrect(question) }));
  const ofClass = questions.filter(({ questionType }) => questionType === 'TRADING_CLASS');
  const correct = questions.filter(({ correctlyAnswered }) => correctlyAnswered).length;
  const { totalNumberOfTradeClassQuestions, help, tradingClass } = submitted;
  // One wrong answer is enough to refuse access. Only the questions about the trading class go
  // back to the customer: correct ones keep their selection, wrong ones are cleared so that they
  // can be answered again.
  return {
    saveResult: {
      tradingClasses: grantedClasses,
      accessGranted: correct === questions.length,
      attemptsLeft,
      totalNumberOfGeneralQuestions: questions.length - ofClass.length,
      totalNumberOfTradeClassQuestions: ofClass.length,
      totalNumberOfCorrectAnswers: correct,
      totalNumberOfWrongAnswers: questions.length - correct,
    },
    questionnaireWithResults: {
      questions: ofClass.map((question) => (question.correctlyAnswered ? question : toUnanswered(question))),
      totalNumberOfTradeClassQuestions,
      help,
      tradingClass,
    },
  };
}

function isCorrect({ id, answerOptions }: TradingClassQuestion): boolean {
  const right = answers[id];
  const chosen = answerOptions.flatMap(({ selected }, place) => (selected ? [place + 1] : []));
  // Compares the lists as text: options 2 and 4 give "2,4", which is right for question 4, while
  // "2" alone is wrong. Positions are collected in ascending order, so the key must list them that
  // way too. A question without a key counts as wrong.
  return right === 'any' ? chosen.length > 0 : right !== undefined && String(chosen) === String(right);
}

const toUnanswered = (question: TradingClassQuestion): TradingClassQuestion => ({
  ...question,
  answerOptions: question.answerOptions.map((option) => ({ ...option, selected: false })),
  isSubmitted: false,
  isValid: false,
});
