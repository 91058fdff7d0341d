/*
 * Renders the page components in small host components and checks what they show and emit. A test
 * usually creates its host with `show`, then sets a signal, clicks or sends one of Ionic's events
 * with `fire`, and waits for the fixture to be stable before it compares. Ionic's outlet and
 * navigation, the modal and the browser's observers are replaced by fakes. Some state outlives a
 * single host, namely the navigation mocks, the history entry and the stubbed globals, so the
 * tests that use it reset it themselves.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { IonRouterOutlet, NavController } from '@ionic/angular';
import { describe, expect, it, vi } from 'vitest';
import {
  BackButtonOverride,
  KitFooter,
  KitLoadMore,
  KitPage,
  KitPageHeader,
  KitSegments,
  KitTitle,
  type LoadOnDemandEvent,
} from '.';
import { ModalRef } from '../overlays';
import { type FakeModalRef, provideModal } from '../testing';

/**
 * Returns the fixture after its first render, when callbacks such as `afterNextRender` have run
 * and the page listens for events. No test calls `detectChanges`; after a change it is enough to
 * wait for `whenStable` again.
 */
const show = async <T>(host: new () => T): Promise<ComponentFixture<T>> => {
  const fixture = TestBed.createComponent(host);
  await fixture.whenStable();
  return fixture;
};
/**
 * A `CustomEvent` doesn't bubble unless told to, just like Ionic's page events. Only listeners
 * with `capture` on the document or an outer element notice it, so the tests fail if a component
 * listens without `capture`.
 */
const fire = (element: Element, name: string) => element.dispatchEvent(new CustomEvent(name));

