/*
 * Tests the onboarding pages with a fake router, navigation service and telemetry, which all
 * append to the one array `done`. `configure` sets up the device and the bank and empties that
 * array, `show` renders a screen, and `take` hands over what has been recorded since the last
 * call. The texts that the tests look for are translation keys, since no translations are loaded.
 * The slide controller is tested on its own, with fake timers and without `configure`.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { type Action, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { of, throwError } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { NavigationService } from '../../core';
import { ENVIRONMENT, NavigationType } from '../../core/contract';
import { LoginPageActions } from '../../session/contract';
import { NewUserOnboardingTourGuideComponent } from '.';
import { MobileOnboardingComponent } from './app/mobile-onboarding.component';
import { OnboardingTelemetryEvent as Event } from './onboarding-telemetry-event';
import { toPictureSourceSet } from './picture-source-set';
import { ONBOARDING_SLIDE_DATA } from './slides';
import { NewUserOnboardingWebSplashComponent } from './splash/new-user-onboarding-web-splash.component';
import { OnboardingSlideController } from './splash/onboarding-slide-controller.service';

/** What the pages have reported and opened, in order. */
const done: unknown[] = [];

/**
 * Must run before anything is injected, because `TestBed` can't be configured once its injector
 * exists. The defaults stand for a wide browser window at bank 1, outside a modal, where reporting
 * succeeds.
 */
function configure({
  width = 1280,
  platforms = [] as string[],
  bankNumber = 1,
  canReport = true,
  inModal = false,
} = {}) {
  done.length = 0;
  const environment = stagingEnvironment(bank);
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting({ width, platforms }),
      inModal ? provideModal() : [],
      provideTranslateService(),
      provideStore({
        // A reducer sees every dispatched action, so this one serves as a recorder. It keeps the
        // state as it is and skips other actions, such as the one that the store sends at the
        // start.
        record: (state = 0, action: Action) => {
          if (action.type === LoginPageActions.navigateToFrontpage.type) done.push(action);
          return state;
        },
      }),
      { provide: ENVIRONMENT, useValue: { ...environment, bank: { ...environment.bank, bankNumber } } },
      { provide: Router, useValue: { navigateByUrl: async (url: string) => void done.push(url) } },
      {
        provide: NavigationService,
        useValue: {
          updateNavigation: (...report: unknown[]) => {
            done.push(report);
            return canReport ? of('') : throwError(() => 'no answer');
          },
        },
      },
      {
        provide: TelemetryService,
        useValue: {
          // Compares with `undefined` because 0 is a valid index: the first slide is recorded as a
          // pair, too, and an event without an index as its bare type.
          trackUserAction: ({ type, index }: { type: string; index?: number }) =>
            done.push(index === undefined ? type : [type, index]),
          trackError: (error: unknown) => done.push(error),
        },
      },
    ],
  });
}
async function show<Screen>(screen: new () => Screen) {
  const fixture = TestBed.createComponent(screen);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = async (text: string) => {
    // Searches the whole document, so that buttons outside the component's own element are found
    // as well. An `ariaLabel` takes precedence over the text, and a control that doesn't exist
    // makes the test fail at `click`.
    const controls = [...document.querySelectorAll<HTMLElement>('button, [role=button]')];
    controls.find(({ textContent, ariaLabel }) => (ariaLabel ?? textContent).includes(text))!.click();
    await fixture.whenStable();
  };
  return { fixture, page, press };
}
const take = () => done.splice(0);

test('the browser chooses one of several files by its width', () => {
  const sources = [
    { src: 'a.png', maxWidth: 800 },
    { src: 'b.png', maxWidth: 1600 },
    { src: 'c.png', maxWidth: 1600 },
  ];
  // Two files are 1600 wide, and the later one, c.png, becomes `src`. All three stay in `srcset`
  // in their given order.
  expect(toPictureSourceSet({ sources, crop: 30 })).toEqual({
    srcset: 'a.png 800w, b.png 1600w, c.png 1600w',
    src: 'c.png',
    cropClass: 'crop-30',
  });
  expect(toPictureSourceSet({ sources }).cropClass).toBe('');
});

