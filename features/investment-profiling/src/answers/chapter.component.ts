/*
 * Shows a progress circle and one card for each chapter button of the page. A click goes through
 * `choose`, which either opens the button's module or, for a button without one, first stores the
 * page's own answer and then asks for the next page. The component keeps no state: progress and
 * check marks come from `page`, so they change when a new page is passed in.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngrx/store';
import { KitAvatar, KitCard, KitIcon, KitItem, KitProgressCircle } from '@tx-q7700/kit';
import { type ChapterButton, type ChapterPage, FlowActions } from '../contract';

/** The list of chapters, with the customer's progress. */
@Component({
  selector: 'tmq-oip-chapter',
  imports: [KitAvatar, KitCard, KitIcon, KitItem, KitProgressCircle, TranslatePipe],
  template: `
    @if (page(); as page) {
      <kit-progress-circle size="lg" [value]="progress()">
        <kit-icon name="investment" />
      </kit-progress-circle>
      @if (page.title) {
        <h2 class="kit-text-lg">{{ page.title }}</h2>
      }
      @for (button of page.buttons; track $index) {
        <kit-card>
          <kit-item selectable [disabled]="!!button.locked" (click)="choose(button)">
            <h3>{{ button.title }}</h3>
            @if (button.subtitle) {
              <p>{{ button.subtitle }}</p>
            }
            <kit-avatar slot="end" size="sm" [themeColor]="button.completed ? 'success' : 'white'">
              <kit-icon [name]="button.completed ? 'checkmark-selected' : 'arrow-more'" />
              @if (button.completed) {
                <span class="kit-hidden">{{ 'investmentProfiling.chapter.completed' | translate }}</span>
              }
            </kit-avatar>
          </kit-item>
        </kit-card>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
    }
    kit-progress-circle {
      justify-self: center;
    }
    h2 {
      margin-bottom: var(--kit-space-xs);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChapterComponent {
  /**
   * Needed only to store the page's answer; navigation is left to the parent.
   */
  private readonly store = inject(Store);

  /**
   * Nothing is rendered while this is null or undefined.
   */
  readonly page = input<ChapterPage | null>();
  /** Emits the id of the module to open; undefined if the button goes to the next page. */
  readonly navigate = output<string | undefined>();

  /**
   * The share of completed buttons in percent: 1 of 4 gives 25. An empty list gives 0, as dividing
   * by its length would give NaN.
   */
  protected readonly progress = computed(() => {
    const buttons = this.page()?.buttons ?? [];
    return buttons.length ? (buttons.filter(({ completed }) => completed).length / buttons.length) * 100 : 0;
  });

  /**
   * Checks the lock again, so that a click that reaches a disabled item has no effect.
   */
  protected choose({ locked, flowModuleId }: ChapterButton): void {
    if (locked) return;
    const { controlName, controlValue } = this.page() ?? {};
    // A button without a module answers the page itself. The answer is dispatched before
    // `navigate` emits, so that it is already on its way to the store when the parent moves on.
    if (!flowModuleId && controlName)
      this.store.dispatch(FlowActions.updateQuestion({ id: controlName, answer: controlValue }));
    // Turns null into undefined, which the parent reads as "next page".
    this.navigate.emit(flowModuleId ?? undefined);
  }
}
