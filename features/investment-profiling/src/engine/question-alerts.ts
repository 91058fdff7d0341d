import { type ChoiceAlert, type Question, TypeEnum } from '../contract';
import { toLocalDate } from './answer-dates';

/** Whether to warn the customer about this answer before he leaves the page. Dates are compared by year. */
export function triggerAlert({ alert }: Question, answer: unknown): boolean {
  if (!alert) throw new Error('Cannot show alert. Alert obj on pageForm is missing');
  const isDate = answer instanceof Date;
  const given = isDate ? answer.getFullYear() : answer;
  const reference = isDate ? toLocalDate(alert.triggerValue)!.getFullYear() : alert.triggerValue;
  if (alert.type === TypeEnum.DifferentFrom) return given !== reference;
  if (given === null || given === undefined || given === '') return false;
  switch (alert.type) {
    case TypeEnum.Less:
      return Number(given) < Number(reference);
    case TypeEnum.LessOrEqual:
      return Number(given) <= Number(reference);
    case TypeEnum.More:
      return Number(given) > Number(reference);
    case TypeEnum.MoreOrEqual:
      return Number(given) >= Number(reference);
    default:
      return false;
  }
}

/** Returns the alert for a choice that the customer has just selected. Removing a choice shows no alert. */
export function findChoiceAlert(question: Question, value: unknown, previous: unknown): ChoiceAlert | undefined {
  if (Array.isArray(previous) && previous.includes(value)) return undefined;
  const { singleSelectForm, singleSelectRangeForm, multipleSelectForm } = question;
  const choices = (singleSelectForm ?? singleSelectRangeForm ?? multipleSelectForm)?.choices ?? [];
  return choices.find((choice) => choice.value === value)?.alert ?? undefined;
}
