/*
 * Filters the answers by letting the form library decide which questions are shown. The questions
 * of all pages are put on one temporary page, whose visibility is read once and then matched to
 * the answer keys.
 */
import {
  type DynamicFormData,
  type DynamicFormModel,
  DynamicFormPage,
  DynamicFormRegistryService,
  type PageElementModel,
} from '@tx-q7700/forms';
import { BehaviorSubject, take } from 'rxjs';

/** A form also keeps the answers to questions that later answers have made pointless: the bank must not get those. */
export function shownAnswers(answers: DynamicFormData, { flows }: DynamicFormModel): DynamicFormData {
  const questions = flows.flatMap(({ pages }) =>
    pages.flatMap(({ condition, pageElements }, index) => {
      // The conditions of the first and last page are ignored. Of four pages, only those at index
      // 1 and 2 can be passed over.
      const canBePassedOver = index > 0 && index < pages.length - 1;
      return pageElements.map((element) => asQuestion(element, canBePassedOver ? condition : undefined));
    }),
  );
  const page = new DynamicFormPage(
    { pageId: 'questions', pageElements: questions },
    new BehaviorSubject(answers),
    new DynamicFormRegistryService(),
    async () => undefined,
  );
  const shownKeys = new Set<string | undefined>();
  // Visibility is matched to questions by index, so both lists must keep the same order. The keys
  // are read right afterwards, so the first value must arrive synchronously.
  page.elementVisibility.forEach((isVisible$, index) =>
    isVisible$.pipe(take(1)).subscribe((isVisible) => isVisible && shownKeys.add(questions[index].key)),
  );
  page.destroy();
  return Object.fromEntries(Object.entries(answers).filter(([key]) => shownKeys.has(key)));
}

/** Nothing but whether it is shown. */
function asQuestion({ key, condition }: PageElementModel, pageCondition?: string): PageElementModel {
  // The brackets keep each condition whole: 'a || b' and 'c' become '(a || b) && (c)'.
  const conditions = [pageCondition, condition].filter(Boolean).map((each) => `(${each})`);
  return { type: 'question', key, condition: conditions.join(' && ') };
}
