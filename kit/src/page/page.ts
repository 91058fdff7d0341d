import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  type AfterContentChecked,
  afterEveryRender,
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  EventEmitter,
  inject,
  Injector,
  input,
  NgZone,
  type OnDestroy,
  output,
  Output,
  type Signal,
  signal,
  type Type,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent, NavController, type RefresherCustomEvent } from '@ionic/angular';
import { filter, fromEvent } from 'rxjs';
import { KitButton } from '../display/button';
import { KitIcon } from '../icons';
import { ModalRef } from '../overlays/modal-ref';
import { KitBackButton } from './back-button';
import { PageHeading } from './heading';
import { PagePlaces } from './page-places';
import { pageVisibility } from './page-visibility';
import type { PullToRefresh } from './pull-to-refresh';
import { KitSteps } from './steps';
import { KitTitle } from './title';
import { wording } from './wording';

export type PageWidth = 'standard' | 'optimized' | 'full';

/** Sent when the customer pulls the page down to refresh it. Call `complete` to hide the spinner. */
export interface RefreshEvent {
  complete(): void;
}

interface Heading {
  element: HTMLElement;
  text: Signal<string>;
  /**
   * The virtual list that contains the heading. It removes headings that are scrolled away; the heading still counts
   * while the list exists.
   */
  list: Element | null;
}

/**
 * The root element of a routed page: toolbar, large heading, scrolling content and footer. With `flow` the page is a
 * step of a task: without menus, but with the bank's logo, the progress and a close button. In a modal it uses the
 * modal's header and footer.
 */
