import { Directive, inject, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import { map } from 'rxjs';
import { selectWealthState } from '../contract';
import { SharingService } from './sharing.service';

/** Cards above the charts that come and go with the store. */
@Directive({ host: { class: 'notices' } })
export abstract class NoticesBase {
  protected readonly store = inject(Store);
  protected readonly sharing = inject(SharingService);
  protected readonly state = this.store.selectSignal(selectWealthState);
  /** Tells after every change of the store that the cards may have changed, too. */
  readonly refresh = outputFromObservable(this.store.select(selectWealthState).pipe(map(() => undefined)));
}

/** The gateway repeats news in every answer; the customer reads them once. */
export function readNews(topic: 'sharing' | 'bank-sharing') {
  const key = `wea.my-finances.read-news.${topic}`;
  const last = signal(deviceStorage.getItem(key));
  return {
    isRead: (news: string) => news === last(),
    markAsRead: (news: string) => {
      deviceStorage.setItem(key, news);
      last.set(news);
    },
  };
}
