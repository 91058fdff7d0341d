/*
 * Sets the web's menu between a projected header and footer. The state and navigation services are
 * provided on `web-sidebar` itself, so two sidebars don't share rows or events, while the menu
 * inside injects the same instances. Rows go down as inputs, and presses come back through the
 * state's subject.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import type { MenuItem } from '../contract';
import { SidebarNavigationService } from './sidebar-navigation.service';
import { SidebarStateService } from './sidebar-state.service';
import { WebSidebarMenuContainerComponent } from './web-sidebar-menu-container.component';

@Component({
  selector: 'web-sidebar-header',
  template: '<ng-content />',
  styles: ':host { display: block; padding-inline: 14px }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebSidebarHeaderComponent {}

/**
 * Its content lands after the scrolling element, not inside it.
 */
@Component({
  selector: 'web-sidebar-footer',
  host: { class: 'kit-sidebar' },
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebSidebarFooterComponent {}

/** The web's menu. With the class "collapsed" it is hidden, also from the keyboard. */
@Component({
  selector: 'web-sidebar',
  imports: [WebSidebarMenuContainerComponent],
  providers: [SidebarNavigationService, SidebarStateService],
  template: `
    <ng-content select="web-sidebar-header" />
    <!-- Without "tabindex", Firefox would also stop at the scrolling element. -->
    <div class="menu" tabindex="-1">
      <web-sidebar-menu-container class="kit-sidebar" [menuItems]="menuItems()" />
    </div>
    <ng-content select="web-sidebar-footer" />
  `,
  styleUrl: './web-sidebar.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebSidebarComponent {
  readonly menuItems = input<readonly MenuItem[]>([]);
  /**
   * Stays silent for rows with `selectable: false`, which the navigation service stops first. The
   * row is emitted before the selection changes, so its `selected` is still the old value.
   */
  readonly afterMenuClicked = outputFromObservable(inject(SidebarStateService).menuItemClick);
}
