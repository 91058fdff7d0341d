import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { wording } from '../page/wording';

/** A note below a sum that names the items without figures. Hidden if there are none. */
@Component({
  selector: 'kit-lacking',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-lacking kit-text-sml', '[hidden]': '!text()' },
  template: `{{ text() }}`,
})
export class KitLacking {
  /** The names that the customer knows, such as ["Bolig", "Bil"]. */
  readonly names = input.required<readonly string[]>();

  private readonly start = wording('Uden tal for', 'Without figures for');
  private readonly locale = inject(LOCALE_ID);
  protected readonly text = computed(() => {
    // The bank may have sent items without a name.
    const names = this.names().filter(Boolean);
    return names.length ? `${this.start} ${new Intl.ListFormat(this.locale).format(names)}` : '';
  });
}
