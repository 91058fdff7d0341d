import {
  ApplicationRef,
  type ComponentRef,
  createComponent,
  DestroyRef,
  DOCUMENT,
  EnvironmentInjector,
  inject,
  Injectable,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { PdfViewerService, ScreenOrientationService } from '@tx-q7700/corvelle-sdk';
import { combineLatest, distinctUntilChanged, filter, map, Subject, switchMap, take, takeUntil, timer } from 'rxjs';
import { FeatureHintId, selectFeatureHint } from '../../../start/contract';
import { TransactionFeatureHintActions } from '../../contract';
import { TransactionDetailsActions } from '../contract';
import { getTransactionDetails } from '../selectors';
import { TransactionAttachmentMessageLandscapeComponent } from './transaction-attachment-message-landscape.component';

const HINT_DELAY = 1000;

/** A phone that is turned shows the attached text over the whole screen. */
@Injectable()
export class AttachmentRotation {
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly isNative = inject(Platform).is('hybrid');
  private readonly orientation = inject(ScreenOrientationService);
  private readonly store = inject(Store);
  private readonly left = new Subject<void>();
  private readonly offers = new Subject<void>();
  private landscape?: ComponentRef<unknown>;

  constructor() {
    this.offers
      .pipe(
        switchMap(() => this.store.select(selectFeatureHint(FeatureHintId.RotateDevice)).pipe(take(1))),
        filter((hint) => !!hint?.showFeatureHint),
        switchMap(() => timer(HINT_DELAY).pipe(takeUntil(this.left))),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.store.dispatch(TransactionFeatureHintActions.showRotateDeviceFeatureHint()));
    inject(DestroyRef).onDestroy(() => this.hideLandscape());
    if (this.orientation.isOrientationLockSupported) this.followPhone(inject(PdfViewerService));
  }

  offerHint(): void {
    if (this.isNative) this.offers.next();
  }

  leave(): void {
    this.left.next();
    this.hideLandscape();
    this.orientation.lock();
  }

  private followPhone(pdfViewer: PdfViewerService): void {
    const hasMessage$ = this.store.select(getTransactionDetails).pipe(
      map((details) => !!details?.attachment?.message),
      distinctUntilChanged(),
    );
    // The viewer locks the phone again when it closes.
    combineLatest([hasMessage$, pdfViewer.isPdfShown()])
      .pipe(
        filter(([hasMessage, isPdfShown]) => hasMessage && !isPdfShown),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.orientation.unlock());
    combineLatest([hasMessage$, this.orientation.orientation$, this.orientation.orientationLocked$])
      .pipe(takeUntilDestroyed())
      .subscribe(([hasMessage, type, isLocked]) => {
        if (!ScreenOrientationService.isOrientationLandscape(type)) this.hideLandscape();
        else if (hasMessage && !isLocked) this.showLandscape();
      });
  }

  private showLandscape(): void {
    if (this.landscape) return;
    const { environmentInjector } = this;
    this.landscape = createComponent(TransactionAttachmentMessageLandscapeComponent, { environmentInjector });
    this.application.attachView(this.landscape.hostView);
    this.document.body.append(this.landscape.location.nativeElement);
    this.store.dispatch(TransactionDetailsActions.attachmentMessageLandscapeShown());
  }

  private hideLandscape(): void {
    this.landscape?.destroy();
    this.landscape = undefined;
  }
}
