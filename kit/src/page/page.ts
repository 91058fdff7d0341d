import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  EventEmitter,
  inject,
  input,
  output,
  Output,
  type Signal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonRefresher, IonRefresherContent } from '@ionic/angular';
import { KitBackButton } from './back-button';
import { pageVisibility } from './page-visibility';

export type PageWidth = 'standard' | 'optimized' | 'full';

/** Handed out when the customer pulls a page to refresh it; `complete` ends the spinner. */
export interface RefreshEvent {
  complete(): void;
}

/** Root element of a routed screen: toolbar, large heading, scrolling content, footer. */
@Component({
  selector: 'kit-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IonRefresher, IonRefresherContent, KitBackButton],
  host: { class: 'kit-page ion-page', '[class]': 'maxWidth()', '[attr.title]': 'null' },
  template: `
    <header class="kit-toolbar">
      @if (!hideBackButton()) {
        <kit-back-button [defaultBackHref]="defaultBackHref()" />
      }
      <ng-content select="[slot=toolbar]">{{ toolbarTitle() }}</ng-content>
      <ng-content select="[slot=actions]" />
    </header>
    <ion-content>
      @if (refresh.observed) {
        <ion-refresher slot="fixed" (ionRefresh)="refresh.emit({ complete: $any($event).target.complete })">
          <ion-refresher-content />
        </ion-refresher>
      }
      @if (title() && !heading()) {
        <h1>{{ title() }}</h1>
      }
      <ng-content select="[slot=sticky]" />
      <div class="kit-page-body"><ng-content /></div>
      <footer data-kit-footer></footer>
    </ion-content>
  `,
})
export class KitPage {
  readonly title = input('');
  readonly toolbarTitle = input('');
  readonly defaultBackHref = input<string>();
  readonly hideBackButton = input(false, { transform: booleanAttribute });
  readonly maxWidth = input<PageWidth>('standard');
  readonly enter = output<void>();
  readonly leave = output<void>();
  // An `output` cannot tell whether anybody listens.
  @Output() readonly refresh = new EventEmitter<RefreshEvent>();

  protected readonly heading = signal<{ element: HTMLElement; title: Signal<string> } | undefined>(undefined);
  protected readonly headingText = computed(() => this.heading()?.title() || this.title());

  constructor() {
    pageVisibility(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement)
      .pipe(takeUntilDestroyed())
      .subscribe((inView) => (inView ? this.enter : this.leave).emit());
  }

  /** A page header stands in for the large heading. */
  takeHeading(element: HTMLElement, title: Signal<string>): void {
    this.heading.set({ element, title });
  }
}
