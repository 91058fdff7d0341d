/*
 * Turns the view model stream of the injected adapter into a signal for the template, and asks the
 * same adapter to fetch the correspondences once loadInView runs its callback.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitEmptyState, KitFailed, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import type { InboxItem } from '../shared/contract';
import { InboxListComponent } from '../shared/inbox-list.component';
import { CorrespondencesAdapter } from './correspondences.adapter';
import { CorrespondenceListItemComponent } from './list/correspondence-list-item.component';

/** Lists the customer's correspondences with the bank. */
@Component({
  selector: 'contact-correspondences',
  imports: [
    CorrespondenceListItemComponent,
    InboxListComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPlaceholder,
    TranslatePipe,
  ],
  templateUrl: './correspondences.component.html',
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CorrespondencesComponent {
  protected readonly adapter = inject(CorrespondencesAdapter);
  /**
   * Undefined until the stream first emits, so the template has to cope with a missing view model.
   */
  protected readonly vm = toSignal(this.adapter.vm$);
  /**
   * A correspondence row has a link and a document row has just a documentId. For instance, a row
   * without a link and with documentId "d" gets the id "d".
   */
  protected readonly idOf = ({ link, documentId }: InboxItem) => link ?? documentId;

  constructor() {
    loadInView(() => this.adapter.fetchCorrespondences());
  }
}
