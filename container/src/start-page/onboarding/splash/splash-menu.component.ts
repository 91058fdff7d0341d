/*
 * Draws the rows of the splash menu and tells the parent which one was pressed. It keeps no state
 * of its own: the parent passes in the active index and its progress, and `changeIndex` merely
 * asks for a change, so the highlight moves when a new `activeIndex` arrives. The template of a
 * row is written once and placed either in a pressable card or, if there is no active index,
 * plainly in the list.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitCard, KitIcon, KitProgressCircle } from '@tx-q7700/kit';
import { addOnboardingIcons } from '../onboarding-icons';
import type { SlideMenuItem } from '../onboarding-slide-data';

/** Lists the texts of all slides. Without an active slide, the rows can't be pressed. */
@Component({
  selector: 'tmq-onboarding-splash-menu, tmq-new-user-onboarding-web-splash-menu',
  imports: [KitAvatar, KitCard, KitIcon, KitProgressCircle, NgTemplateOutlet, TranslatePipe],
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    .row {
      display: grid;
      grid-template-columns: 4rem minmax(0, 1fr);
      align-items: center;
      gap: var(--kit-space-s);
    }
    kit-avatar {
      justify-self: center;
    }
    :host(.is-list) {
      gap: var(--kit-space-m);
    }
    :host(.is-list) .row {
      grid-template-columns: auto minmax(0, 1fr);
      align-items: start;
    }
  `,
  host: { '[class.is-list]': 'activeIndex() === undefined' },
  template: `
    @for (item of menuItems(); track item.title; let index = $index) {
      <ng-template #icon>
        @if (item.customIcon) {
          <kit-icon [customName]="item.icon" />
        } @else {
          <kit-icon [name]="item.icon" />
        }
      </ng-template>
      <ng-template #row>
        <div class="row">
          @if (index === activeIndex()) {
            <kit-progress-circle [value]="activeMenuProgress()">
              <kit-avatar themeColor="white"><ng-container [ngTemplateOutlet]="icon" /></kit-avatar>
            </kit-progress-circle>
          } @else {
            <kit-avatar themeColor="semi-light"><ng-container [ngTemplateOutlet]="icon" /></kit-avatar>
          }
          <div>
            <h2 class="kit-bold">{{ item.title | translate }}</h2>
            <p class="kit-muted">{{ item.description | translate }}</p>
          </div>
        </div>
      </ng-template>
      @if (activeIndex() === undefined) {
        <ng-container [ngTemplateOutlet]="row" />
      } @else {
        <kit-card
          pressable
          hasPadding
          [themeColor]="index === activeIndex() ? 'white' : 'transparent'"
          [selected]="index === activeIndex()"
          (click)="changeIndex.emit(index)"
        >
          <ng-container [ngTemplateOutlet]="row" />
        </kit-card>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SplashMenuComponent {
  /**
   * Titles must be unique, since the loop tracks the rows by them.
   */
  readonly menuItems = input<readonly SlideMenuItem[]>([]);
  /**
   * The index 0 is a real slide, so the template compares with `undefined` and doesn't test for a
   * falsy value.
   */
  readonly activeIndex = input<number>();
  /**
   * Drawn in the ring around the active row's icon. The splash pages' progress runs from 0 to 100.
   */
  readonly activeMenuProgress = input<number>();
  readonly changeIndex = output<number>();

  constructor() {
    // Called in the constructor because it uses `inject`, and so that the custom icons are
    // registered before the template is rendered.
    addOnboardingIcons();
  }
}
