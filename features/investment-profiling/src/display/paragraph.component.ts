import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { UntypedFormGroup } from '@angular/forms';
import { FormatNumberPipe } from '../answers/format-number.pipe';
import { wellFormed } from '../answers/well-formed';
import type { Paragraph } from '../contract';
import { buildParagraphText } from './paragraph-text';

/**
 * A text that can contain answers of its page. It updates because the page passes in a new `form` after each answer.
 */
@Component({
  selector: 'tmq-oip-paragraph',
  providers: [FormatNumberPipe],
  template: `<p class="kit-pre-line">{{ text() }}</p>`,
  styles: `
    :host {
      display: block;
    }
  `,
  host: { '[style.margin-top.px]': 'paragraph().config?.marginTop ?? 0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParagraphComponent {
  private readonly numbers = inject(FormatNumberPipe);

  readonly paragraph = input.required<Paragraph>();
  readonly form = input.required<UntypedFormGroup>();

  protected readonly text = wellFormed(() =>
    buildParagraphText(this.paragraph(), this.form(), (value, showCurrency) =>
      this.numbers.transform(value, showCurrency),
    ),
  );
}
