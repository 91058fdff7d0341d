/*
 * Tests the greeting cards through their rendered DOM: a test shows a card, presses elements in
 * it, and checks what came out. Tracking events, dismissals, opened links and selected store
 * actions all land in one shared array, so a single comparison covers both their content and their
 * order. The profile, the bank and the questions API are replaceable fakes that a test sets before
 * it shows a card, because the adapters read some of them while they are being created. Modals are
 * checked through the fake overlays, and campaign traffic through Angular's HTTP testing
 * controller.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { PURPOSE_AND_EXTENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { of, throwError } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ENVIRONMENT, Go } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { DashboardActions, type DisturbedCard } from '../contract';
import { OverviewAdapter } from '../overview/overview.adapter';
import { CustomerCommunicationOverviewCardComponent } from './campaign/customer-communication-card.component';
import { openFromCardFailure } from './contract';
import { ApplePayOverviewCardComponent } from './invitations/apple-pay-card.component';
import { NewUserGetStartedOverviewCardComponent } from './invitations/get-started-card.component';
import { PurposeExtentOverviewCardComponent } from './invitations/purpose-extent-card.component';
import { WelcomeOverviewCardComponent } from './invitations/welcome-card.component';
import { OpsToggleOverviewCardComponent } from './notices/ops-toggle-overview-card.component';
import { QZActionRequiredMessageComponent } from './notices/qz-action-required-message.component';

const profile = { name: 'Karla Vestermark', firstName: 'Karla', lastName: 'Vestermark', userPersonalId: '123' };
/**
 * Store actions of other types are ignored, so that unrelated actions don't disturb the exact
 * comparisons of the log.
 */
const recorded: string[] = [Go.type, openFromCardFailure.type, DashboardActions.updateAvailability.type];
/**
 * The log shared by all fakes. Tracking events are plain strings, dismissals are pairs such as
 * ['dismissed', 'c1'], and store actions are objects, so the entries can be told apart.
 */
const done: unknown[] = [];
const questions = { openModal: vi.fn() };
const overview = {
  profile$: of(profile) as unknown,
  trackUserAction: (type: string) => done.push(type),
  dismissCard: (cardId: string) => done.push(['dismissed', cardId]),
};

beforeEach(() => {
  // Empties the array in place, because the fakes hold on to this same array.
  done.length = 0;
  // Tests overwrite this property on the shared object, so it has to be put back before each test.
  overview.profile$ = of(profile);
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting(),
      provideStore({
        // This reducer serves as a recorder. It hands back the state unchanged, and notes the
        // action as a side effect.
        record: (state = 0, action: Action) => {
          if (recorded.includes(action.type)) done.push(action);
          return state;
        },
      }),
      provideApi(PURPOSE_AND_EXTENT_API, questions),
      { provide: OverviewAdapter, useValue: overview },
      { provide: LinkingService, useValue: { open: (link: string) => done.push(link) } },
      { provide: ENVIRONMENT, useFactory: () => ({ ...stagingEnvironment(bank), bank: { ...bank, ...ownBank } }) },
    ],
  });
});
/**
 * Merged over the default bank when the environment is first injected. A test must therefore
 * assign it before it injects anything or shows a card.
 */
let ownBank: object = {};

/**
 * Creates a card and waits until it has settled. The fields passed in are spread last, so they win
 * over the defaults: passing type INVESTMENT replaces X, while cardId stays c1. The returned press
 * throws if nothing matches the selector, and text collapses whitespace so that template
 * formatting doesn't matter.
 */
async function show<T>(component: Type<T>, card: Partial<DisturbedCard> = {}) {
  const fixture = TestBed.createComponent(component);
  // Has to come before the first change detection, because several cards declare this input as
  // required and reading it unset throws.
  fixture.componentRef.setInput('card', { cardId: 'c1', type: 'X', available: true, visible: true, ...card });
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = (selector: string) => page.querySelector<HTMLElement>(selector)!.click();
  return { fixture, page, press, text: () => page.textContent.replace(/\s+/g, ' ').trim() };
}
const overlays = () => TestBed.inject(FakeOverlays);

