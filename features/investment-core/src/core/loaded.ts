import { DestroyRef, inject, signal } from '@angular/core';
import type { LoadOnDemandEvent, RefreshEvent } from '@tx-q7700/kit';
import { finalize, map, type Observable, type Subscription, tap } from 'rxjs';
import { ToastHelperService } from './toast-helper.service';

/** What a screen loads. The latest request wins, and a failed one leaves nothing of the former answer. */
export class Loaded<T> {
  readonly value = signal<T | undefined>(undefined);
  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);
  protected request?: Subscription;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request?.unsubscribe());
  }

  load(answer: Observable<T>): void {
    this.request?.unsubscribe();
    this.isLoading.set(true);
    this.hasFailed.set(false);
    this.request = answer.subscribe({
      next: (value) => {
        this.value.set(value);
        this.isLoading.set(false);
      },
      error: () => {
        this.value.set(undefined);
        this.hasFailed.set(true);
        this.isLoading.set(false);
      },
    });
  }

  /** What is there already stays meanwhile, and also when there is no answer. */
  reload(answer: Observable<T>, refresher: RefreshEvent): void {
    this.request?.unsubscribe();
    this.request = answer
      .pipe(
        finalize(() => {
          this.isLoading.set(false);
          refresher.complete();
        }),
      )
      .subscribe({
        next: (value) => {
          this.value.set(value);
          this.hasFailed.set(false);
        },
        error: () => this.hasFailed.set(this.value() === undefined),
      });
  }

  clear(): void {
    this.request?.unsubscribe();
    this.value.set(undefined);
    this.isLoading.set(false);
    this.hasFailed.set(false);
  }
}

export interface Page<T> {
  items: readonly T[];
  hasMore: boolean;
}

/** A list that comes page by page, counted from 0. */
export class LoadedPages<T> extends Loaded<readonly T[]> {
  readonly hasMore = signal(false);
  private readonly toasts = inject(ToastHelperService);
  private getPage!: (page: number) => Observable<Page<T>>;
  private count = 0;

  start(getPage: (page: number) => Observable<Page<T>>): void {
    this.clear();
    this.getPage = getPage;
    this.retry();
  }

  retry(): void {
    this.load(this.next());
  }

  /** What is there already stays, whatever comes of it. */
  loadMore(event: LoadOnDemandEvent): void {
    this.request = this.next().subscribe({
      next: (items) => {
        this.value.set(items);
        event.complete();
      },
      error: () => {
        event.complete();
        this.toasts.showToast();
      },
    });
  }

  override clear(): void {
    super.clear();
    this.hasMore.set(false);
    this.count = 0;
  }

  private next(): Observable<readonly T[]> {
    return this.getPage(this.count).pipe(
      tap(({ hasMore }) => {
        this.count += 1;
        this.hasMore.set(hasMore);
      }),
      map(({ items }) => [...(this.value() ?? []), ...items]),
    );
  }
}
