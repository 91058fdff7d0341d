/*
 * Leads through a list of steps, each with a film, a heading and a text, and closes the modal
 * after the last one. The position in the list is the central state: moving it on changes the
 * current step, and with it the film, the texts and the button in the footer. The events of the
 * video element drive the rest, as they tell when a film starts to load, can play or fails. A
 * failed film is remembered only for its own step, because that flag falls back to false when the
 * current step changes.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitIcon, KitLoadingOverlay, KitTitle, ModalRef } from '@tx-q7700/kit';
import { FadeOnAnimationDirective, TrackService, TrackUserAction } from '../shell';
import { VisibleDirective } from '../kit';

/** One step of the tour, with a video for narrow and one for wide screens. */
export interface OnboardingStep {
  /**
   * Shown as it is, without the translate pipe, so the caller passes finished text and not a key.
   * The same goes for the texts below.
   */
  title: string;
  texts: string;
  srcMobile: string;
  srcWeb: string;
}

/** A tour that explains the returns step by step. */
@Component({
  selector: 'cx3-return-on-investment-onboarding-modal',
  imports: [
    FadeOnAnimationDirective,
    KitButton,
    KitFooter,
    KitIcon,
    KitLoadingOverlay,
    KitTitle,
    NgTemplateOutlet,
    TranslatePipe,
    VisibleDirective,
  ],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ 'return-on-investment-onboarding.modal.title' | translate }}</kit-title>
    @if (currentStep(); as step) {
      @if (!isFilmMissing()) {
        <kit-loading-overlay [isLoading]="loadingVideo$()" [showBackdrop]="false">
          <ng-container *cx3NgVisible="narrow; else wide">
            <ng-container [ngTemplateOutlet]="film" [ngTemplateOutletContext]="{ $implicit: step.srcMobile }" />
          </ng-container>
          <ng-template #wide>
            <ng-container [ngTemplateOutlet]="film" [ngTemplateOutletContext]="{ $implicit: step.srcWeb }" />
          </ng-template>
        </kit-loading-overlay>
      }
      <div aria-live="polite" [fadeOnAnimation]="step">
        <h2>{{ step.title }}</h2>
        <p>{{ step.texts }}</p>
      </div>
    }
    <kit-footer>
      @if (isLastStep()) {
        <button kitButton (click)="done()">
          {{ 'return-on-investment-onboarding.modal.buttons.exit' | translate }}
        </button>
      } @else {
        <button kitButton (click)="next()">
          {{ 'return-on-investment-onboarding.modal.buttons.next' | translate }}
          <kit-icon name="arrow-more" />
        </button>
      }
    </kit-footer>

    <ng-template #film let-source>
      <video
        autoplay
        playsinline
        aria-hidden="true"
        [muted]="true"
        [class.is-loading]="loadingVideo$()"
        [src]="source"
        (loadstart)="loadingVideo$.set(true)"
        (canplay)="onVideoCanPlay()"
        (error)="isFilmMissing.set(true)"
      ></video>
    </ng-template>
  `,
  styles: `
    video {
      display: block;
      width: 100%;
      max-height: 50vh;
      aspect-ratio: 16 / 9;
      border-radius: var(--kit-radius-small);
      object-fit: contain;
      transition: opacity 200ms;
    }
    .is-loading {
      opacity: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnOnInvestmentOnboardingModalComponent {
  private readonly modal = inject(ModalRef);
  private readonly track = inject(TrackService);

  /**
   * With an empty list there is no current step, so the modal shows only its title and the button
   * that closes it.
   */
  readonly steps = input<readonly OnboardingStep[]>([]);

  protected readonly narrow = { breakpoints: ['sm'] as const };
  /**
   * Starts at the first step and only moves forward, by next().
   */
  private readonly index = signal(0);
  protected readonly currentStep = computed(() => this.steps()[this.index()]);
  /**
   * With two steps, index 0 gives 0 >= 1, which is false, and index 1 gives true. An empty list
   * gives 0 >= -1, so it counts as the last step too.
   */
  protected readonly isLastStep = computed(() => this.index() >= this.steps().length - 1);
  /**
   * True from the start, so that the video stays transparent under the loading overlay until it
   * can play. The loadstart event sets it again for the film of the next step.
   */
  protected readonly loadingVideo$ = signal(true);
  /** True if the video of this step can't be loaded. The texts are shown anyway. */
  protected readonly isFilmMissing = linkedSignal({ source: this.currentStep, computation: () => false });

  /**
   * Has no upper limit of its own. It relies on the template, which offers this button only before
   * the last step.
   */
  protected next(): void {
    this.track.track(TrackUserAction.CX3_CLICK_NEXT_STEP_OVERVIEW_ONBOARDING);
    this.index.update((index) => index + 1);
  }

  protected done(): void {
    void this.modal.close();
  }

  protected onVideoCanPlay(): void {
    this.loadingVideo$.set(false);
  }
}