describe('a greeting card', () => {
  // With a first name of null the title is just the key, without a trailing comma. When the
  // profile fails, the welcome card has an empty title because it passes no fallback key, whereas
  // the get-started card passes its title key a second time.
  test.each<[string, Type<unknown>, unknown, string]>([
    ['welcomes by name', WelcomeOverviewCardComponent, of(profile), 'welcome-card.title, Karla'],
    [
      'welcomes without a name',
      WelcomeOverviewCardComponent,
      of({ ...profile, firstName: null }),
      'welcome-card.title',
    ],
    ['has no title without a name', WelcomeOverviewCardComponent, throwError(() => new Error()), ''],
    [
      'invites by name',
      NewUserGetStartedOverviewCardComponent,
      of(profile),
      'overview.new-user-get-started-card.title, Karla',
    ],
    [
      'invites without one',
      NewUserGetStartedOverviewCardComponent,
      throwError(() => new Error()),
      'overview.new-user-get-started-card.title',
    ],
  ])('%s', async (_, component, profile$, title) => {
    // Set before the card is shown, because the adapter picks up this stream while it is being
    // constructed.
    overview.profile$ = profile$;
    expect((await show(component)).page.querySelector('h2')?.textContent ?? '').toBe(title);
  });

  test.each<[Type<unknown>, string]>([
    [WelcomeOverviewCardComponent, 'cx1_welcome_card_dismissed'],
    [NewUserGetStartedOverviewCardComponent, 'cx1_get_started_card_dismissed'],
    [ApplePayOverviewCardComponent, 'cx1_apple_pay_card_dismissed'],
  ])('that is hidden does not open anything', async (component, event) => {
    (await show(component)).press('[data-testid="dismiss-button"]');
    // The exact comparison also proves that the click didn't reach the card: otherwise a clicked
    // event would be in the log too.
    expect(done).toEqual([event, ['dismissed', 'c1']]);
  });

  test('opens the tour only once, although its button is inside the card', async () => {
    const { press } = await show(NewUserGetStartedOverviewCardComponent);
    press('.footer button');
    // This second press arrives while the first is still loading the tour, so the adapter's flag
    // has to swallow it.
    press('kit-card');
    // The tour comes from a dynamic import, which can take a while in a test run, hence the limit
    // of ten seconds.
    await vi.waitFor(() => expect(overlays().modals).toHaveLength(1), 10_000);
    expect(overlays().modals[0].config).toMatchObject({ size: 'large', cssClass: 'onboarding-modal' });
    expect(done).toEqual(['cx1_get_started_card_clicked']);
  });

  // Only a result with shouldDismiss true removes the card. The undefined row stands for a modal
  // that closes without any result.
  test.each([
    [{ shouldDismiss: true, cardId: 'c1' }, ['cx1_welcome_card_dismissed', ['dismissed', 'c1']]],
    [{ shouldDismiss: false, cardId: 'c1' }, []],
    [undefined, []],
  ])('whose welcome closes with %j', async (result, expected) => {
    (await show(WelcomeOverviewCardComponent)).press('kit-card');
    // Can be read right after the press, because the adapter calls showModal before its first
    // await.
    const [{ config, ref }] = overlays().modals;
    expect(config.componentProps).toEqual({ cardId: 'c1', profile });
    await ref.close(result);
    // Gives the adapter's code after its await a further turn to run before the log is compared.
    await Promise.resolve();
    expect(done).toEqual(['cx1_welcome_card_clicked', ...expected]);
  });
});

test.each([
  [1, 'overview.apple-pay-card.content'],
  [24, 'overview.apple-pay-card.content-no-bank'],
])('the card for Apple Pay names the cards of bank %i as its customers know them', async (bankNumber, key) => {
  // Replaces the bank number alone. The bank's name stays the same, which is why both rows expect
  // the same bankName parameter.
  ownBank = { bankNumber };
  // The spy must be in place before the card is shown, because the adapter translates its texts
  // while it is being created.
  const translate = vi.spyOn(TestBed.inject(TranslateService), 'instant');
  const { press } = await show(ApplePayOverviewCardComponent);
  expect(translate).toHaveBeenCalledWith(key, { bankName: bank.name });
  press('kit-card');
  expect(overlays().modalRoutes).toEqual(['/tmq/micro/cards/showapplepaymodal']);
});