describe('kit-page', () => {
  // `pageVisibility` turns the events into true, true, false. `distinctUntilChanged` drops the
  // second true, which leaves one `enter` and one `leave`.
  it('emits `enter` and `leave` once each', async () => {
    @Component({
      imports: [KitPage],
      template: `<kit-page title="Konti" (enter)="events.push('enter')" (leave)="events.push('leave')" />`,
    })
    class Host {
      readonly events: string[] = [];
    }
    const fixture = await show(Host);
    const page = fixture.nativeElement as HTMLElement;
    fire(page, 'ionViewDidEnter');
    fire(document.body, 'ionViewDidEnter'); // the outer page becomes visible a little later
    // This element neither contains the page nor is attached to the document, so leaving it must
    // not count as leaving the page.
    fire(document.createElement('div'), 'ionViewWillLeave');
    fire(document.body, 'ionViewWillLeave');
    page.classList.add('ion-page-hidden'); // covered in its own stack, while the outer page is shown and hidden
    // Without the class, this would be a true after a false, which passes `distinctUntilChanged`
    // and would emit `enter` a second time.
    fire(document.body, 'ionViewDidEnter');
    expect(fixture.componentInstance.events).toEqual(['enter', 'leave']);
  });

  it('emits `enter` at once if it is created late, in a visible page', async () => {
    @Component({
      imports: [KitPage],
      schemas: [CUSTOM_ELEMENTS_SCHEMA],
      template: `
        <ion-router-outlet>
          <section>
            @if (isLoaded()) {
              <kit-page (enter)="events.push('enter')" />
            }
          </section>
        </ion-router-outlet>
      `,
    })
    class Host {
      readonly isLoaded = signal(false);
      readonly events: string[] = [];
    }
    const fixture = await show(Host);
    // The `section` is a direct child of the outlet, so it counts as the page. Its event comes
    // before `kit-page` exists; `pageVisibility` remembers the element and reports it as visible
    // when the late page subscribes.
    fire(fixture.nativeElement.querySelector('section'), 'ionViewDidEnter');
    fixture.componentInstance.isLoaded.set(true);
    await fixture.whenStable();
    expect(fixture.componentInstance.events).toEqual(['enter']);
  });

  it('has pull-to-refresh only if `refresh` has a listener', async () => {
    // The listener does nothing, but its presence makes `refresh.observed` true, and that alone
    // decides whether the code for pulling is loaded.
    @Component({ imports: [KitPage], template: `<kit-page /><kit-page (refresh)="(0)" />` })
    class Host {}
    const pages = [...(await show(Host)).nativeElement.querySelectorAll('kit-page')] as HTMLElement[];
    const canBePulled = () => pages.map((page) => page.querySelector('ion-refresher') !== null);
    // That code comes from a dynamic import, which may finish after the fixture is stable, so the
    // test has to poll for it.
    await vi.waitFor(() => expect(canBePulled()).toEqual([false, true]));
  });

  it('shows its title in the toolbar if the toolbar has no other content', async () => {
    @Component({
      imports: [KitPage],
      template: `
        <kit-page title="Samtykke">
          @if (hasLogo()) {
            <span slot="toolbar">Mirenta</span>
          }
        </kit-page>
      `,
    })
    class Host {
      readonly hasLogo = signal(false);
    }
    const fixture = await show(Host);
    // Lists the text of the toolbar's title, the large heading and the content added to the
    // toolbar. A place that isn't rendered gives undefined, so the array shows where the title is.
    const texts = () =>
      ['.kit-toolbar h1', '.kit-page-heading', '[slot=toolbar]'].map(
        (selector) => fixture.nativeElement.querySelector(selector)?.textContent,
      );
    expect(texts()).toEqual(['Samtykke', undefined, undefined]);
    // The page looks for toolbar content after each content check. Once it finds the logo,
    // `isTitleInToolbar` becomes false and the title moves to the large heading.
    fixture.componentInstance.hasLogo.set(true);
    await fixture.whenStable();
    expect(texts()).toEqual([undefined, 'Samtykke', 'Mirenta']);
  });

  it('a page header shows its title unless the page adds its own', async () => {
    @Component({
      imports: [KitPageHeader],
      template: `
        <kit-page-header title="Lønkonto">
          @if (canSwitch()) {
            <button slot="title">Skift konto</button>
          }
        </kit-page-header>
      `,
    })
    class Host {
      readonly canSwitch = signal(false);
    }
    const fixture = await show(Host);
    // Looked up only once: the header has to keep this `h1` and exchange just its content, or the
    // second expectation would read a stale element.
    const heading = fixture.nativeElement.querySelector('h1') as HTMLElement;
    expect(heading.textContent.trim()).toBe('Lønkonto');
    fixture.componentInstance.canSwitch.set(true);
    await fixture.whenStable();
    expect(heading.textContent.trim()).toBe('Skift konto');
  });

  it('shows its title again after the page header was removed, but not while a virtual list hides the header', async () => {
    @Component({
      imports: [KitPage, KitPageHeader],
      template: `
        <kit-page title="Konto" defaultBackHref="/">
          @if (hasHeader()) {
            <kit-page-header title="Lønkonto" />
          }
          @if (hasList()) {
            <cdk-virtual-scroll-viewport>
              @if (isHeadInSight()) {
                <kit-page-header title="Lønkonto" />
              }
            </cdk-virtual-scroll-viewport>
          }
        </kit-page>
      `,
      schemas: [CUSTOM_ELEMENTS_SCHEMA],
    })
    class Host {
      readonly hasHeader = signal(true);
      readonly hasList = signal(false);
      /**
       * Imitates a virtual list that removes rows when they are scrolled away. The list itself is
       * a plain unknown element here and never scrolls.
       */
      readonly isHeadInSight = signal(true);
    }
    const fixture = await show(Host);
    const host = fixture.componentInstance;
    const headings = async (change?: () => void) => {
      change?.();
      await fixture.whenStable();
      return [...fixture.nativeElement.querySelectorAll('h1')].map((heading: HTMLElement) =>
        heading.textContent.trim(),
      );
    };
    expect(await headings()).toEqual(['Lønkonto']);
    // `followHeader` runs after every render. It finds the removed header disconnected and without
    // a list, so the page's own title returns.
    expect(await headings(() => host.hasHeader.set(false))).toEqual(['Konto']);
    expect(await headings(() => host.hasList.set(true))).toEqual(['Lønkonto']);
    // The header is gone, but the list it was in is still connected, so it still counts and the
    // page must not show its own title. Only when the list goes too, in the next step, does
    // "Konto" come back.
    expect(await headings(() => host.isHeadInSight.set(false))).toEqual([]);
    expect(await headings(() => host.hasList.set(false))).toEqual(['Konto']);
  });

  it('the close button of a flow emits `dismiss`, on a page and in a modal', async () => {
    @Component({
      imports: [KitPage],
      template: `<kit-page flow title="Navn" [step]="1" [steps]="2" (dismiss)="events.push('dismiss')" />`,
    })
    class Host {
      readonly events: string[] = [];
    }
    const fixture = await show(Host);
    const page = fixture.nativeElement as HTMLElement;
    expect(page.querySelector('[role=progressbar]')?.getAttribute('aria-valuetext')).toBe('1 of 2');
    // A flow has no back button, so `.kit-back` in the toolbar is the close button. With a
    // listener for `dismiss` it only emits; the page doesn't navigate.
    page.querySelector<HTMLElement>('.kit-toolbar .kit-back')!.click();
    expect(fixture.componentInstance.events).toEqual(['dismiss']);

    // Providers can't be changed once a component has been created, so the module is reset before
    // the same host is shown in a modal.
    TestBed.resetTestingModule().configureTestingModule({ providers: [provideModal()] });
    const modal = await show(Host);
    expect((modal.nativeElement as HTMLElement).querySelector('.kit-toolbar, .ion-page')).toBe(null);
    // In a modal the page replaces `canDismiss` with a function that emits `dismiss` and returns
    // false. The modal therefore stays open, and the listener decides whether to close it.
    await (TestBed.inject(ModalRef) as FakeModalRef).dismiss();
    expect([modal.componentInstance.events, (TestBed.inject(ModalRef) as FakeModalRef).isClosed]).toEqual([
      ['dismiss'],
      false,
    ]);
  });

  // These mocks are shared by all rows, because the table below refers to them before any test
  // runs.
  const outlet = { canGoBack: vi.fn(), pop: vi.fn() };
  const navigation = { setDirection: vi.fn(), navigateBack: vi.fn(), back: vi.fn() };
  const override = { navigateBack: vi.fn() };
  // Each row gives the name, whether the outlet can go back, the default address, extra providers,
  // the one mock that must be called and its arguments. The rows show the precedence: an override
  // wins over the page's own stack, the stack over the address, and the address over the stack
  // around it.
  it.each([
    ['pops its stack', true, '/start', [], outlet.pop, []],
    ['else goes to the default address', false, '/start', [], navigation.navigateBack, ['/start']],
    ['else lets the stack around it go back', false, undefined, [], navigation.back, []],
    [
      'but leaves everything to an override',
      true,
      '/start',
      [{ provide: BackButtonOverride, useValue: override }],
      override.navigateBack,
      [outlet, navigation, '/start'],
    ],
  ])('the back button %s', async (_, canGoBack, address, providers, called, argumentsOfCall) => {
    @Component({ imports: [KitPage], template: `<kit-page [defaultBackHref]="address" />` })
    class Host {
      readonly address = address;
    }
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        { provide: IonRouterOutlet, useValue: outlet },
        { provide: NavController, useValue: navigation },
        ...providers,
      ],
    });
    // Calls from the previous row would otherwise be counted in this one.
    vi.clearAllMocks();
    outlet.canGoBack.mockReturnValue(canGoBack);
    const fixture = await show(Host);
    // The class has to be there before the event, because the page reads it when
    // `ionViewWillEnter` arrives. It matters most in the third row, which has no default address
    // that would show the button.
    fixture.nativeElement.classList.add('can-go-back');
    fire(fixture.nativeElement, 'ionViewWillEnter');
    await fixture.whenStable();
    fixture.nativeElement.querySelector('.kit-back').click();
    expect(called).toHaveBeenCalledExactlyOnceWith(...argumentsOfCall);
    const others = [outlet.pop, navigation.navigateBack, navigation.back, override.navigateBack];
    // Exactly one way back may be taken; popping the stack and also navigating would leave two
    // mocks here.
    expect(others.filter((other) => other.mock.calls.length > 0)).toEqual([called]);
  });
});

