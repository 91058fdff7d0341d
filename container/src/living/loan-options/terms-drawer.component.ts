/*
 * Shows a list of terms in a drawer and hands back the one that is clicked. The terms come from
 * the properties of the modal, not from inputs, and the click closes the modal with the same
 * object from that list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';

interface TermItem {
  /**
   * Also the track key of the list, so it must be unique within one drawer.
   */
  readonly text: string;
  readonly isSelected: boolean;
  /** True for the term of the present loan. */
  readonly isCurrent: boolean;
}

/** Drawer with a list of `TermItem`s. Closes with the chosen one. */
@Component({
  selector: 'qzl-terms-drawer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'filter_terms_drawer_title' | translate }}</kit-title>
    <kit-card>
      @for (term of terms; track term.text) {
        <kit-item selectable [selected]="term.isSelected" data-testid="term" (click)="modal.close(term)">
          <kit-icon slot="start" name="checkmark-selected" [class.unselected]="!term.isSelected" />
          <h3>{{ term.text }}</h3>
          @if (term.isCurrent) {
            <p>{{ 'filter_terms_current' | translate }}</p>
          }
        </kit-item>
      }
    </kit-card>
  `,
  styles: `
    .unselected {
      visibility: hidden; /* keeps the names aligned */
    }
  `,
})
export class TermsDrawerComponent {
  protected readonly modal = inject<ModalRef<TermItem>>(ModalRef);
  /**
   * The cast checks nothing at run time: the opener must pass the array itself as
   * `componentProps`, not an object that holds it.
   */
  protected readonly terms = this.modal.componentProps as readonly TermItem[];
}