describe('the card that asks how the bank is used', () => {
  test('opens the questions once at a time, and again until they are answered', async () => {
    let close!: (result: string) => void;
    // Keeps the questions open until the test resolves the promise. Each call stores a new
    // resolver, so the later close('completed') answers the second opening and not the first.
    questions.openModal = vi.fn(() => new Promise((resolve) => (close = resolve)));
    const { fixture, press } = await show(PurposeExtentOverviewCardComponent);
    press('kit-card');
    // Ignored, because the adapter is disabled from the first press until the questions close.
    press('kit-card');
    await vi.waitFor(() => expect(questions.openModal).toHaveBeenCalledOnce());
    expect(questions.openModal).toHaveBeenCalledWith('123');
    close('close');
    await fixture.whenStable();
    // Presses repeatedly until the adapter is enabled again. Surplus presses do no harm: once one
    // of them is accepted the adapter is disabled again, so the count stops at two.
    await vi.waitFor(() => {
      press('kit-card');
      expect(questions.openModal).toHaveBeenCalledTimes(2);
    });
    const noMore = DashboardActions.updateAvailability({ cardType: 'PURPOSE_AND_EXTENT', available: false });
    // Closing with 'close' must leave the card available. The same action is expected further
    // down, after 'completed'.
    expect(done).not.toContainEqual(noMore);
    close('completed');
    await vi.waitFor(() => expect(done).toContainEqual(noMore));
  });

  test('can be pressed again after a failure', async () => {
    overview.profile$ = throwError(() => new Error());
    const { press } = await show(PurposeExtentOverviewCardComponent);
    // The second round shows that the failed first press has released the card. Without that
    // release, the count would stay at one.
    for (const times of [1, 2]) {
      press('kit-card');
      // The log also holds tracking strings. They have no type property, so the filter drops them.
      const failures = () => done.filter((entry) => (entry as Action).type === openFromCardFailure.type);
      await vi.waitFor(() => expect(failures()).toHaveLength(times));
    }
  });
});

