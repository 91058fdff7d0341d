import { parseCondition } from './condition';
import type { DynamicFormData, DynamicFormModel } from './models';

/**
 * Returns the answers to visible questions. The form also keeps answers to questions that later answers have hidden,
 * but they must not be sent.
 */
export function shownAnswers(answers: DynamicFormData, { flows }: DynamicFormModel): DynamicFormData {
  const isShown = ({ condition }: { condition?: string }) => !condition || parseCondition(condition)(answers);
  const pages = flows.flatMap(({ pages }) =>
    // The first and the last page are never skipped.
    pages.filter((page, index) => index === 0 || index === pages.length - 1 || isShown(page)),
  );
  const shown = new Set(pages.flatMap(({ pageElements }) => pageElements.filter(isShown).map(({ key }) => key)));
  return Object.fromEntries(Object.entries(answers).filter(([key]) => shown.has(key)));
}
