/*
 * Draws one menu row and hands presses to its parent together with the row. It changes no state
 * itself: a new selection or an opened sub-menu comes back through the `menuItem` input.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular';
import { KitBadge, KitExpandable, KitIcon } from '@tx-q7700/kit';
import type { MenuItem } from '../contract';

/** One row of the sidebar, with its children. */
@Component({
  selector: 'li[webSidebarMenuItem]',
  imports: [IonRouterLinkWithHref, KitBadge, KitExpandable, KitIcon, NgTemplateOutlet, RouterLink],
  host: { '[class.selected]': '!!menuItem().selected' },
  templateUrl: './web-sidebar-menu-item.component.html',
  styleUrl: './web-sidebar-menu-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebSidebarMenuItemComponent {
  readonly menuItem = input.required<MenuItem>();
  /**
   * Written without a value, the attribute counts as true; the text "false" counts as false.
   */
  readonly expandIconOnHover = input(false, { transform: booleanAttribute });
  readonly menuItemClicked = output<MenuItem>();
  readonly toggleSubmenuClicked = output<MenuItem>();

  /**
   * Cancels the browser's own action first, so the parent's handler alone decides what the press
   * does.
   */
  protected clickWithoutAddress(event: Event): void {
    event.preventDefault();
    this.menuItemClicked.emit(this.menuItem());
  }
}