describe('a campaign', () => {
  const PATH = 'cvx/general/customer-communication';
  const campaign = {
    id: 'move',
    context: 'FORSIDE',
    type: 'CARD',
    state: 'UNSEEN',
    cardContent: { title: 'Moved?', body: 'Tell us.', action: { linkType: 'EXTERNAL', link: 'https://a.example' } },
  };
  // Shows the campaign card and answers its first request with the given campaigns. It returns
  // once the placeholder is gone, so a test can press the card straight away.
  const open = async (...campaigns: object[]) => {
    const shown = await show(CustomerCommunicationOverviewCardComponent);
    const http = TestBed.inject(HttpTestingController);
    http.expectOne(`${PATH}/campaigns?context=FORSIDE`).flush({ campaigns });
    await vi.waitFor(async () => {
      await shown.fixture.whenStable();
      expect(shown.page.querySelector('kit-placeholder')).toBeNull();
    });
    // Matching takes the requests out of the controller's open list, so a second call would not
    // return the same ones again. Call it after the last step of a test.
    const reports = () => http.match({ method: 'PATCH', url: `${PATH}/campaigns/move` });
    return { ...shown, reports };
  };

  test('is shown, opened and closed, and reports each step to the bank', async () => {
    // The dismissed campaign comes first in the answer, so this also checks that it is passed over
    // in favour of the unseen one.
    const { press, reports, text } = await open({ ...campaign, id: 'old', state: 'DISMISSED' }, campaign);
    expect(text()).toContain('Moved? Tell us.');
    press('kit-card');
    press('[data-testid="dismiss-button"]');
    expect(done).toEqual([
      'cx1_campaign_card_clicked',
      'https://a.example',
      'cx1_campaign_card_dismissed',
      ['dismissed', 'c1'],
    ]);
    const requests = reports().map(({ request }) => request);
    // Showing, pressing and hiding the card each send one PATCH, in that order.
    expect(requests.map(({ body }) => body as unknown)).toEqual([
      { state: 'SEEN' },
      { state: 'CLICKED' },
      { state: 'DISMISSED' },
    ]);
    expect(requests[0].headers.get('Accept')).toContain('v4.0+json');
  });

  test('is shown before its picture is loaded, so that the accounts below need not wait for it', async () => {
    const { fixture, page, text } = await open({ ...campaign, backgroundId: 'sun' });
    // At this point the picture request is still unanswered, so the text can't depend on it.
    expect(text()).toContain('Moved? Tell us.');
    const picture = TestBed.inject(HttpTestingController).expectOne(`${PATH}/backgrounds/sun`);
    picture.flush({ imageUrl: 'https://a.example/sun.png' });
    await vi.waitFor(async () => {
      await fixture.whenStable();
      expect(page.querySelector<HTMLElement>('.band')!.style.backgroundImage).toContain('sun.png');
    });
  });

  // The second link begins with a slash like a path, but the double slash makes it point to
  // another host, so it must not be opened. The last row is a campaign without an action.
  test.each([
    [{ linkType: 'EXTERNAL', link: 'javascript:alert(1)' }, []],
    [{ linkType: 'APP', link: '//elsewhere.example' }, []],
    [{ linkType: 'APP', link: '/tmq/settings' }, [Go.withUrl('/tmq/settings')]],
    [undefined, []],
  ])('with the action %j opens only allowed addresses', async (action, expected) => {
    const { press } = await open({ ...campaign, cardContent: { title: 'Moved?', action } });
    press('kit-card');
    // Leaves out the first entry, the tracking event of the press, and compares what the press
    // opened.
    expect(done.slice(1)).toEqual(expected);
  });

  test('opens its details once, however often it is pressed', async () => {
    const { press } = await open({
      ...campaign,
      cardContent: { title: 'Moved?', action: { linkType: 'CARD_DETAIL', link: 'detail' } },
    });
    press('kit-card');
    press('kit-card');
    // Fails if the two presses have sent two requests, so it guards the loading as well as the
    // modal.
    TestBed.inject(HttpTestingController).expectOne(`${PATH}/campaigns/detail`).flush(campaign);
    await vi.waitFor(() => expect(overlays().modals).toHaveLength(1));
  });

  test('takes no space if there is none', async () => {
    // Called without arguments, the helper answers with an empty list of campaigns.
    expect((await open()).page.hidden).toBe(true);
  });
});

describe('the notice that replaces a card', () => {
  // The blocking notice shows its own title and message, and a press does nothing. The other one
  // has a link, and a press navigates there. Title and message stand in adjacent elements, so
  // their texts join without a space.
  test.each([
    [{ blocking: true, title: 'Closed', message: 'Until noon' }, 'ClosedUntil noon', []],
    [
      { blocking: false, titleId: 'title', link: '/tmq/investment/core' },
      'titleoverview.ops-toggle.non-blocking-content.investment.subtitle overview.ops-toggle.non-blocking-content.investment.btn',
      [Go.withUrl('/tmq/investment/core')],
    ],
  ])('shows %j', async (opsToggle, expected, actions) => {
    const { press, text } = await show(OpsToggleOverviewCardComponent, { type: 'INVESTMENT', opsToggle });
    expect(text()).toBe(expected);
    press('kit-card');
    expect(done).toEqual(actions);
  });
});

/**
 * Gives the message a parent with the grid-item class, because the behaviour under test changes
 * the parent and not the message itself.
 */
@Component({
  imports: [QZActionRequiredMessageComponent],
  template: '<div class="grid-item"><tmq-qz-action-required-message /></div>',
})
class Place {}

test('the message of home and loans takes no space until there is one', () => {
  const fixture = TestBed.createComponent(Place);
  fixture.detectChanges();
  const place = (fixture.nativeElement as HTMLElement).firstElementChild!;
  expect(place.className).toBe('');
  // Simulates the event by which the embedded element says that it has something to show. The
  // parent then gets its class back, and with it its place in the grid.
  place.querySelector('wqz-action-required-message')!.dispatchEvent(new CustomEvent('revealElement'));
  expect(place.className).toBe('grid-item');
});
