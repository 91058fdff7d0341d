/*
 * Passes the rows on to the menu and reports the height that they take up. Sizes become an output
 * once none has arrived for 50 ms, and a height equal to the last one is dropped.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { catchError, debounceTime, distinctUntilChanged, EMPTY, map } from 'rxjs';
import type { MenuItem } from '../contract';
import { ElementSizeObserver } from './element-size-observer';
import { WebSidebarMenuComponent } from './web-sidebar-menu.component';

/**
 * `display: block` is needed because a custom element is inline by default, and a `ResizeObserver`
 * sees no height on an inline box.
 */
@Component({
  selector: 'web-sidebar-menu-container',
  imports: [WebSidebarMenuComponent],
  providers: [ElementSizeObserver],
  template: '<web-sidebar-menu [menuItems]="menuItems()" />',
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WebSidebarMenuContainerComponent {
  readonly menuItems = input<readonly MenuItem[]>([]);
  /** The height in pixels, after it has stopped changing. */
  readonly menuHeight = outputFromObservable(
    inject(ElementSizeObserver).pipe(
      debounceTime(50),
      map((entries) => entries[entries.length - 1].contentRect.height),
      distinctUntilChanged(),
      catchError(() => EMPTY), // old browsers have no `ResizeObserver`
    ),
  );
}
