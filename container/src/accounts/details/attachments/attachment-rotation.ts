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
import { Store } from '@ngrx/store';
import { PdfViewerService, ScreenOrientationService } from '@tx-q7700/corvelle-sdk';
import { combineLatest, distinctUntilChanged, filter, map } from 'rxjs';
import { TransactionDetailsActions } from '../contract';
import { getTransactionDetails } from '../selectors';
import { TransactionAttachmentMessageLandscapeComponent } from './transaction-attachment-message-landscape.component';

/** Shows the attached text over the whole screen while the phone is turned sideways. */
@Injectable()
export class AttachmentRotation {
  private readonly application = inject(ApplicationRef);
  private readonly document = inject(DOCUMENT);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly orientation = inject(ScreenOrientationService);
  private readonly store = inject(Store);
  private landscape?: ComponentRef<unknown>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.hideLandscape());
    if (this.orientation.isOrientationLockSupported) this.followPhone(inject(PdfViewerService));
  }

  leave(): void {
    this.hideLandscape();
    this.orientation.lock();
  }

  private followPhone(pdfViewer: PdfViewerService): void {
    const hasMessage$ = this.store.select(getTransactionDetails).pipe(
      map((details) => !!details?.attachment?.message),
      distinctUntilChanged(),
    );
    // The PDF viewer locks the orientation when it closes, so unlock it again.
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
