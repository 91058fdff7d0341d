/*
 * Demonstrates `KitLoadMore` in a scrolling region with simulated requests of 800 ms. The list
 * grows from 30 to 45, 60 and 75 rows, and one request fails on the way.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitLoadMore, type LoadOnDemandEvent } from './load-more';

export const title = 'Load more';

@Component({
  selector: 'kit-load-more-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitLoadMore],
  styles: `
    :host {
      display: block;
      overflow: auto;
      height: 20rem;
    }
    p {
      padding: 12px 0;
    }
  `,
  host: { tabindex: '0', role: 'region', 'aria-label': 'Posteringer' },
  template: `
    @for (row of rows(); track row) {
      <p>Postering {{ row }}</p>
    }
    <kit-load-more endText="Der er ikke flere posteringer" (loadOnDemand)="load($event)" />
  `,
})
export default class LoadMoreGallery {
  protected readonly rows = signal(Array.from({ length: 30 }, (_, row) => row + 1));

  private hasFailed = false;

  protected load(event: LoadOnDemandEvent): void {
    // Only the first request at 45 rows fails. It completes without new rows, which leads to "Try
    // again", and the retry succeeds.
    const fails = this.rows().length === 45 && !this.hasFailed;
    this.hasFailed ||= fails;
    setTimeout(() => {
      if (fails) return event.complete();
      // Continues the numbering: with 30 rows, 1 to 15 become 31 to 45.
      this.rows.update((rows) => [...rows, ...rows.slice(0, 15).map((row) => rows.length + row)]);
      event.complete(this.rows().length >= 75);
    }, 800);
  }
}
