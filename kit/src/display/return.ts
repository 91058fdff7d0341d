import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LocaleNumberParser } from '../number';

type TextSize = 'xs' | 'sm' | 'sml' | 'n' | 'md' | 'lg' | 'xl';

interface Figure {
  text: string;
  /** Stands as a sign before the amount, since colour alone tells nothing. */
  sign: 'gain' | 'loss' | null;
}

/** What an investment has won or lost: the amount, the percentage, or both; a value that is null is not known. */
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
  /** 12.5 is 12.5 %. */
  readonly percentage = input<number | null>();
  readonly colorize = input(true, { transform: booleanAttribute });
  readonly size = input<TextSize>('md');

  protected readonly amountText = computed(() =>
    this.toFigure(this.amount(), (amount) => (amount === 0 ? '0' : this.parser.formatAsString(amount))),
  );
  protected readonly percentageText = computed(() =>
    this.toFigure(this.percentage(), (value) => {
      const isNothing = Math.abs(value) < 0.005;
      return `${value > 0 && !isNothing ? '+' : ''}${isNothing ? 0 : this.parser.formatAsString(value)}%`;
    }),
  );

  private toFigure(value: number | null | undefined, format: (value: number) => string): Figure | undefined {
    if (value === undefined) return undefined;
    if (value === null) return { text: '-', sign: null };
    const isColored = this.colorize() && Math.abs(value) >= 0.005;
    return { text: format(value), sign: isColored ? (value > 0 ? 'gain' : 'loss') : null };
  }
}
