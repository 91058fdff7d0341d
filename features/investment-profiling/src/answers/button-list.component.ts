/*
 * Shows one card for each button of the question and emits the id of the one that is clicked. The
 * component keeps no selection of its own: the marked card follows the `value` input, so a click
 * becomes visible once the parent passes the new answer back in. The `selected` entry of the
 * configuration can only add a border here. If the buttons can't be selected, the cards merely
 * inform: they have no end icon, no pressed state and no effect when clicked.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitAvatar, KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import type { AnswerChange, Question } from '../contract';
import { IconComponent } from '../display/icon.component';
import { wellFormed } from './well-formed';

/** Choices with explanations, each on its own card. The customer selects one. */
@Component({
  selector: 'tmq-oip-button-list',
  imports: [IconComponent, KitAvatar, KitCard, KitIcon, KitItem],
  template: `
    @if (form(); as form) {
      @let config = form.buttonConfig;
      @for (button of form.buttons; track button.id) {
        @let isCurrent = !!config.selectable && button.id === value();
        <kit-card
          [flat]="config.backgroundColor === 'TRANSPARENT'"
          [class.has-border]="config.selected?.showBorder && config.selected?.id === button.id"
          [selected]="isCurrent"
        >
          <kit-item
            [attr.aria-pressed]="config.selectable ? isCurrent : null"
            [selectable]="!!config.selectable"
            (click)="choose(button.id)"
          >
            @if (button.icon) {
              <tmq-oip-icon
                slot="start"
                [icon]="button.icon"
                [iconSize]="config.showLargeIcon ? 'lg' : 'sm'"
                [inAvatar]="!!config.showIconInAvatar"
              />
            }
            <h3>{{ button.title }}</h3>
            @if (button.subtitle) {
              <p>{{ button.subtitle }}</p>
            }
            @if (config.selectable) {
              <kit-avatar slot="end" size="sm" [themeColor]="isCurrent ? 'success' : 'white'">
                <kit-icon [name]="isCurrent ? 'checkmark-selected' : 'arrow-more'" />
              </kit-avatar>
            }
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
    /* Otherwise the background of the hovered row would hide the card's border. */
    kit-card[aria-current] kit-item[aria-pressed] {
      background: none;
    }
    .has-border:not([aria-current]) {
      box-shadow: inset 0 0 0 1px var(--kit-line-strong);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonListComponent {
  readonly pageForm = input<Question>();
  /** The answer so far. */
  readonly value = input<unknown>();
  readonly changeEvent = output<AnswerChange>();

  /**
   * Computes the form inside `wellFormed`, because a malformed question throws here. The template
   * renders nothing as long as the result is undefined.
   */
  protected readonly form = wellFormed(() => {
    const question = this.pageForm();
    // A question that has not been set yet is no error and gives undefined. Only a question
    // without its button form is malformed.
    if (question && !question.singleSelectButtonForm)
      throw new Error('Cannot get button form since pageForm or button form is undefined');
    return question?.singleSelectButtonForm;
  });

  protected choose(id: string): void {
    const question = this.pageForm();
    // The template binds the click on every item, so this check is what keeps cards that can't be
    // selected from emitting an answer.
    if (question && this.form()?.buttonConfig.selectable)
      this.changeEvent.emit({ controlName: question.controlName, value: id });
  }
}
