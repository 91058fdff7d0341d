/*
 * Shows one trading class and, for limited access, leads on to the quiz. The button closes the
 * topmost overlay and then hands the class and the optional callback to the quiz service, which
 * checks the attempts before the quiz opens.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitIcon, KitSectionHeader, KitTitle, Overlays } from '@tx-q7700/kit';
import type { TradingAccessOverviewElement } from '../contract';
import { type QuizClosed, TradingAccessQuizService } from './trading-access-quiz.service';

/** Shows what the customer may trade in one class, and a button to the quiz if his access is limited. */
@Component({
  selector: 'cx3-trading-access-class-details',
  imports: [KitButton, KitCard, KitIcon, KitSectionHeader, KitTitle, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    @let class = element();
    <kit-title>{{ class.tradeClassInfo.name }}</kit-title>
    @if (class.description) {
      <p>{{ class.description }}</p>
    }
    @if (class.limitedAccess) {
      <kit-card hasPadding>
        <kit-section-header slot="header" [title]="'trading-access.overview.limited-access-header' | translate" />
        <div class="kit-stack">
          <p>{{ 'trading-access.overview.auto-access-1' | translate }}</p>
          <p>{{ 'trading-access.overview.auto-access-2' | translate }}</p>
          <div>
            <button kitButton data-testid="full-access" (click)="addTradeAccess()">
              {{ 'trading-access.overview.get-full-access' | translate }}
            </button>
          </div>
        </div>
      </kit-card>
    } @else {
      <div class="kit-notice success">
        <kit-icon name="checkmark-selected" />
        <p>{{ 'trading-access.overview.full-access' | translate }}</p>
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessClassDetailsComponent {
  private readonly overlays = inject(Overlays);
  private readonly quiz = inject(TradingAccessQuizService);

  readonly element = input.required<TradingAccessOverviewElement>();
  /**
   * Optional. If it isn't set, undefined is passed on to the quiz service.
   */
  readonly onQuizClosed = input<QuizClosed>();

  protected async addTradeAccess(): Promise<void> {
    // Taken before the first wait, so the quiz is about the class that was shown when the customer
    // clicked.
    const { id, name } = this.element().tradeClassInfo;
    // Must be finished before the quiz opens. `closeTopmost` acts on whatever lies on top, so in
    // the reverse order it could close the quiz itself.
    await this.overlays.closeTopmost();
    await this.quiz.checkAttemptsAndOpenQuiz(id, name, this.onQuizClosed());
  }
}
