import { Directive, inject, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import { map } from 'rxjs';
import { selectWealthState } from '../contract';
import { SharingService } from './sharing.service';

/** The base of the notices above the charts. They appear and disappear with the state of the store. */
@Directive({ host: { class: 'notices' } })
export abstract class NoticesBase {
  protected readonly store = inject(Store);
  protected readonly sharing = inject(SharingService);
  protected readonly state = this.store.selectSignal(selectWealthState);
  /** Emits after every change of the store, because the notices may have changed. */
  readonly refresh = outputFromObservable(this.store.select(selectWealthState).pipe(map(() => undefined)));
}

/** The gateway repeats its news in every answer, so this remembers which news the customer has read. */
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