it('title and footer move to the frame around them, stay up to date, and are removed with their content', async () => {
  @Component({
    imports: [KitTitle, KitFooter],
    template: `
      <header data-kit-title></header>
      <main>
        @if (isThere()) {
          <kit-title>Trin {{ step() }}</kit-title>
          <kit-footer>Videre til {{ step() + 1 }}</kit-footer>
        }
      </main>
      <footer data-kit-footer></footer>
    `,
  })
  class Host {
    readonly isThere = signal(true);
    readonly step = signal(1);
  }
  const fixture = await show(Host);
  const texts = () =>
    ['header', 'main', 'footer'].map((name) => fixture.nativeElement.querySelector(name).textContent.trim());
  // Changed only after the content has moved, to show that the moved nodes are still bound: step 2
  // gives "Trin 2" and, with 2 + 1, "Videre til 3". The empty `main` shows that nothing stayed
  // behind.
  fixture.componentInstance.step.set(2);
  await fixture.whenStable();
  expect(texts()).toEqual(['Trin 2', '', 'Videre til 3']);
  fixture.componentInstance.isThere.set(false);
  await fixture.whenStable();
  expect(texts()).toEqual(['', '', '']);
});

it('on a page the title is a heading in its own place', async () => {
  @Component({ imports: [KitPage, KitTitle], template: `<kit-page><kit-title>Betal</kit-title></kit-page>` })
  class Host {}
  const heading = (await show(Host)).nativeElement.querySelector('.kit-page-body h1') as HTMLElement;
  expect([heading.textContent, heading.hidden]).toEqual(['Betal', false]);
});

