/*
 * Renders up to two navigation buttons from optional server settings and emits the direction that
 * was clicked. A button with text shows it, together with its icon if there is one; a button
 * without text becomes an arrow with a translated label for screen readers, and its server icon is
 * ignored. Each button also looks at the settings of the other, because its outer margin is set to
 * 0 when the other is hidden.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon } from '@tx-q7700/kit';
import { ButtonType, type Direction, type NavigationButton, type NavigationButtons } from '../contract';
import { IconComponent } from './icon.component';

/** The back and next buttons at the bottom of the modal. A single button stays on its side. */
@Component({
  selector: 'tmq-oip-question-footer',
  imports: [IconComponent, KitButton, KitFooter, KitIcon, TranslatePipe],
  template: `
    <kit-footer>
      @let back = previous();
      @if (back?.showBtn !== false) {
        <button
          kitButton
          class="kit-back"
          size="lg"
          [style.margin-inline-start.px]="next()?.showBtn === false ? 0 : null"
          [attentionLevel]="levelOf(back) ?? 3"
          [iconOnly]="!back?.text"
          [attr.aria-label]="back?.text ? null : ('investmentProfiling.footer.previous' | translate)"
          [disabled]="prevPageDisabled()"
          (click)="navigate.emit('PREV')"
        >
          @if (back?.text) {
            @if (back?.icon) {
              <tmq-oip-icon [icon]="back?.icon" />
            }
            {{ back?.text }}
          } @else {
            <kit-icon name="arrow-back" />
          }
        </button>
      }
      @let on = next();
      @if (on?.showBtn !== false) {
        <button
          kitButton
          size="lg"
          id="nextPage-button"
          data-testid="nextPage"
          [style.margin-inline-end.px]="back?.showBtn === false ? 0 : null"
          [attentionLevel]="levelOf(on) ?? 1"
          [iconOnly]="!on?.text"
          [attr.aria-label]="on?.text ? null : ('investmentProfiling.footer.next' | translate)"
          [disabled]="nextPageDisabled()"
          (click)="navigate.emit('NEXT')"
        >
          @if (on?.text) {
            {{ on?.text }}
            @if (on?.icon) {
              <tmq-oip-icon [icon]="on?.icon" />
            }
          } @else {
            <kit-icon name="arrow-more" />
          }
        </button>
      }
    </kit-footer>
  `,
  styles: `
    /* Keeps both buttons in one row on small phones. */
    @media (max-width: 767px) {
      .kit-button:not(.icon-only) {
        flex-basis: 7rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionFooterComponent {
  /**
   * Only an explicit false for showBtn hides a button. With null here both appear as arrows, back
   * with level 3 and next with level 1.
   */
  readonly pageNavigationButtons = input<NavigationButtons | null>();
  /**
   * Disabling is independent of the server settings: the button stays visible and emits nothing
   * when clicked.
   */
  readonly nextPageDisabled = input(false, { transform: booleanAttribute });
  readonly prevPageDisabled = input(false, { transform: booleanAttribute });
  readonly navigate = output<Direction>();

  /**
   * Undefined when there are no settings at all, which the template treats like a button without
   * any options.
   */
  protected readonly previous = computed(() => this.pageNavigationButtons()?.previousPageNavigationButton);
  protected readonly next = computed(() => this.pageNavigationButtons()?.nextPageNavigationButton);

  /**
   * Undefined means that the server gave no level, so the template can apply a different default
   * for each side. Returning a number here would override these defaults.
   */
  protected levelOf(button?: NavigationButton | null): number | undefined {
    // Primary becomes 1 and any other given level becomes 3, so a next button with a level other
    // than Primary loses its default of 1.
    return button?.attentionLevel ? (button.attentionLevel === ButtonType.Primary ? 1 : 3) : undefined;
  }
}
