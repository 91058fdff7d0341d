/*
 * Draws one row of a payment's details from plain inputs and reports a click to its parent. It
 * keeps no state: the parent supplies the texts, decides whether the row is disabled and handles
 * the change. Labels that are empty or missing leave no element behind.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitAvatar, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';

/** A row with one choice of a payment. A click lets the customer change it. */
@Component({
  selector: 'tmq-transfer-card-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitFlag, KitIcon, KitItem],
  template: `
    <kit-item selectable disclosure="arrow-more" [id]="testId()" [disabled]="disabled()" (click)="itemClick.emit()">
      @if (avatar()) {
        <kit-avatar slot="start" size="sm" themeColor="light"><kit-icon [name]="avatar()!" /></kit-avatar>
      }
      @if (startTopLabel()) {
        <p>{{ startTopLabel() }}</p>
      }
      @if (startBottomLabel() && isHighlighted()) {
        <kit-flag themeColor="danger">{{ startBottomLabel() }}</kit-flag>
      } @else if (startBottomLabel()) {
        <h3>{{ startBottomLabel() }}</h3>
      }
      <div slot="end">
        @if (endTopLabel()) {
          <span class="kit-amount">{{ endTopLabel() }}</span>
        }
        @if (endBottomLabel()) {
          <p class="kit-amount">{{ endBottomLabel() }}</p>
        }
      </div>
    </kit-item>
  `,
})
export class TransferCardItemComponent {
  /**
   * The transform lets a template write the bare attribute, so an empty attribute value counts as
   * true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly avatar = input<string>();
  readonly startTopLabel = input<string | null>();
  /**
   * Drawn as a heading, or as a flag in the danger color when highlighted. Highlighting without
   * this label shows nothing.
   */
  readonly startBottomLabel = input<string | null>();
  readonly endTopLabel = input<string | null>();
  readonly endBottomLabel = input<string | null>();
  /**
   * Ends up as the id of the row, so it must be unique on the page.
   */
  readonly testId = input<string>();
  /** Shows the bottom label as a warning. */
  readonly isHighlighted = input(false, { transform: booleanAttribute });
  /**
   * Carries no value, so the parent must know which row it listens to.
   */
  readonly itemClick = output<void>();
}
