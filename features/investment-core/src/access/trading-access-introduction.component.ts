/*
 * Introduces the quiz for a trading class, with a warning when few attempts are left. It keeps no
 * state of its own: the inputs supply the name and the number of attempts, and the two outputs
 * leave it to the parent to show help or move on.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFlag } from '@tx-q7700/kit';

/** The start page of the quiz. */
@Component({
  selector: 'cx3-trading-access-introduction',
  imports: [KitFlag, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <div class="heading">
      <h2 class="kit-text-lg">
        {{ 'trading-access.introduction.trading-class' | translate }} {{ tradingClassName() }}
      </h2>
      @if (attemptsKey(); as key) {
        <kit-flag themeColor="warning">{{ key | translate: { attemptsLeft: attemptsLeft() } }}</kit-flag>
      }
    </div>
    <section>
      <h3>{{ 'trading-access.introduction.section1.header' | translate }}</h3>
      <ul class="kit-list">
        @for (bullet of bullets; track bullet) {
          <li>{{ bullet | translate }}</li>
        }
      </ul>
    </section>
    <section>
      <h3>{{ 'trading-access.introduction.section2.header' | translate }}</h3>
      <p>{{ 'trading-access.introduction.section2.text-2' | translate }}</p>
    </section>
    <p>
      {{ 'trading-access.introduction.section3.part1' | translate }}
      <button type="button" class="kit-link" (click)="showTradingClassHelpClicked.emit()">
        {{ 'trading-access.introduction.section3.link' | translate }}</button>{{
        'trading-access.introduction.section3.part2' | translate
      }}
    </p>
  `,
  styles: `
    .heading {
      display: grid;
      justify-items: start;
      gap: var(--kit-space-xs);
    }
    section {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessIntroductionComponent {
  /**
   * The template tracks these by their text, so each key may appear just once.
   */
  protected readonly bullets = [
    'trading-access.introduction.section1.bullet1',
    'trading-access.introduction.section1.bullet2',
    'trading-access.introduction.section1.bullet3',
  ];

  readonly tradingClassName = input('');
  /**
   * May be left out, for example while the number isn't known. No warning is shown then.
   */
  readonly attemptsLeft = input<number>();
  readonly gotoNextEvent = output();
  readonly showTradingClassHelpClicked = output();

  /** Shows the number of attempts only if one or two are left. */
  protected readonly attemptsKey = computed(() => {
    // A missing number is treated as 0 and so falls under the check below.
    const attempts = this.attemptsLeft() ?? 0;
    // With 3 or more attempts there is nothing to warn about, and 0 gives no flag either. What
    // remains is 2, which takes the plural text, and 1, which takes the singular.
    if (attempts <= 0 || attempts >= 3) return undefined;
    return attempts > 1
      ? 'trading-access.introduction.more-than-one-attemts-left'
      : 'trading-access.introduction.one-attemts-left';
  });

  /**
   * The template has no control for this step, so the call has to come from outside the component.
   * The parent reacts to the event.
   */
  gotoFirstQuestion(): void {
    this.gotoNextEvent.emit();
  }
}
