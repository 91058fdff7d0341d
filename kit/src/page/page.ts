import {
  type AfterContentChecked,
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  EventEmitter,
  inject,
  input,
  NgZone,
  output,
  Output,
  type Signal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonRefresher, IonRefresherContent, type RefresherCustomEvent } from '@ionic/angular';
import { filter, fromEvent } from 'rxjs';
import { KitBackButton } from './back-button';
import { pageVisibility } from './page-visibility';

export type PageWidth = 'standard' | 'optimized' | 'full';

/** Handed out when the customer pulls a page to refresh it; `complete` ends the spinner. */
export interface RefreshEvent {
  complete(): void;
}

interface Heading {
  element: HTMLElement;
  text: Signal<string>;
}

/** Root element of a routed screen: toolbar, large heading, scrolling content, footer. */
@Component({
  selector: 'kit-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IonRefresher, IonRefresherContent, KitBackButton],
  // The static attribute `title` would show a tooltip all over the page.
  host: { class: 'kit-page ion-page', '[class]': 'maxWidth()', '[attr.title]': 'null' },
  templateUrl: './page.html',
})
export class KitPage implements AfterContentChecked {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly ownHeading = viewChild<ElementRef<HTMLElement>>('heading');
  private readonly content = viewChild.required('content', { read: ElementRef<HTMLIonContentElement> });

  readonly title = input('');
  readonly toolbarTitle = input('');
  readonly defaultBackHref = input<string>();
  readonly hideBackButton = input(false, { transform: booleanAttribute });
  readonly maxWidth = input<PageWidth>('standard');
  readonly enter = output<void>();
  readonly leave = output<void>();
  // An `output` cannot tell whether anybody listens.
  @Output() readonly refresh = new EventEmitter<RefreshEvent>();

  private readonly stackCanGoBack = signal(false);
  private readonly pageHeader = signal<Heading | undefined>(undefined);
  protected readonly hasToolbarContent = signal(false);
  protected readonly isScrolled = signal(false);
  protected readonly isHeadingGone = signal(false);

  protected readonly showsBackButton = computed(
    () => !this.hideBackButton() && (this.stackCanGoBack() || !!this.defaultBackHref()),
  );
  protected readonly largeTitle = computed(() => (this.pageHeader() ? '' : this.title()));
  /** With nothing else at the start of the toolbar the large heading stands there from the beginning. */
  protected readonly isTitleInToolbar = computed(
    () => !!this.largeTitle() && !this.showsBackButton() && !this.toolbarTitle() && !this.hasToolbarContent(),
  );
  protected readonly scrolledTitle = computed(() => this.pageHeader()?.text() || this.title());

  constructor() {
    const zone = inject(NgZone);
    const destroyRef = inject(DestroyRef);
    // Ionic marks the page that can go back just before it shows it.
    fromEvent(inject(DOCUMENT), 'ionViewWillEnter', { capture: true })
      .pipe(
        filter(({ target }) => (target as Node).contains(this.host)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.stackCanGoBack.set(this.isMarkedToGoBack()));

    afterNextRender(async () => {
      // Only now it stands in the page: one that comes late, after its data, finds the page in view.
      zone.run(() =>
        pageVisibility(this.host)
          .pipe(takeUntilDestroyed(destroyRef))
          .subscribe((isInView) => (isInView ? this.enter : this.leave).emit()),
      );
      this.stackCanGoBack.set(this.isMarkedToGoBack());
      // The content's own scrolling stays inside its shadow; a virtual list in the page scrolls itself.
      const content = await this.content().nativeElement.getScrollElement?.();
      content?.addEventListener('scroll', () => this.onScroll(content), { passive: true });
      const isList = (target: Element) => target.matches('.kit-page-body > cdk-virtual-scroll-viewport');
      this.host.addEventListener(
        'scroll',
        ({ target }) => isList(target as Element) && this.onScroll(target as Element),
        { capture: true, passive: true },
      );
    });
  }

  /** What the page puts there may come and go. */
  ngAfterContentChecked(): void {
    this.hasToolbarContent.set(this.host.querySelector(':scope > .kit-toolbar [slot=toolbar]') !== null);
  }

  /** A page header takes the place of the large heading. */
  takeHeading(element: HTMLElement, text: Signal<string>): void {
    this.pageHeader.set({ element, text });
  }

  protected pulled(event: Event): void {
    this.refresh.emit({ complete: () => void (event as RefresherCustomEvent).detail.complete() });
  }

  /** Its own stack or one further out can go back; what lies beneath the tabs does not count. */
  private isMarkedToGoBack(): boolean {
    const page = this.host.closest('.can-go-back');
    return page !== null && !page.contains(this.host.closest('ion-tabs'));
  }

  private onScroll(scroller: Element): void {
    const isScrolled = scroller.scrollTop > 0;
    const heading = this.pageHeader()?.element ?? this.ownHeading()?.nativeElement;
    this.isScrolled.set(isScrolled);
    // A virtual list takes a heading that is far away out of the page.
    this.isHeadingGone.set(
      isScrolled &&
        !!heading &&
        (!heading.isConnected || heading.getBoundingClientRect().bottom <= scroller.getBoundingClientRect().top),
    );
  }
}
