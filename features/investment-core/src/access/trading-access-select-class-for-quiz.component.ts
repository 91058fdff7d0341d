/*
 * Lets the customer pick a trading class from a list and then starts the quiz for that class. A
 * click in the list hands the chosen element to `startQuiz`, which closes the overlay on top
 * before it asks the quiz service to open the quiz.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitTitle, Overlays } from '@tx-q7700/kit';
import type { TradingAccessOverviewElement } from '../contract';
import { TradingAccessOverviewElementListComponent } from './trading-access-overview-element-list.component';
import { type QuizClosed, TradingAccessQuizService } from './trading-access-quiz.service';

/** The list in which the customer chooses a class for the quiz. */
@Component({
  selector: 'cx3-trading-access-select-class-for-quiz',
  imports: [KitTitle, TradingAccessOverviewElementListComponent, TranslatePipe],
  template: `
    <kit-title>{{ 'trading-access.overview.select-class' | translate }}</kit-title>
    <cx3-trading-access-overview-element-list
      [overviewElements]="overviewElements()"
      (listItemClicked)="startQuiz($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessSelectClassForQuizComponent {
  private readonly overlays = inject(Overlays);
  private readonly quiz = inject(TradingAccessQuizService);

  readonly overviewElements = input<readonly TradingAccessOverviewElement[]>([]);
  /**
   * Optional callback that is passed on to the quiz service unchanged. It is read at the time of
   * the click, so the latest bound value counts.
   */
  readonly onQuizClosed = input<QuizClosed>();

  protected async startQuiz({ tradeClassInfo: { id, name } }: TradingAccessOverviewElement): Promise<void> {
    // Waits until the list is closed, so that the quiz does not open while the list is still the
    // topmost overlay.
    await this.overlays.closeTopmost();
    await this.quiz.checkAttemptsAndOpenQuiz(id, name, this.onQuizClosed());
  }
}
