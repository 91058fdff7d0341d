/*
 * Gives the camera plugin's calls a common guard. Starting, stopping and taking a picture run only
 * on a phone and while the store's flag has the value they need; `when` checks both and otherwise
 * fails with the given text. The flag changes through actions dispatched elsewhere, so the success
 * of a start must reach the store before a picture can be taken.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { catchError, defer, map, type Observable, of, switchMap, take, throwError } from 'rxjs';
import { SHARED_PLUGINS } from '../../core';
import type { ImageResult } from './giro.service';
import { type ScannerConfig, selectPayBillScannerActive } from './scanner.contract';

/** The phone's camera with text recognition. It can't be started twice, and doesn't exist in a browser. */
@Injectable({ providedIn: 'root' })
export class PayBillScannerService {
  private readonly platform = inject(Platform);
  private readonly plugins = inject(SHARED_PLUGINS);
  private readonly isPhone = this.platform.is('hybrid');
  readonly isActive$ = inject(Store).select(selectPayBillScannerActive);

  activate(config: ScannerConfig): Observable<unknown> {
    return this.when(false, config, 'Scanner is already active!', () => this.plugins.CameraPreview.startCamera(config));
  }

  /** Moves the camera's picture on the page. Only iPhones support this. */
  changePosition(config: ScannerConfig): Observable<unknown> {
    if (!this.platform.is('ios')) return of(null);
    return this.when(true, config, 'Scanner is not active!', () => this.plugins.CameraPreview.changePosition(config));
  }

  /** Asks the camera plugin, not the store, whether the camera is on. */
  isActive(): Observable<boolean> {
    // `defer` also turns an exception thrown by the call itself into an error of the stream.
    if (!this.isPhone) return of(false);
    return defer(() => this.plugins.CameraPreview.isActive()).pipe(map(({ cameraIsActive }) => cameraIsActive));
  }

  close(): Observable<void> {
    return this.when(true, {}, 'Scanner is not active', () => this.plugins.CameraPreview.stopCamera());
  }

  takeImage(): Observable<ImageResult> {
    return this.when(true, {}, 'Scanner is not active', (): Observable<ImageResult> =>
      defer(() => this.plugins.CameraPreview.takeImage()).pipe(
        catchError((error: unknown) => {
          // A plugin can reject with something other than an `Error`, which `String` makes
          // readable.
          const text = error instanceof Error ? error.message : String(error);
          return throwError(() => new Error(`Scanner: take image resulted in following error: ${text}`));
        }),
      ),
    );
  }

  /**
   * `take(1)` judges the flag once. Without it, a successful start would set the flag to true, and
   * the same `activate` would then fail with its own refusal. A missing `config` is refused with
   * the same text as a wrong flag.
   */
  private when<T>(
    isActive: boolean,
    config: object | undefined,
    refusal: string,
    act: () => Promise<T> | Observable<T>,
  ): Observable<T> {
    return this.isActive$.pipe(
      take(1),
      switchMap((isActiveNow) =>
        this.isPhone && config && isActiveNow === isActive ? act() : throwError(() => new Error(refusal)),
      ),
    );
  }
}
