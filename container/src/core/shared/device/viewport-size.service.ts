import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { DESKTOP } from '@tx-q7700/kit';
import { distinctUntilChanged, fromEvent, map, type Observable, of, shareReplay, startWith } from 'rxjs';

type DeviceType = 'mobileBrowser' | 'mobileNative' | 'desktopBrowser' | 'desktopNative';

/** The size of the app's window, and whether the app runs on a phone or in a browser. */
@Injectable({ providedIn: 'root' })
export class ViewportSizeService {
  private readonly platform = inject(Platform);
  private readonly desktop = inject(WINDOW_TOKEN).matchMedia(DESKTOP);

  private readonly isDesktop$ = fromEvent(this.desktop, 'change').pipe(
    startWith(undefined),
    map(() => this.desktop.matches),
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  isViewPortSize(name: 'mobile' | 'desktop'): Observable<boolean> {
    return this.isDesktop$.pipe(map((isDesktop) => isDesktop === (name === 'desktop')));
  }

  isViewportMobileBrowser(): Observable<boolean> {
    return this.isDeviceType('mobileBrowser');
  }

  isViewportMobileNative(): Observable<boolean> {
    return this.isDeviceType('mobileNative');
  }

  isViewportDesktopBrowser(): Observable<boolean> {
    return this.isDeviceType('desktopBrowser');
  }

  isViewportDesktopNative(): Observable<boolean> {
    return this.isDeviceType('desktopNative');
  }

  getDeviceType(): Observable<DeviceType> {
    const kind = this.isNative() ? 'Native' : 'Browser';
    return this.isDesktop$.pipe(map((isDesktop): DeviceType => `${isDesktop ? 'desktop' : 'mobile'}${kind}`));
  }

  isNative(): boolean {
    return this.platform.is('hybrid');
  }

  isNative$(): Observable<boolean> {
    return of(this.isNative());
  }

  private isDeviceType(type: DeviceType): Observable<boolean> {
    return this.getDeviceType().pipe(map((current) => current === type));
  }
}
