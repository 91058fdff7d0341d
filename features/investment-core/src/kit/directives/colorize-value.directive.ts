import { computed, Directive, inject, input, untracked } from '@angular/core';
import { LocaleNumberParser } from '@tx-q7700/kit';

/** Colours gains and losses. A value that is rounded to 0 has no colour. */
@Directive({
  selector: '[cx3ColorizeValue]',
  host: { '[class.kit-gain]': 'sign() > 0', '[class.kit-loss]': 'sign() < 0' },
})
export class ColorizeValueDirective {
  private readonly parser = inject(LocaleNumberParser);

  readonly cx3ColorizeValue = input<number | null>();
  /** The format in which the value is shown. If it changes, the colour follows only with the next value. */
  readonly cx3ColorizeValueDigitsInfo = input('1.0-2');

  protected readonly sign = computed(() => {
    const value = this.cx3ColorizeValue() ?? 0;
    const decimals = Number(untracked(this.cx3ColorizeValueDigitsInfo).split('-')[1] ?? 2);
    return this.parser.round(Math.abs(value), decimals) && Math.sign(value);
  });
}
