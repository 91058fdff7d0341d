import { DestroyRef, inject, signal } from '@angular/core';
import type { LoadOnDemandEvent, RefreshEvent } from '@tx-q7700/kit';
import { finalize, forkJoin, map, type Observable, type Subscription } from 'rxjs';

/**
 * Data that a component loads. Only the latest request counts. The old data stays while it is loaded again, even if
 * that fails.
 */
export class Loaded<T> {
  readonly value = signal<T | undefined>(undefined);
  /** True during the first load only. */
  readonly isLoading = signal(false);
  /** True if the first load failed. */
  readonly hasFailed = signal(false);
  /** True if a reload failed, so the data may be old. */
  readonly isStale = signal(false);
  protected request?: Subscription;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request?.unsubscribe());
  }

  load(answer: Observable<T>, refresher?: RefreshEvent): void {
    this.request?.unsubscribe();
    this.isLoading.set(this.value() === undefined);
    this.hasFailed.set(false);
    this.request = answer
      .pipe(
        finalize(() => {
          this.isLoading.set(false);
          refresher?.complete();
        }),
      )
      .subscribe({
        next: (value) => {
          this.value.set(value);
          this.isStale.set(false);
        },
        error: () => (this.value() === undefined ? this.hasFailed : this.isStale).set(true),
      });
  }

  clear(): void {
    this.request?.unsubscribe();
    this.value.set(undefined);
    this.hasFailed.set(false);
    this.isStale.set(false);
  }
}

export interface Page<T> {
  items: readonly T[];
  /** If the bank leaves this out, pages are loaded until one contains nothing new. */
  hasMore?: boolean;
}

/** A list that is loaded page by page. The first page is 0. */
export class LoadedPages<T> extends Loaded<readonly T[]> {
  readonly hasMore = signal(false);
  private getPage!: (page: number) => Observable<Page<T>>;
  private subject: unknown;
  private count = 0;
  private nextPage?: Subscription;

  /**
   * If the bank adds an item between two requests, the next page repeats the last item of the previous one. `idOf` is
   * used to remove the duplicate. Items without an id are never removed, because two trades can look the same.
   */
  constructor(private readonly idOf: (item: T) => string) {
    super();
    inject(DestroyRef).onDestroy(() => this.nextPage?.unsubscribe());
  }

  /** Loads the first page. Removes the old items if `subject` has changed. */
  start(subject: unknown, getPage: (page: number) => Observable<Page<T>>): void {
    if (subject !== this.subject) this.clear();
    this.subject = subject;
    this.getPage = getPage;
    this.reload();
  }

  /** Loads all visible pages again, because their items may have moved from one page to another. */
  reload(): void {
    this.nextPage?.unsubscribe();
    const pages = Array.from({ length: this.count || 1 }, (_, page) => this.getPage(page));
    this.load(forkJoin(pages).pipe(map((pages) => this.append([], pages, pages.length))));
  }

  /** If the next page can't be loaded, `kit-load-more` offers to try again. */
  loadMore(event: LoadOnDemandEvent): void {
    this.nextPage = this.getPage(this.count)
      .pipe(finalize(() => event.complete()))
      .subscribe({
        next: (page) => this.value.set(this.append(this.value() ?? [], [page], this.count + 1)),
        error: () => undefined,
      });
  }

  override clear(): void {
    super.clear();
    this.nextPage?.unsubscribe();
    this.hasMore.set(false);
    this.count = 0;
  }

  private append(items: readonly T[], pages: readonly Page<T>[], count: number): readonly T[] {
    this.count = count;
    return pages.reduce((known, page) => {
      const hasMore = page.hasMore ?? bringsNew(known, page.items);
      this.hasMore.set(hasMore);
      if (!hasMore && page.hasMore === undefined) return known;
      const ids = new Set(known.map(this.idOf));
      return [...known, ...page.items.filter((item) => !this.idOf(item) || !ids.has(this.idOf(item)))];
    }, items);
  }
}

function bringsNew<T>(known: readonly T[], items: readonly T[]): boolean {
  const texts = new Set(known.map((item) => JSON.stringify(item)));
  return items.some((item) => !texts.has(JSON.stringify(item)));
}
