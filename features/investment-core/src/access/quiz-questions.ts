import type { TradingClassQuestion, TradingClassQuestionnaire } from '../contract';

/** Gives the question with this choice made, and says whether that is an answer. */
export function withSelection(
  question: TradingClassQuestion,
  isSelected: (option: TradingClassQuestion['answerOptions'][number]) => boolean,
): TradingClassQuestion {
  const answerOptions = question.answerOptions.map((option) => ({ ...option, selected: isSelected(option) }));
  return { ...question, answerOptions, isValid: isAnswered({ ...question, answerOptions }) };
}

/** A question about the class wants as many options as are right; others want any. */
export function isAnswered({ questionType, numberOfCorrectAnswers, answerOptions }: TradingClassQuestion): boolean {
  const count = answerOptions.filter(({ selected }) => selected).length;
  return questionType === 'TRADING_CLASS' ? count === numberOfCorrectAnswers : count > 0;
}

export const withQuestion = (
  questionnaire: TradingClassQuestionnaire,
  question: TradingClassQuestion,
): TradingClassQuestionnaire => ({
  ...questionnaire,
  questions: questionnaire.questions.map((each) => (each.id === question.id ? question : each)),
});