it('segments emit each choice once, and nothing for the selected one', async () => {
  @Component({
    imports: [KitSegments],
    template: `<kit-segments [items]="items" [(selectedIndex)]="index" (segmentSelect)="events.push($event.id)" />`,
  })
  class Host {
    readonly items = ['a', 'b', 'c'].map((id) => ({ id, text: id }));
    /**
     * At -1 nothing is selected, so even the first segment counts as a new choice.
     */
    readonly index = signal(-1);
    readonly events: string[] = [];
  }
  const fixture = await show(Host);
  const [first, second] = fixture.nativeElement.querySelectorAll('button') as HTMLButtonElement[];
  first!.click();
  first!.click();
  // Selecting from code moves the selection to `c` without an event, which is why the expected
  // list has no "c".
  fixture.componentInstance.index.set(2);
  await fixture.whenStable();
  second!.click();
  expect(fixture.componentInstance.events).toEqual(['a', 'b']);
  expect(fixture.componentInstance.index()).toBe(1);
});

it('a reloaded page shows the tab that was selected before', async () => {
  @Component({
    imports: [KitPage, KitSegments],
    template: `<kit-page><kit-segments look="tabs" [items]="items()" [(selectedIndex)]="index" /></kit-page>`,
  })
  class Host {
    readonly items = signal(['a', 'b', 'c'].map((id) => ({ id, text: id })));
    readonly index = signal(0);
  }
  const first = await show(Host);
  first.nativeElement.querySelectorAll('[role=tab]')[2].click();
  // A new host imitates the reload. Its own index starts at 0, so the 2 expected below can only
  // come from the tab clicked in the first host.
  const second = await show(Host);
  fire(second.nativeElement, 'ionViewDidEnter');
  await second.whenStable();
  expect(second.componentInstance.index()).toBe(2);

  // If the customer selects a tab before the restored one is loaded, his choice stays.
  const third = await show(Host);
  const { items, index } = third.componentInstance;
  const all = items();
  // With two items, the remembered index 2 has no tab yet. The customer then picks index 1, and
  // the third item's arrival must not move the selection to 2.
  items.set(all.slice(0, 2));
  fire(third.nativeElement, 'ionViewDidEnter');
  await third.whenStable();
  third.nativeElement.querySelectorAll('[role=tab]')[1].click();
  items.set(all);
  await third.whenStable();
  expect(index()).toBe(1);
  // Clears the state of the history entry, which later tests in this window would otherwise share.
  history.replaceState(null, '');
});

