import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';

/** The main amount of a page, in large digits; the decimals are smaller. */
@Component({
  selector: 'kit-balance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'kit-amount kit-balance',
    '[class.is-long]': 'value().length > 14',
    '(window:resize)': 'fit()',
  },
  template: `{{ amount().whole }}<small>{{ amount().fraction }}</small>
    @if (unit()) {
      &ngsp;<small class="unit">{{ unit() }}</small>
    }`,
})
export class KitBalance {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** As formatted text, such as "18.642,75". */
  readonly value = input('');
  readonly unit = input('');
  protected readonly amount = computed(() => {
    const [, whole = '', fraction = ''] = /^(.*?)([.,]\d\d)?$/.exec(this.value()) ?? [];
    return { whole, fraction };
  });

  constructor() {
    afterRenderEffect(() => {
      this.amount();
      this.fit();
    });
  }

  /**
   * Makes the amount smaller if it is wider than its column. The style sheet can't do this alone, because Android
   * enlarges texts further.
   */
  protected fit(): void {
    const { style } = this.host;
    style.removeProperty('--kit-balance-fit');
    const { clientWidth, scrollWidth } = this.host;
    if (!clientWidth || scrollWidth <= clientWidth + 1) return;
    const present = Number(getComputedStyle(this.host).getPropertyValue('--kit-balance-fit')) || 1;
    style.setProperty('--kit-balance-fit', `${(present * clientWidth) / scrollWidth}`);
  }
}
