/*
 * Wraps the browser's `ResizeObserver` in an observable. The first subscriber starts the
 * observation, later ones join it without receiving the last size again, and when the last one
 * leaves, the observer is disconnected.
 */
import { ElementRef, inject, Injectable, InjectionToken, NgZone } from '@angular/core';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Observable, share } from 'rxjs';

const RESIZE_OBSERVER_SUPPORT = new InjectionToken<boolean>('resize observer support', {
  providedIn: 'root',
  factory: () => !!inject(WINDOW_TOKEN).ResizeObserver,
});
const RESIZE_OPTION_BOX = new InjectionToken<ResizeObserverBoxOptions>('resize option box', {
  providedIn: 'root',
  factory: () => 'content-box',
});

/** Emits the sizes of the element that provides it. All subscribers share one `ResizeObserver`. */
@Injectable()
export class ElementSizeObserver extends Observable<readonly ResizeObserverEntry[]> {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const box = inject(RESIZE_OPTION_BOX);
    const isSupported = inject(RESIZE_OBSERVER_SUPPORT);
    const zone = inject(NgZone);
    const sizes = new Observable<readonly ResizeObserverEntry[]>((subscriber) => {
      // A missing `ResizeObserver` is reported to the subscriber, so creating the service doesn't
      // throw.
      if (!isSupported) return subscriber.error(new Error('ResizeObserver is not supported in your browser'));
      // By default zone.js doesn't patch `ResizeObserver`; `zone.run` lets Angular notice the
      // changes.
      const observer = new ResizeObserver((entries) => zone.run(() => subscriber.next(entries)));
      observer.observe(element, { box });
      return () => observer.disconnect();
    }).pipe(share());
    super((subscriber) => sizes.subscribe(subscriber));
  }
}