it('a list asks for more rows once, and lets the customer try again after a failure', async () => {
  @Component({
    imports: [KitLoadMore],
    template: `<kit-load-more endText="Ikke flere" (loadOnDemand)="asked.push($event)" />`,
  })
  class Host {
    readonly asked: LoadOnDemandEvent[] = [];
  }
  let see: (isIntersecting: boolean) => void = () => undefined;
  let isInSight = true;
  // Stands in for both observers. `see` reports to the one constructed last, and `observe` reports
  // at once, as a real observer soon reports the initial state. It must be installed before the
  // component is created.
  class Sight {
    constructor(callback: (entries: object[]) => void) {
      see = (isIntersecting) => callback([{ isIntersecting }]);
    }
    observe = () => see(isInSight);
    unobserve = () => undefined;
    disconnect = () => undefined;
  }
  vi.stubGlobal('IntersectionObserver', Sight);
  vi.stubGlobal('ResizeObserver', Sight);
  // Sets where the end of the list is. While it stays at 100, a completed request has brought no
  // rows; 200 later means that new rows have pushed the end down.
  const end = vi.spyOn(HTMLElement.prototype, 'offsetTop', 'get').mockReturnValue(100);
  const fixture = await show(Host);
  const { asked } = fixture.componentInstance;
  expect(asked.length).toBe(1);
  // The first request is still open, so seeing the end again must not start another.
  see(true);
  expect(asked.length).toBe(1);

  asked[0]!.complete(); // no new rows
  expect(asked.length).toBe(1);
  see(false);
  see(true); // scrolled to the end again
  expect(asked.length).toBe(2);
  // Again the end hasn't moved, so the list now offers a button. Clicking it asks for the third
  // time, without any scrolling.
  asked[1]!.complete();
  await fixture.whenStable();
  const retry: HTMLElement = fixture.nativeElement.querySelector('kit-failed button');
  retry.click();
  expect(asked.length).toBe(3);

  end.mockReturnValue(200);
  asked[2]!.complete(); // new rows have arrived, but the end is still visible
  expect(asked.length).toBe(4);
  // Passing true means that there are no more rows: scrolling away and back leaves the count at 4,
  // and the end text appears.
  asked[3]!.complete(true);
  see(false);
  see(true);
  await fixture.whenStable();
  expect(asked.length).toBe(4);
  expect(fixture.nativeElement.textContent).toContain('Ikke flere');

  isInSight = true;
  const component = fixture.debugElement.children[0]!.componentInstance as KitLoadMore;
  // Makes the list ask again after it was finished. The end is in sight, so the fifth request
  // comes at once.
  component.enable();
  expect(asked.length).toBe(5);
  // Later tests would otherwise get `Sight` as their observer, too.
  vi.unstubAllGlobals();
});

it('segments are named by their own label, or by the heading above them', async () => {
  @Component({
    imports: [KitSegments],
    template: `
      <h1>Spending</h1>
      <kit-segments [items]="[]" />
      <kit-segments aria-label="Period" [items]="[]" />
    `,
  })
  class Page {}
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  const segments = [...(fixture.nativeElement as HTMLElement).querySelectorAll('kit-segments')];
  // Both have the same heading above them; the second keeps "Period", so an own label takes
  // precedence over the heading.
  expect(segments.map(({ ariaLabel }) => ariaLabel)).toEqual(['Spending', 'Period']);
});