@Component({
  selector: 'kit-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, KitBackButton, KitButton, KitIcon, KitSteps, KitTitle, NgComponentOutlet, NgTemplateOutlet],
  // Removes the attribute `title`, which would show a tooltip everywhere on the page.
  host: { class: 'kit-page ion-page', '[class]': 'maxWidth()', '[class.is-flow]': 'flow()', '[attr.title]': 'null' },
  templateUrl: './page.html',
})
export class KitPage implements AfterContentChecked, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly ownHeading = viewChild<ElementRef<HTMLElement>>('heading');
  private readonly content = viewChild('content', { read: ElementRef<HTMLIonContentElement> });

  readonly title = input('');
  readonly toolbarTitle = input('');
  /**
   * Replaces the heading in the title of the browser's window. The browser's history keeps these titles, so set it if
   * the heading is private, such as the name of a recipient.
   */
  readonly windowTitle = input('');
  /** Set it only if "back" must not lead to the parent page, which `PagePlaces` finds. */
  readonly defaultBackHref = input<string>();
  readonly hideBackButton = input(false, { transform: booleanAttribute });
  readonly maxWidth = input<PageWidth>('standard');
  readonly flow = input(false, { transform: booleanAttribute });
  /** The number of the current step; the first one is 1. */
  readonly step = input<number>();
  readonly steps = input<number>();
  readonly enter = output<void>();
  readonly leave = output<void>();
  // Not an `output`: only an `EventEmitter` shows whether it has listeners.
  @Output() readonly refresh = new EventEmitter<RefreshEvent>();
  /**
   * The customer wants to close the flow. A listener has to close it; without a listener the page opens
   * `defaultBackHref`.
   */
  @Output() readonly dismiss = new EventEmitter<void>();

  protected readonly pullToRefresh = signal<Type<PullToRefresh> | undefined>(undefined);
  protected readonly pulled = {
    pulled: ({ detail }: RefresherCustomEvent) => this.refresh.emit({ complete: () => void detail.complete() }),
  };

  private readonly modal = inject(ModalRef, { optional: true });
  private readonly injector = inject(Injector);
  private readonly pageHeading = new PageHeading(this.host, this.windowTitle);
  protected readonly isInModal = this.modal !== null;
  protected readonly closeText = wording('Luk', 'Close');
  private readonly of = wording('af', 'of');
  protected readonly stepText = computed(() => (this.steps() ? `${this.step()} ${this.of} ${this.steps()}` : ''));

  private readonly pageAbove = this.findPageAbove();
  protected readonly backHref = computed(() => this.defaultBackHref() ?? this.pageAbove);
  private readonly stackCanGoBack = signal(false);
  private lastHeader?: Heading;
  /** The heading of the `kit-page-header`; undefined without one. */
  private readonly pageHeader = signal<Heading | undefined>(undefined);
  protected readonly hasToolbarContent = signal(false);
  protected readonly isScrolled = signal(false);
  protected readonly isHeadingGone = signal(false);

  protected readonly showsBackButton = computed(
    () => !this.flow() && !this.hideBackButton() && (this.stackCanGoBack() || !!this.backHref()),
  );
  protected readonly largeTitle = computed(() => (this.pageHeader() ? '' : this.title()));
  /** If the toolbar has no back button and no other content, the page's title is shown there from the start. */
  protected readonly isTitleInToolbar = computed(
    () =>
      !!this.largeTitle() &&
      !this.flow() &&
      !this.showsBackButton() &&
      !this.toolbarTitle() &&
      !this.hasToolbarContent(),
  );
  protected readonly scrolledTitle = computed(() => this.pageHeader()?.text() || this.title());

  constructor() {
    // At the next step of a flow, focuses the start of the page and scrolls to the top.
    let step: number | undefined;
    afterRenderEffect({
      read: () => {
        const next = this.step();
        if (step !== undefined && step !== next) this.focusBeginning();
        step = next;
      },
    });
    if (this.modal) this.setUpInModal(this.modal);
    else this.setUpInStack();
  }

  /** The page may add or remove content of its toolbar at any time. */
  ngAfterContentChecked(): void {
    this.hasToolbarContent.set(this.host.querySelector(':scope > .kit-toolbar [slot=toolbar]') !== null);
  }

  ngOnDestroy(): void {
    if (this.isInModal) this.leave.emit();
  }

  /** A `kit-page-header` calls this to replace the page's large heading. */
  takeHeading(element: HTMLElement, text: Signal<string>): void {
    this.lastHeader = { element, text, list: element.closest('cdk-virtual-scroll-viewport') };
    this.pageHeader.set(this.lastHeader);
  }

  private followHeader(): void {
    const exists = [this.lastHeader?.element, this.lastHeader?.list].some((element) => element?.isConnected);
    this.pageHeader.set(exists ? this.lastHeader : undefined);
  }

  protected leaveFlow(): void {
    if (this.dismiss.observed) this.dismiss.emit();
    else void this.injector.get(NavController).navigateBack(this.defaultBackHref()!);
  }

  /** If the code can't be loaded, the page works without pull-to-refresh. */
  private loadPullToRefresh(): Promise<void> {
    return import(/* webpackChunkName: "pull-to-refresh" */ './pull-to-refresh').then(
      ({ PullToRefresh }) => this.pullToRefresh.set(PullToRefresh),
      () => undefined,
    );
  }

  private focusBeginning(): void {
    if (this.isInModal) this.focusDialog();
    else this.pageHeading.takeFocus();
    void this.content()?.nativeElement.scrollToTop?.();
  }

  /** Adds the step to the dialog's description, because all steps of a flow may have the same name. */
  private focusDialog(): void {
    const dialog = this.host.closest<HTMLElement>('[role=dialog]');
    if (!dialog) return;
    dialog.ariaDescription = this.stepText();
    dialog.focus({ preventScroll: true });
  }

  /** Removes the page's own frame, because the modal already has a header, a close button and a footer. */
  private setUpInModal(modal: ModalRef): void {
    this.host.classList.remove('kit-page', 'ion-page');
    this.host.classList.add('kit-stack');
    afterNextRender(() => {
      if (this.dismiss.observed)
        modal.canDismiss = () => {
          this.dismiss.emit();
          return false;
        };
      // If a step has replaced the previous one, the focused element may have been removed with it.
      if (this.host.ownerDocument.activeElement === this.host.ownerDocument.body) this.focusBeginning();
      this.enter.emit();
    });
  }

  private setUpInStack(): void {
    const zone = inject(NgZone);
    const destroyRef = inject(DestroyRef);
    afterEveryRender({ read: () => this.followHeader() });
    // Ionic sets the class `can-go-back` just before it shows the page.
    fromEvent(inject(DOCUMENT), 'ionViewWillEnter', { capture: true })
      .pipe(
        filter(({ target }) => (target as Node).contains(this.host)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.stackCanGoBack.set(this.isMarkedToGoBack()));

    afterNextRender(async () => {
      if (this.refresh.observed) void this.loadPullToRefresh();
      // Only after rendering: if the page is created late, when its data arrives, it is already visible.
      zone.run(() =>
        pageVisibility(this.host)
          .pipe(takeUntilDestroyed(destroyRef))
          .subscribe((isInView) => {
            (isInView ? this.enter : this.leave).emit();
            if (isInView) this.pageHeading.enter();
            else this.pageHeading.leave();
          }),
      );
      this.stackCanGoBack.set(this.isMarkedToGoBack());
      // `ion-content` scrolls inside its shadow DOM, and a virtual list in the page scrolls by itself. Neither event
      // reaches the page without these listeners.
      const content = await this.content()?.nativeElement.getScrollElement?.();
      content?.addEventListener('scroll', () => this.onScroll(content), { passive: true });
      const isList = (target: Element) => target.matches('.kit-page-body > cdk-virtual-scroll-viewport');
      this.host.addEventListener(
        'scroll',
        ({ target }) => isList(target as Element) && this.onScroll(target as Element),
        { capture: true, passive: true },
      );
    });
  }

  private findPageAbove(): string | undefined {
    const places = inject(PagePlaces, { optional: true });
    if (!places) return undefined;
    const { pathFromRoot, queryParams } = inject(ActivatedRoute).snapshot;
    return places.above(`/${pathFromRoot.flatMap(({ url }) => url).join('/')}`, queryParams);
  }

  /** Whether this page's stack or an outer one can go back. A stack outside `ion-tabs` doesn't count. */
  private isMarkedToGoBack(): boolean {
    const page = this.host.closest('.can-go-back');
    return page !== null && !page.contains(this.host.closest('ion-tabs'));
  }

  private onScroll(scroller: Element): void {
    const isScrolled = scroller.scrollTop > 0;
    const heading = this.pageHeader()?.element ?? this.ownHeading()?.nativeElement;
    this.isScrolled.set(isScrolled);
    // A virtual list removes a heading that is far away.
    this.isHeadingGone.set(
      isScrolled &&
        !!heading &&
        (!heading.isConnected || heading.getBoundingClientRect().bottom <= scroller.getBoundingClientRect().top),
    );
  }
}
