/*
 * Shows the available start pages, marks the one whose id was passed in, and closes the modal with
 * the whole definition behind the pressed row. Nothing is saved or compared here; that is left to
 * whoever opened the drawer.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import { FrontpageService } from '../../core';
import type { FrontpageDefinition } from '../../core/contract';

/**
 * Translation keys by start page id, used by the settings page as well. A new start page needs an
 * entry here, or its row has no text.
 */
export const FRONTPAGE_TEXTS: Readonly<Record<string, string>> = {
  'for-you': 'frontpage-picker-drawer.items.for-you',
  investment: 'frontpage-picker-drawer.items.investment',
};

/** Lets the customer choose his start page in a drawer; closes with his choice. */
@Component({
  selector: 'tmq-frontpage-picker',
  imports: [KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'frontpage-picker-drawer.title' | translate }}</kit-title>
    <kit-card>
      @for (frontpage of frontpages; track frontpage.id) {
        @let isSelected = frontpage.id === selectedId();
        <kit-item selectable [selected]="isSelected" (click)="modal.close(frontpage)">
          <span [class.kit-bold]="isSelected">{{ texts[frontpage.id] | translate }}</span>
          @if (isSelected) {
            <kit-icon slot="end" name="checkmark-selected" themeColor="primary" />
          }
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FrontpagePickerComponent {
  /**
   * The type argument isn't checked against the opener, so it must match the result type given to
   * showModal there.
   */
  protected readonly modal = inject<ModalRef<FrontpageDefinition>>(ModalRef);
  protected readonly texts = FRONTPAGE_TEXTS;
  protected readonly frontpages = FrontpageService.getAvailableFrontpages();
  /**
   * Without an id no row is marked.
   */
  readonly selectedId = input<string>();
}
