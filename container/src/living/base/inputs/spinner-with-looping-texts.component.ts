import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSpinner } from '@tx-q7700/kit';

const NEXT_TEXT_AFTER = 4000;

/** Spinner with changing texts that say what the bank is doing during a calculation. */
@Component({
  selector: 'qzl-spinner-with-looping-texts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitSpinner, TranslatePipe],
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 20px;
      padding: 64px 24px;
      text-align: center;
    }
  `,
  template: `
    <kit-spinner size="lg" />
    <p aria-live="polite">{{ text() | translate }}</p>
  `,
})
export class SpinnerWithLoopingTextsComponent {
  /** Translation keys. */
  readonly texts = input<readonly string[]>([]);
  /** After the last text, `circularOnce` stays there and `circular` starts again. */
  readonly rotationStrategy = input<'circularOnce' | 'circular'>('circular');

  private readonly count = signal(0);
  protected readonly text = computed(() => {
    const texts = this.texts();
    const index = this.rotationStrategy() === 'circularOnce' ? Math.min(this.count(), texts.length - 1) : this.count();
    return texts[index % texts.length] ?? '';
  });

  constructor() {
    const timer = setInterval(() => this.count.update((count) => count + 1), NEXT_TEXT_AFTER);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
  }
}
