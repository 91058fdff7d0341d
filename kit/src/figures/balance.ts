import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** The one loud amount of a page; what stands after the decimal sign is one tone quieter. */
@Component({
  selector: 'kit-balance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-amount kit-balance', '[class.is-long]': 'value().length > 14' },
  template: `{{ amount().whole }}<small>{{ amount().fraction }}</small>
    @if (unit()) {
      &ngsp;<small class="unit">{{ unit() }}</small>
    }`,
})
export class KitBalance {
  /** Written out: "18.642,75". */
  readonly value = input('');
  readonly unit = input('');
  protected readonly amount = computed(() => {
    const [, whole = '', fraction = ''] = /^(.*?)([.,]\d\d)?$/.exec(this.value()) ?? [];
    return { whole, fraction };
  });
}
