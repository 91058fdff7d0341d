/*
 * Turns two optional numbers into texts with a mark for gain or loss. Both go through `toFigure`,
 * which handles missing values and chooses the mark, while a callback formats the number. If both
 * are present, the template puts the percentage in brackets and only the percentage carries the
 * mark.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LocaleNumberParser } from '../number';

type TextSize = 'xs' | 'sm' | 'sml' | 'n' | 'md' | 'lg' | 'xl';

interface Figure {
  text: string;
  /** Shown as a sign before the amount, so that customers don't depend on the colour. */
  sign: 'gain' | 'loss' | null;
}

/** The gain or loss of an investment as an amount, a percentage, or both. Null means unknown and is shown as "-". */
@Component({
  selector: 'kit-return, cx3-investment-return',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-return', '[class]': '"kit-text-" + size()' },
  template: `
    @if (amountText(); as figure) {
      <span class="amount" [class]="figure.sign && !percentageText() ? 'kit-' + figure.sign : ''">{{
        figure.text + (percentageText() ? ' ' : '')
      }}</span>
    }
    @if (percentageText(); as figure) {
      <span [class]="figure.sign ? 'kit-' + figure.sign : ''">{{
        amountText() ? '(' + figure.text + ')' : figure.text
      }}</span>
    }
  `,
})
export class KitReturn {
  private readonly parser = inject(LocaleNumberParser);

  readonly amount = input<number | null>();
  /** In percent: 12.5 is 12.5 %. */
  readonly percentage = input<number | null>();
  readonly colorize = input(true, { transform: booleanAttribute });
  readonly size = input<TextSize>('md');

  protected readonly amountText = computed(() =>
    this.toFigure(this.amount(), (amount) => (amount === 0 ? '0' : this.parser.formatAsString(amount))),
  );
  protected readonly percentageText = computed(() =>
    this.toFigure(this.percentage(), (value) => {
      // Values that would round to 0.00 count as nothing: 0.004 and -0.004 both give "0%" without
      // a sign, while 0.3 gets a plus.
      const isNothing = Math.abs(value) < 0.005;
      return `${value > 0 && !isNothing ? '+' : ''}${isNothing ? 0 : this.parser.formatAsString(value)}%`;
    }),
  );

  private toFigure(value: number | null | undefined, format: (value: number) => string): Figure | undefined {
    // Undefined means that the input is not set, and the template then omits this part.
    if (value === undefined) return undefined;
    if (value === null) return { text: '-', sign: null };
    // The same limit as for the percentage text, so "0%" gets no mark. Without `colorize` the mark
    // is null too, so the sign goes together with the colour.
    const isColored = this.colorize() && Math.abs(value) >= 0.005;
    return { text: format(value), sign: isColored ? (value > 0 ? 'gain' : 'loss') : null };
  }
}
