/*
 * Holds the rules for quiz questions: what kind they are, when they count as answered, and how a
 * selection changes them. The functions return new objects instead of changing their input, so a
 * changed question is put back with `withQuestion`.
 */
import { findKnownValue, type TradingClassQuestion, type TradingClassQuestionnaire } from '../contract';

type Question = TradingClassQuestion;
export const isAboutClass = (question: Question | undefined): boolean =>
  !!findKnownValue(['TRADING_CLASS'], question?.questionType);
export const isAboutEducation = ({ questionType }: Question): boolean => !!findKnownValue(['EDUCATION'], questionType);
export const hasOneAnswer = ({ answerType }: Question): boolean => !!findKnownValue(['SINGLE_SELECT'], answerType);

/** Returns the question with the new selection, and sets `isValid`. */
export function withSelection(
  question: TradingClassQuestion,
  isSelected: (option: TradingClassQuestion['answerOptions'][number]) => boolean,
): TradingClassQuestion {
  const answerOptions = question.answerOptions.map((option) => ({ ...option, selected: isSelected(option) }));
  // The check needs the new options. With the old ones, `isValid` would lag one selection behind.
  return { ...question, answerOptions, isValid: isAnswered({ ...question, answerOptions }) };
}

/** Questions about the trading class need exactly as many options as are correct. For others, one option is enough. */
export function isAnswered(question: TradingClassQuestion): boolean {
  const count = question.answerOptions.filter(({ selected }) => selected).length;
  // With two correct answers, one or three selected options give false and two give true. If the
  // number is missing or 0, one selected option is enough.
  return isAboutClass(question) && question.numberOfCorrectAnswers
    ? count === question.numberOfCorrectAnswers
    : count > 0;
}

/**
 * Keeps the order of the questions. An unknown id changes none of them.
 */
export const withQuestion = (
  questionnaire: TradingClassQuestionnaire,
  question: TradingClassQuestion,
): TradingClassQuestionnaire => ({
  ...questionnaire,
  questions: questionnaire.questions.map((each) => (each.id === question.id ? question : each)),
});
