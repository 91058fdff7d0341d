import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  type OnInit,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitEmptyState, KitFailed, KitPlaceholder } from '@tx-q7700/kit';
import { InfiniteScrollComponent } from '../shared/infinite-scroll.component';
import { CorrespondencesAdapter } from './correspondences.adapter';
import { CorrespondenceListItemComponent } from './list/correspondence-list-item.component';

const FIRST_ROWS = 8;
const ROWS_PER_FRAME = 3;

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
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CorrespondencesComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly window = inject(WINDOW_TOKEN);
  protected readonly adapter = inject(CorrespondencesAdapter);

  protected readonly vm = toSignal(this.adapter.vm$);
  /** Rows come as the customer scrolls: thousands at once would hold the page up. */
  protected readonly numberOfRows = signal(FIRST_ROWS);
  private frame = 0;

  constructor() {
    effect(() => {
      if (this.vm()) this.showMore();
    });
    inject(DestroyRef).onDestroy(() => this.window.cancelAnimationFrame(this.frame));
  }

  ngOnInit(): void {
    this.adapter.fetchCorrespondences();
  }

  /** A few rows with each frame, until the end of the list is a window's height out of sight. */
  protected showMore(): void {
    this.window.cancelAnimationFrame(this.frame);
    this.frame = this.window.requestAnimationFrame(() => {
      const { bottom, height } = this.host.getBoundingClientRect();
      const isEndNear = height > 0 && bottom < 2 * this.window.innerHeight;
      if (!isEndNear || this.numberOfRows() >= (this.vm()?.correspondences.length ?? 0)) return;
      this.numberOfRows.update((rows) => rows + ROWS_PER_FRAME);
      this.showMore();
    });
  }
}
