import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { wording } from '../page/wording';

/** Below a sum: names what it lacks, and is nothing for one that is whole. */
@Component({
  selector: 'kit-lacking',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-lacking kit-text-sml', '[hidden]': '!text()' },
  template: `{{ text() }}`,
})
export class KitLacking {
  /** Names as customers know them: ["Bolig", "Bil"]. */
  readonly names = input.required<readonly string[]>();

  private readonly start = wording('Uden tal for', 'Without figures for');
  private readonly locale = inject(LOCALE_ID);
  protected readonly text = computed(() => {
    // A bank may have sent none.
    const names = this.names().filter(Boolean);
    return names.length ? `${this.start} ${new Intl.ListFormat(this.locale).format(names)}` : '';
  });
}
