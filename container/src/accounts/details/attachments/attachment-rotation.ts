import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { ScreenOrientationService } from '@tx-q7700/corvelle-sdk';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import { combineLatest, filter, map, Subject, switchMap, take, takeUntil, timer } from 'rxjs';
import { FeatureHintId, selectFeatureHint } from '../../../start/contract';
import { TransactionFeatureHintActions } from '../../contract';
import { TransactionDetailsActions } from '../contract';
import { getTransactionDetails } from '../selectors';

const HINT_DELAY = 1000;

/** A phone that is turned shows the attached text over the whole screen. */
@Injectable()
export class AttachmentRotation {
  private readonly isNative = inject(Platform).is('hybrid');
  private readonly orientation = inject(ScreenOrientationService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly left = new Subject<void>();
  private readonly offers = new Subject<void>();
  private landscape?: ModalRef;

  constructor() {
    const hasMessage$ = this.store.select(getTransactionDetails).pipe(map((details) => !!details?.attachment?.message));
    hasMessage$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(() => this.orientation.unlock());

    if (this.orientation.isOrientationLockSupported)
      combineLatest([hasMessage$, this.orientation.orientation$, this.orientation.orientationLocked$])
        .pipe(takeUntilDestroyed())
        .subscribe(([hasMessage, type, isLocked]) => {
          if (!ScreenOrientationService.isOrientationLandscape(type)) this.hideLandscape();
          else if (hasMessage && !isLocked) void this.showLandscape();
        });

    this.offers
      .pipe(
        switchMap(() => this.store.select(selectFeatureHint(FeatureHintId.RotateDevice)).pipe(take(1))),
        filter((hint) => !!hint?.showFeatureHint),
        switchMap(() => timer(HINT_DELAY).pipe(takeUntil(this.left))),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.store.dispatch(TransactionFeatureHintActions.showRotateDeviceFeatureHint()));
    inject(DestroyRef).onDestroy(() => this.hideLandscape());
  }

  offerHint(): void {
    if (this.isNative) this.offers.next();
  }

  leave(): void {
    this.left.next();
    this.hideLandscape();
    this.orientation.lock();
  }

  private async showLandscape(): Promise<void> {
    if (this.landscape) return;
    const { TransactionAttachmentMessageLandscapeComponent: component } =
      await import('./transaction-attachment-message-landscape.component');
    if (this.landscape || !ScreenOrientationService.isOrientationLandscape(this.orientation.orientation)) return;
    this.landscape = this.overlays.showModal({ component, size: 'full-height' });
    void this.landscape.closed.then(() => (this.landscape = undefined));
    this.store.dispatch(TransactionDetailsActions.attachmentMessageLandscapeShown());
  }

  private hideLandscape(): void {
    void this.landscape?.close();
  }
}
