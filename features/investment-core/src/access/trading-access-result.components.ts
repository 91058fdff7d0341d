/*
 * Contains the two views for the end of the quiz, one for a pass and one for a failure. Both keep
 * no state: they derive their texts from the inputs and report presses through outputs, so
 * closing, retrying and opening the contact are left to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome } from '@tx-q7700/kit';
import type { TradingClass } from '../contract';

/**
 * Names the class that the customer has gained and lists the further classes granted with it, if
 * there are any.
 */
@Component({
  selector: 'cx3-trading-access-result-success',
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="done"
      size="part"
      [title]="'trading-access.result.success.title' | translate"
      [subtitle]="'trading-access.result.success.text' | translate: { name: tradingClassName() }"
    >
      @if (furtherClasses().length > 0) {
        <div>
          <p>{{ 'trading-access.result.success.additional' | translate }}</p>
          <ul>
            @for (tradingClass of furtherClasses(); track tradingClass.id) {
              <li class="kit-bold">{{ tradingClass.name }}</li>
            }
          </ul>
        </div>
      }
      <button kitButton data-testid="continue" (click)="continueTrading.emit()">
        {{ 'trading-access.result.success.button' | translate }}
      </button>
    </kit-outcome>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessResultSuccessComponent {
  readonly tradingClassName = input('');
  /**
   * If the quiz was for `Funds` and this contains `Funds` and `Bonds`, only `Bonds` is listed. The
   * comparison uses the name, so `tradingClassName` has to be spelled as in this list.
   */
  readonly additionalTradingClassesGranted = input<readonly TradingClass[]>([]);
  readonly continueTrading = output();

  /** Leaves out the class of the quiz, which the bank may include in the list. */
  protected readonly furtherClasses = computed(() =>
    this.additionalTradingClassesGranted().filter(({ name }) => name !== this.tradingClassName()),
  );
}

/**
 * Offers another try unless `attemptsLeft` is exactly 0. Then only the help button remains, and it
 * loses its lower attention level because it is the main action.
 */
@Component({
  selector: 'cx3-trading-access-result-error',
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="refused"
      size="part"
      [title]="'trading-access.result.error.title' | translate"
      [subtitle]="
        noOfMissingRightAnswers()
          ? ('trading-access.result.error.text' | translate: { wrong: noOfMissingRightAnswers() })
          : ''
      "
    >
      @if (attemptsText(); as key) {
        <p>{{ key | translate: { attemptsLeft: attemptsLeft() } }}</p>
      }
      @if (attemptsLeft() !== 0) {
        <div class="buttons">
          <button kitButton data-testid="retry" (click)="retryTest.emit()">
            {{ 'trading-access.result.error.retry-button' | translate }}
          </button>
          <button kitButton attentionLevel="4" data-testid="help" (click)="openContact.emit()">
            {{ 'trading-access.result.error.help-button' | translate }}
          </button>
        </div>
      } @else {
        <button kitButton data-testid="help" (click)="openContact.emit()">
          {{ 'trading-access.result.error.help-button' | translate }}
        </button>
      }
    </kit-outcome>
  `,
  styles: `
    .buttons {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessResultErrorComponent {
  /**
   * The subtitle stays empty for undefined and also for 0, so the customer never reads that 0
   * answers were wrong.
   */
  readonly noOfMissingRightAnswers = input<number>();
  /**
   * Undefined means that the number is unknown: the sentence about attempts is left out, but the
   * retry button stays.
   */
  readonly attemptsLeft = input<number>();
  readonly retryTest = output();
  readonly openContact = output();

  /**
   * Gives the key of the sentence about attempts: 3 leads to `attempts-left`, 1 to
   * `one-attempt-left` and 0 to `no-attempts-left`. The template leaves the paragraph out if the
   * key is empty.
   */
  protected readonly attemptsText = computed(() => {
    const attempts = this.attemptsLeft();
    // Must be checked first: undefined is neither greater than 1 nor equal to 1, so it would end
    // up as `no-attempts-left`.
    if (attempts === undefined) return '';
    if (attempts > 1) return 'trading-access.result.error.attempts-left';
    return attempts === 1
      ? 'trading-access.result.error.one-attempt-left'
      : 'trading-access.result.error.no-attempts-left';
  });
}