describe('slides', () => {
  let controller: OnboardingSlideController;
  const seen: string[] = [];
  const taken = () => seen.splice(0).join(' ');
  beforeEach(() => {
    vi.useFakeTimers();
    controller = TestBed.inject(OnboardingSlideController);
    seen.length = 0;
    // Must come before the subscriptions, because it replaces the streams that the getters return.
    // With 4000 ms in 4 steps, the progress grows by 25% each 1000 ms.
    controller.initialize(3, 4000, 4);
    controller.activeSlideIndex$.subscribe((index) => seen.push(`#${index}`));
    controller.slideProgressionPercentage$.subscribe((percentage) => seen.push(`${percentage}%`));
  });
  afterEach(() => vi.useRealTimers());

  test('are shown one after the other, each with its progress, until the customer leaves', () => {
    expect(taken()).toBe('');
    controller.changeSlideIndex(0);
    expect(taken()).toBe('#0 0%');
    // 100% is reached at 4000 ms and stays for one more step, so the slide changes at 5000 ms.
    vi.advanceTimersByTime(4999);
    expect(taken()).toBe('25% 50% 75% 100%');
    // Now 15,000 ms have passed, with changes at 5000, 10,000 and 15,000 ms. The last one wraps
    // from slide 2 to 0.
    vi.advanceTimersByTime(10_001);
    expect(taken().match(/#\d/g)).toEqual(['#1', '#2', '#0']);

    // 100% has been reached by now, and the change to #1 is already waiting. `stop` must cancel
    // that change as well as the progress.
    vi.advanceTimersByTime(4500);
    taken();
    controller.stop();
    vi.advanceTimersByTime(20_000);
    expect(taken()).toBe('');
    controller.activeSlideIndex$.subscribe((index) => seen.push(`late #${index}`));
    expect(taken()).toBe('late #0');
    controller.changeSlideIndex(2);
    expect(taken()).toContain('#2 late #2 0%');
  });

  test('continue after the one that the customer selects', () => {
    controller.changeSlideIndex(0);
    // At 4500 ms the change from 0 to 1 is due in 500 ms. Once the customer has picked 2, it is
    // ignored, since 1 doesn't follow 2. The change to 0 then comes 5000 ms after the pick.
    vi.advanceTimersByTime(4500);
    taken();
    controller.changeSlideIndex(2);
    expect(taken()).toBe('#2 0%');
    vi.advanceTimersByTime(4900);
    expect(taken()).toBe('25% 50% 75% 100%');
    vi.advanceTimersByTime(100);
    expect(taken()).toContain('#0');
  });
});

test('the first page on the web opens the start page, and is reported once, even if that fails', async () => {
  configure({ canReport: false });
  const { fixture, page, press } = await show(NewUserOnboardingWebSplashComponent);
  // The report is made when the component is created, before the page is entered.
  expect(take()).toEqual([[NavigationType.NEWUSRONBW, 'COMPLETED'], 'no answer']);
  const kit = kitHarness(fixture);
  await kit.enter();
  await press('new-user-onboarding-splash.transfer.title');
  expect(page.querySelector('[aria-current]')?.textContent).toContain('transfer');
  expect(page.querySelectorAll('img.is-active')).toHaveLength(1);
  expect(page.querySelector('img.is-active')?.getAttribute('src')).toContain('intro/02');
  // Pausing selects the current slide again and then calls `stop` once. Neither pausing nor
  // resuming sends telemetry, so the last expectation has no event for them.
  const next = vi.spyOn(TestBed.inject(OnboardingSlideController), 'stop');
  await press('splash.pause');
  expect(next).toHaveBeenCalledOnce();
  expect(page.querySelectorAll('img.is-active')).toHaveLength(1);
  await press('splash.resume');
  await kit.leave();
  await press('dismiss-button');
  expect(take()).toEqual([
    Event.NEW_USER_ONBOARDING_SPLASH_ENTER_PAGE,
    [Event.NEW_USER_ONBOARDING_SPLASH_CHANGE_SLIDE_INDEX, 1],
    Event.NEW_USER_ONBOARDING_SPLASH_DISMISS,
    '/tmq/for-you',
  ]);
});

test.each([
  [1, 'advisor'],
  [51, 'investment'],
])('bank %i shows its own slides, as a list if there is no space for pictures', async (bankNumber, slide) => {
  // One pixel below the 992 that pictures need, so the menu has no active slide and its rows
  // aren't buttons.
  configure({ bankNumber, width: 991 });
  const { page } = await show(NewUserOnboardingWebSplashComponent);
  expect(page.textContent).toContain(`new-user-onboarding-splash.${slide}.title`);
  expect(page.querySelector('img, [role=button]')).toBeNull();
});

test.each([
  [['hybrid'], true],
  [['hybrid', 'tablet'], false],
])('the app %s shows where to find things, then opens the start page', async (platforms, isInFooter) => {
  configure({ width: 390, platforms });
  const { page, press } = await show(MobileOnboardingComponent);
  expect(page.querySelector('.kit-footer button') !== null).toBe(isInFooter);
  expect(page.querySelectorAll('[role=listitem]')).toHaveLength(4);
  await press('onboarding.mobile-onboarding.button');
  expect(take()).toEqual([
    [NavigationType.ONBOAPPMOB, 'COMPLETED'],
    Event.MOBILE_ONBOARDING_ENTER_PAGE,
    Event.MOBILE_ONBOARDING_GO_TO_FRONT_PAGE,
    LoginPageActions.navigateToFrontpage({ windowReload: true }),
  ]);
});

// The last row is the app in a wide window: it gets the web pictures and the menu, but keeps the
// app's title.
test.each([
  ['app', 'app', ['hybrid'], 390],
  ['web-mobile', 'web', [], 390],
  ['web', 'web', [], 1280],
  ['web', 'app', ['hybrid'], 1280],
])('the tour shows the %s pictures, the %s title on %s at %i px', async (pictures, title, platforms, width) => {
  configure({ width, platforms, inModal: true });
  const { page } = await show(NewUserOnboardingTourGuideComponent);
  expect(page.querySelector('img:not([hidden])')?.getAttribute('src')).toContain(`/${pictures}/01`);
  expect(page.textContent).toContain(`new-user-onboarding-tour.${title}.title`);
  expect(page.querySelector('tmq-new-user-onboarding-tour-guide-menu') !== null).toBe(width === 1280);
});

test('the tour goes back and forth, and its last slide closes it', async () => {
  configure({ width: 390, inModal: true });
  const { page, press } = await show(NewUserOnboardingTourGuideComponent);
  const count = TestBed.inject(ONBOARDING_SLIDE_DATA).newUserTourGuideSlidesWebMobile.length;
  // On the first slide, going back changes nothing and reports nothing, so just the opening event
  // is there.
  await press('back-button');
  expect(take()).toEqual([Event.NEW_USER_ONBOARDING_TOUR_GUIDE_OPEN]);
  await press('next-button');
  expect(page.textContent).toContain(`2/${count}`);
  await press('back-button');
  for (let slide = 1; slide < count; slide++) await press('next-button');
  expect(take().at(-1)).toEqual([Event.NEW_USER_ONBOARDING_TOUR_GUIDE_CHANGE_SLIDE_INDEX, count - 1]);

  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  // Listens before the press, so that the result of closing is recorded in its place, ahead of the
  // dismiss event.
  void modal.closed.then((result) => done.push(result));
  await press('dismiss-button');
  expect(take()).toEqual([{ closeClicked: true }, Event.NEW_USER_ONBOARDING_TOUR_GUIDE_DISMISS]);
});
