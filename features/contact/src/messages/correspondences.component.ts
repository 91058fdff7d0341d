import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitFailed, KitPlaceholder } from '@tx-q7700/kit';
import { InfiniteScrollComponent } from '../shared/infinite-scroll.component';
import { CorrespondencesAdapter } from './correspondences.adapter';
import { CorrespondenceListItemComponent } from './list/correspondence-list-item.component';

/** In px; no row is lower. */
const ROW_HEIGHT = 64;

/** What the customer and the bank have written to each other. */
@Component({
  selector: 'contact-correspondences',
  imports: [
    CorrespondenceListItemComponent,
    InfiniteScrollComponent,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitPlaceholder,
    TranslatePipe,
  ],
  templateUrl: './correspondences.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CorrespondencesComponent implements OnInit {
  private readonly window = inject(WINDOW_TOKEN);
  protected readonly adapter = inject(CorrespondencesAdapter);

  protected readonly vm = toSignal(this.adapter.vm$);
  /** Rows come as the customer scrolls: thousands at once would hold the page up. */
  protected readonly numberOfRows = signal(this.rowsAtATime());

  ngOnInit(): void {
    this.adapter.fetchCorrespondences();
  }

  protected showMore(): void {
    this.numberOfRows.update((rows) => rows + this.rowsAtATime());
  }

  /** More than the window holds, so the end of the list leaves it again. */
  private rowsAtATime(): number {
    return Math.ceil(this.window.innerHeight / ROW_HEIGHT) + 10;
  }
}
