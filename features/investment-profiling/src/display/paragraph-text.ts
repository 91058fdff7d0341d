import type { UntypedFormGroup } from '@angular/forms';
import type { Paragraph } from '../contract';

type NumberFormatter = (value: number, showCurrency: boolean) => string;

/** Replaces the placeholders in the text with the customer's answers. A missing or invalid answer becomes a dash. */
export function buildParagraphText(
  { text, values }: Paragraph,
  form: UntypedFormGroup,
  format: NumberFormatter,
): string {
  return text.replace(/{{\s*(.+?)\s*}}/g, (place, name: string) => {
    const value = values?.find((one) => one.name === name);
    if (!value) return place;
    const control = form.get([value.controlName]);
    const answer: unknown = control?.value;
    if (control?.invalid || answer === null || answer === undefined || answer === '') return '–';
    const number = Number(answer);
    return Number.isNaN(number) ? String(answer) : format(number, !!value.showCurrency);
  });
}
