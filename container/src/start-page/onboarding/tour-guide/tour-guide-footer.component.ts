/*
 * Offers a step back and a step forward through the slides, and turns the forward button into a
 * dismiss button on the last slide. It holds no position itself: it emits the wanted index, and
 * the buttons change only when the parent passes that index back in.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-onboarding-tour-guide-footer, tmq-new-user-onboarding-tour-guide-footer',
  imports: [KitButton, KitFooter, KitIcon, TranslatePipe],
  styles: `
    :host {
      display: contents;
    }
  `,
  template: `
    <kit-footer>
      <!-- Only "aria-disabled", because a disabled button would lose the focus. -->
      <button
        kitButton
        iconOnly
        attentionLevel="3"
        style="flex: none"
        [attr.aria-label]="'onboarding-tour.back-button' | translate"
        [attr.aria-disabled]="activeSlideIndex() === 0"
        (click)="goBack()"
      >
        <kit-icon name="arrow-back" />
      </button>
      <!-- One button for both actions, so that it keeps the focus until the last slide. -->
      <button kitButton (click)="goOn()">
        @if (hasNext()) {
          {{ nextText() | translate }}
          <kit-icon name="arrow-more" />
        } @else {
          {{ dismissText() | translate }}
        }
      </button>
    </kit-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TourGuideFooterComponent {
  /** Translation keys. */
  readonly nextText = input.required<string>();
  readonly dismissText = input.required<string>();
  readonly activeSlideIndex = input.required<number>();
  /**
   * An index and not a count: for five slides it is 4.
   */
  readonly lastSlideIndex = input.required<number>();
  readonly activeSlideIndexChange = output<number>();
  readonly dismiss = output<void>();
  /**
   * False from the last slide on. It chooses both the button's text and its action, so the two
   * can't disagree.
   */
  protected readonly hasNext = computed(() => this.lastSlideIndex() > this.activeSlideIndex());

  /**
   * The check is needed because aria-disabled doesn't stop clicks. Without it, a click on the
   * first slide would emit -1.
   */
  protected goBack(): void {
    if (this.activeSlideIndex() > 0) this.activeSlideIndexChange.emit(this.activeSlideIndex() - 1);
  }

  /**
   * With a last index of 4, a click at 3 emits 4, and the next click emits dismiss.
   */
  protected goOn(): void {
    if (this.hasNext()) this.activeSlideIndexChange.emit(this.activeSlideIndex() + 1);
    else this.dismiss.emit();
  }
}
