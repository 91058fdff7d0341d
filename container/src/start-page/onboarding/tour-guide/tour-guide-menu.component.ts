/*
 * Lists the slides as pressable rows and keeps the active row in view. A press only emits the
 * index of the row; the highlight and the scrolling follow when the parent passes the new index
 * back in. So a step made elsewhere, such as in the footer, moves the menu in the same way.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon } from '@tx-q7700/kit';
import { addOnboardingIcons } from '../onboarding-icons';
import type { SlideMenuItem } from '../onboarding-slide-data';
import { ScrollableItemDirective } from './scrollable-item.directive';

/** For these slides the menu scrolls to its very beginning or end, and not only to the active row. */
const edges = new Map<number, (menu: HTMLElement) => number>([
  [0, () => 0],
  [6, (menu) => menu.scrollHeight],
]);

@Component({
  selector: 'tmq-onboarding-tour-guide-menu, tmq-new-user-onboarding-tour-guide-menu',
  imports: [KitAvatar, KitCard, KitIcon, ScrollableItemDirective, TranslatePipe],
  styles: `
    :host {
      display: grid;
      grid-auto-rows: max-content; /* Safari would shrink them instead of scrolling */
      align-content: start;
      gap: 4px;
      overflow-y: auto;
      /* The last row can scroll out of the fade above the footer. */
      padding-bottom: var(--kit-inset);
      scroll-padding-bottom: var(--kit-inset);
    }
    /* Makes the rows small enough that all of them fit into a modal of full height. */
    kit-card {
      --kit-inset: 14px;
    }
    .row {
      display: flex;
      align-items: center;
      gap: var(--kit-space-s);
    }
  `,
  template: `
    @for (item of menuItems(); track item.title; let index = $index) {
      @let isActive = index === activeSlideIndex();
      <kit-card
        pressable
        hasPadding
        [tmqScrollableItem]="index"
        [themeColor]="isActive ? 'white' : 'transparent'"
        [selected]="isActive"
        (click)="activeSlideIndexChange.emit(index)"
      >
        <div class="row">
          <kit-avatar [themeColor]="isActive ? 'semi-light' : 'white'">
            @if (item.customIcon) {
              <kit-icon [customName]="item.icon" />
            } @else {
              <kit-icon [name]="item.icon" />
            }
          </kit-avatar>
          <span class="kit-bold">{{ item.title | translate }}</span>
        </div>
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TourGuideMenuComponent {
  /**
   * The rows as directives, each with its index as the key, so that the effect below can find one
   * of them.
   */
  private readonly items = viewChildren(ScrollableItemDirective);
  readonly menuItems = input<readonly SlideMenuItem[]>([]);
  readonly activeSlideIndex = input(0);
  readonly activeSlideIndexChange = output<number>();

  constructor() {
    addOnboardingIcons();
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The index that the menu has last scrolled to. It begins at 0 because a new menu is already
    // at its top, so opening the tour on the first slide scrolls nothing.
    let shown = 0;
    // Runs after rendering, when the rows exist and scrollHeight can be measured. It also tracks
    // the list of rows once that is read, and the comparison stops it from scrolling again when
    // only the rows have changed.
    afterRenderEffect(() => {
      const active = this.activeSlideIndex();
      if (active === shown) return;
      shown = active;
      const edge = edges.get(active);
      // Index 6 asks for the full scrollHeight, which the browser limits to the lowest possible
      // position. Index 3 has no edge, so its row is scrolled just far enough to be visible. If no
      // row has the key, nothing happens.
      if (edge) host.scrollTo({ top: edge(host), behavior: 'smooth' });
      else
        this.items()
          .find(({ key }) => key() === active)
          ?.scrollIntoView();
    });
  }
}
