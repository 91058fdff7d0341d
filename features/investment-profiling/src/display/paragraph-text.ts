import type { UntypedFormGroup } from '@angular/forms';
import type { Paragraph } from '../contract';

export type NumberFormatter = (value: number, showCurrency: boolean) => string;

/** The text with the answers in their places; one that isn't given yet is a dash. */
export function buildParagraphText(
  { text, values }: Paragraph,
  form: UntypedFormGroup,
  format: NumberFormatter,
): string {
  return text.replace(/{{\s*(.+?)\s*}}/g, (place, name: string) => {
    const value = values?.find((one) => one.name === name);
    if (!value) return place;
    const answer: unknown = form.get([value.controlName])?.value;
    if (answer === null || answer === undefined || answer === '') return '–';
    const number = Number(answer);
    return Number.isNaN(number) ? String(answer) : format(number, !!value.showCurrency);
  });
}
