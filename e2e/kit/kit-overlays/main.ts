/*
 * Builds one page from two Angular applications that both show overlays of the kit, so their
 * interplay can be tried out. The second application is created first but gets its root component
 * only when the home page of the first has rendered an element for it. The first one owns the
 * browser's address and has the pages and the booking steps, which open as a modal route. The last
 * statement puts the overlay services of both on `window`, where scripts can call them.
 */
import '@capacitor/core';
import '@ionic/angular/css/core.css';
import '@ionic/angular/css/normalize.css';
import '@ionic/angular/css/structure.css';
import '@ionic/angular/css/typography.css';
import '../../../kit/src/theme/index.css';
import 'zone.js';
import { LocationStrategy } from '@angular/common';
import { MockLocationStrategy } from '@angular/common/testing';
import {
  type AfterViewInit,
  type ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  inject,
  InjectionToken,
  input,
  LOCALE_ID,
  provideZoneChangeDetection,
} from '@angular/core';
import { bootstrapApplication, createApplication } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy, RouterLink, withRouterConfig } from '@angular/router';
import { IonApp, IonicRouteStrategy, IonRouterOutlet, NavController } from '@ionic/angular';
import {
  KitFooter,
  KitItem,
  KitMenu,
  KitModalOutlet,
  KitPage,
  KitTitle,
  ModalRef,
  Overlays,
  provideKit,
} from '@tx-q7700/kit';

// This page contains two applications, each with its own injector.

const SHARED = new InjectionToken<string>('what the steps of a booking share');

/**
 * Serves both as the component of `showModal` and as a routed modal of the second application. The
 * name it shows as title is also the result when "Vælg" is pressed.
 */
@Component({
  selector: 'test-picker',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitTitle, KitFooter, KitItem, KitMenu],
  template: `
    <kit-title>{{ name() }}</kit-title>
    <p>Fra {{ opener }}</p>
    <label>Søg <input class="search" /></label>
    <button class="choose" (click)="modal?.close(name())">Vælg</button>
    <kit-menu>
      <button slot="trigger" class="more">Mere</button>
      <kit-item selectable (click)="openAnother()">Andre konti</kit-item>
    </kit-menu>
    <kit-footer><button class="last">Færdig</button></kit-footer>
  `,
})
class Picker {
  readonly name = input('Konto');
  /**
   * Optional, so the component can also be created without a modal around it; "Vælg" then does
   * nothing.
   */
  protected readonly modal = inject(ModalRef, { optional: true });
  /**
   * The token is declared below the class, which works because fields are initialized only when an
   * instance is created. Its value shows which application's injector made the content.
   */
  protected readonly opener = inject(OPENER);
  private readonly overlays = inject(Overlays);
  protected readonly openAnother = () =>
    this.overlays.showModal({ component: Picker, componentProps: { name: 'Andre konti' } });
}
const OPENER = new InjectionToken<string>('the application that the content belongs to');

/**
 * Both applications list the same providers, but each creates its own instances from them.
 */
const common = [
  { provide: LOCALE_ID, useValue: 'da' },
  provideZoneChangeDetection(),
  provideKit(),
  { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
];
@Component({
  selector: 'test-second',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitModalOutlet],
  template: `<kit-modal-outlet />`,
})
class SecondRoot {}

/**
 * Must be finished before the first application starts, because its home page uses `second`. The
 * mock location strategy keeps this router from reading or changing the browser's address, which
 * belongs to the first application.
 */
const second = await createApplication({
  providers: [
    ...common,
    { provide: OPENER, useValue: 'den anden' },
    { provide: LocationStrategy, useClass: MockLocationStrategy },
    provideRouter([{ path: 'picker', outlet: 'modal', component: Picker }]),
  ],
});

/**
 * The schema lets the template contain `<test-second>`, an element that this application does not
 * know as a component.
 */
@Component({
  selector: 'test-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage, RouterLink],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `<kit-page title="Hjem">
    <button id="open" (click)="open()">Åbn</button>
    <a id="to-contact" routerLink="/contact" [queryParams]="{ tab: 2 }">Kontakt</a>
    <test-second />
  </kit-page>`,
})
class HomePage implements AfterViewInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly overlays = inject(Overlays);

  /**
   * The element for the second application exists only after the view is created, so the
   * constructor would be too early.
   */
  ngAfterViewInit(): void {
    second.bootstrap(SecondRoot, this.host.querySelector('test-second'));
  }

  /**
   * Passes no name, so the drawer gets the default title "Konto".
   */
  protected readonly open = () => this.overlays.showModal({ component: Picker, flavor: 'drawer' });
}

@Component({
  selector: 'test-contact',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitPage],
  template: `<kit-page title="Kontakt"><button id="book" (click)="book()">Book et møde</button></kit-page>`,
})
class ContactPage {
  private readonly overlays = inject(Overlays);
  protected readonly book = () => this.overlays.navigateToModal('/book/intro', { queryParams: { from: 'contact' } });
}

/**
 * The relative link leads from `book/intro` to `book/time` and stays within the modal outlet.
 */
@Component({
  selector: 'test-intro',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitTitle, RouterLink],
  template: `<kit-title>Book et møde</kit-title><a id="next" routerLink="../time">Videre</a>`,
})
class IntroStep {}

@Component({
  selector: 'test-time',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitTitle],
  template: `<kit-title>Vælg en tid</kit-title>
    <p>{{ shared }}</p>
    <button class="done" (click)="modal.close()">Book</button>`,
})
class TimeStep {
  /**
   * Required here, unlike in the picker: creating this step outside a modal throws an error.
   */
  protected readonly modal = inject(ModalRef);
  /**
   * Comes from the providers of the parent route `book`, so it is available to its child steps.
   */
  protected readonly shared = inject(SHARED);
}

@Component({
  selector: 'test-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonApp, IonRouterOutlet, KitModalOutlet],
  template: `<ion-app><ion-router-outlet /><kit-modal-outlet /></ion-app>`,
})
class Root {}

/** Asks before the customer leaves the page, as soon as a test has set `window.hasChanges`. */
const askBeforeLeaving = () =>
  !('hasChanges' in window) || inject(Overlays).showAlert({ title: 'Kassér?', okBtn: 'Kassér', cancelBtn: 'Bliv' });

/**
 * With "computed", the router undoes a refused "back" by moving to the right history entry; the
 * default would overwrite the entry that the browser has reached. The route `book` has no
 * component and only groups its steps, and `modalConfig` in the data of a step sets the look of
 * its modal.
 */
const first = await bootstrapApplication(Root, {
  providers: [
    ...common,
    { provide: OPENER, useValue: 'den første' },
    provideRouter(
      [
        { path: '', component: HomePage },
        { path: 'contact', component: ContactPage, canDeactivate: [askBeforeLeaving] },
        {
          path: 'book',
          outlet: 'modal',
          providers: [{ provide: SHARED, useValue: 'Fælles for alle trin' }],
          children: [
            { path: 'intro', component: IntroStep },
            { path: 'time', component: TimeStep, data: { modalConfig: { size: 'large', cssClass: 'time-step' } } },
          ],
        },
      ],
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
    ),
  ],
});

/**
 * Reads the service from the application's own injector, so each call gives the instance of that
 * application.
 */
const overlaysOf = (application: ApplicationRef) => application.injector.get(Overlays);
// Runs after both applications have started, so whoever finds `second` here can use everything
// else too.
Object.assign(window, {
  go: (address: string) => first.injector.get(NavController).navigateForward(address),
  Picker,
  first: overlaysOf(first),
  second: overlaysOf(second),
});
