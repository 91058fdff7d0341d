/*
 * Draws the icon with a coloured badge, the name of the loan and the projected text. It holds no
 * logic about types of notifications; the components around it decide whether and with which text
 * it appears.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitAvatar, KitBadge, KitIcon, KitItem } from '@tx-q7700/kit';
import type { LoanNotification } from '../../base/contract';

/** Layout of all notifications about a loan; the text is the content. */
@Component({
  selector: 'qzl-loan-notification-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitAvatar, KitBadge, KitIcon, KitItem],
  template: `
    <kit-item [selectable]="selectable()" [disclosure]="selectable() ? 'arrow-more' : undefined">
      <kit-avatar slot="start" overlay>
        <kit-icon name="notification" />
        <kit-badge [themeColor]="color()" />
      </kit-avatar>
      <h3>{{ notification().loanName }}</h3>
      <p><ng-content /></p>
    </kit-item>
  `,
})
export class LoanNotificationItemComponent {
  readonly notification = input.required<LoanNotification>();
  /**
   * Only changes the look of the row. Clicks are handled by the parent, on the host element.
   */
  readonly selectable = input(false);
  /**
   * Any status but GREEN becomes a warning, so parents must leave out statuses they don't know.
   */
  protected readonly color = computed(() => (this.notification().status === 'GREEN' ? 'success' : 'warning'));
}
