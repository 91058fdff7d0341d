/*
 * Drives the consent components against a real store, reducer and effects, with the gateway and
 * overlays replaced by fakes. A test usually renders a component through show(), answers the
 * requests it has sent, presses buttons by their Danish text, and then checks the page, the next
 * request or the recorded navigation. The order matters: a request has to be pending before it can
 * be answered, and much of what is tested lies between the two. The setup before each test renews
 * the variables that the helpers share.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateParser, provideTranslateService, TranslateService } from '@ngx-translate/core';
import { LinkingService, TextParser, TimingLoggingService } from '@tx-q7700/corvelle-sdk';
import { ModalRef, Overlays } from '@tx-q7700/kit';
import { type FakeModalRef, type FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { ENVIRONMENT, generalKey, Go } from '../core/contract';
import { provideGatewayTesting } from '../core/testing';
import {
  type GenericPermissionModalOptions,
  GetPermissionRecords,
  type Permission,
  type PermissionText,
} from './contract';
import { PermissionMenuItemComponent } from './elements/permission-menu-item.component';
import { PermissionModalMenuItemComponent } from './elements/permission-modal-menu-item.component';
import { PermissionComponent } from './elements/permission.component';
import { GenericPermissionModalComponent } from './generic/generic-permission-modal.component';
import { GenericPermissionPageContentComponent } from './generic/generic-permission-page-content.component';
import { PermissionsEffects } from './permissions.effects';
import { enrollmentReducer } from './permissions.reducer';
import texts from './texts/da.json';

const PATH = 'cvx/general/permissions';
const open = vi.fn();

let gateway: HttpTestingController;
let overlays: FakeOverlays;
let opened: Go['payload'][];

beforeEach(() => {
  open.mockReset();
  opened = [];
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideModal(),
      provideRouter([{ path: '**', children: [] }]),
      provideTranslateService({ lang: 'da', parser: provideTranslateParser(TextParser) }),
      provideStore({
        [generalKey]: combineReducers({ enrollment: enrollmentReducer }),
        // A reducer used as a listener: the store passes it each dispatched action, so navigation
        // can be checked from its payload without looking at the router. Its own state stays as it
        // was.
        record: (state = null, action: Action) => {
          if (action.type === Go.type) opened.push((action as Go).payload);
          return state;
        },
      }),
      provideEffects(PermissionsEffects),
      { provide: ENVIRONMENT, useValue: { bank: { name: 'Ulvanta' } } },
      { provide: LinkingService, useValue: { open } },
      { provide: TimingLoggingService, useValue: { startTimer: vi.fn(), stopTimer: vi.fn() } },
    ],
  });
  TestBed.inject(TranslateService).setTranslation('da', texts);
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(Overlays) as FakeOverlays;
});

/**
 * Renders a component and waits until it has settled, but leaves its requests pending, so tests
 * can look at the page before and after an answer. The inputs are set before the wait, because a
 * required input can't be read without a value.
 */
async function show(component: Type<unknown>, inputs: object) {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // Searches anew at each call, since rendering may replace a button, and gives undefined if there
  // is none, which tests use to check absence.
  const button = (text: string) => [...page.querySelectorAll('button')].find((each) => each.textContent.includes(text));
  return {
    fixture,
    page,
    button,
    press: async (text: string) => {
      button(text)!.click();
      await fixture.whenStable();
    },
    /** Answers the pending request to load or save. */
    answer: async (method: string, body: object | null, status = 200) => {
      // Matches by method alone and throws unless exactly one such request is pending, so two
      // simultaneous loads can't be told apart here. Angular demands a status text for a status
      // other than 200; the number itself serves as one.
      gateway.expectOne((request) => request.method === method).flush(body, { status, statusText: `${status}` });
      await new Promise((done) => setTimeout(done)); // until the app has handled it
      await fixture.whenStable();
    },
  };
}

/**
 * The text defaults to its type, so text('TITLE') renders as TITLE and the page shows which types
 * came through, and in which order.
 */
const text = (type: string, text = type): PermissionText => ({ type, text });
/**
 * Without an argument the question is unanswered; true is a given consent and false one that isn't
 * given. Fields in other are spread last and replace the defaults, as the texts and ids do in the
 * tests below.
 */
const question = (answer?: boolean, other: Partial<Permission> = {}) =>
  ({ id: 'q', texts: [text('BODY_TEXT', 'Må vi?')], answer: { number: 1, answer }, ...other }) as Permission;

describe('a question of a consent', () => {
  const shown = async (texts: PermissionText[], inputs = {}) =>
    (await show(PermissionComponent, { permission: question(true, { texts }), ...inputs })).page;
  const parts = (page: HTMLElement) => [...page.children].map(({ textContent }) => textContent);

  test('shows its texts in a fixed order, without unknown and hidden ones', async () => {
    const all = ['FOOT_NOTE', 'OTHER', 'BODY_TEXT', 'TITLE', 'HEADER'].map((type) => text(type));
    // Six texts go in, out of order, and four are expected: OTHER and NOTE are left out.
    expect(parts(await shown([...all, text('NOTE', '')]))).toEqual(['HEADER', 'TITLE', 'BODY_TEXT', 'FOOT_NOTE']);
    expect(parts(await shown(all, { showHeader: false, showTitle: false }))).toEqual(['BODY_TEXT', 'FOOT_NOTE']);
  });

  test('is sanitised, and reports clicks on links without opening them', async () => {
    const { fixture, page } = await show(PermissionComponent, {
      permission: question(true, {
        texts: [
          text('HEADER', '<a href="https://bank.example/vilkaar">Vilkår</a>'),
          text('BODY_TEXT', '<img src="x" onerror="alert(1)">Se www.bank.example'),
        ],
      }),
    });
    const clicks: string[] = [];
    (fixture.componentInstance as PermissionComponent).childClick.subscribe((child) =>
      clicks.push(child.attributes['href']),
    );
    expect(page.innerHTML).not.toContain('onerror');
    for (const link of page.querySelectorAll('a')) {
      // Must be cancelable, or preventDefault() would have no effect and the check below would
      // fail. It bubbles so that a listener on a surrounding element receives it too.
      const click = new MouseEvent('click', { bubbles: true, cancelable: true });
      link.dispatchEvent(click);
      expect(click.defaultPrevented).toBe(true);
    }
    // The image isn't inside a link, so its click must not add a third entry to the list.
    page.querySelector('img')!.click();
    expect(clicks).toEqual(['https://bank.example/vilkaar', 'http://www.bank.example']);
  });

  test("with a title is a checkbox in a form, and doesn't change its record", async () => {
    const permission = question(false, { title: { text: '' } });
    const { fixture, page } = await show(PermissionComponent, { permission });
    const answers: boolean[] = [];
    (fixture.componentInstance as PermissionComponent).registerOnChange((answer) => answers.push(answer));
    page
      .querySelector('ion-checkbox')!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true }, bubbles: true }));
    expect(answers).toEqual([true]);
    expect(permission.answer?.answer).toBe(false);
  });
});

describe('a row in the settings', () => {
  test('opens the page of a consent that has been given', async () => {
    await TestBed.inject(Router).navigateByUrl('/tmq/settings/profile/permissions?from=menu');
    const { page, answer } = await show(PermissionMenuItemComponent, {
      permissionGroup: 'external-accounts',
      label: 'Konti',
      link: 'external-accounts',
    });
    expect(page.querySelector('kit-item')).toBeNull();
    await answer('GET', { valid: true });
    page.querySelector<HTMLElement>('kit-item')!.click();
    // The link is joined to the current path, and the query string of the page isn't carried into
    // it.
    expect(opened).toMatchObject([{ commands: ['/tmq/settings/profile/permissions/external-accounts'] }]);
  });

  test("requests the modal of its consent, and has the partner's name in its title", async () => {
    const translationInterpolation$ = of({ insuranceProviderName: 'Sorvana' });
    const { fixture, page, answer } = await show(PermissionModalMenuItemComponent, {
      permissionGroup: 'bancassurance-data-private',
      hideIfNotValid: true,
      modalHideRejectButton: true,
      translationInterpolation$,
    });
    const requests: GenericPermissionModalOptions[] = [];
    (fixture.componentInstance as PermissionModalMenuItemComponent).openGenericPermissionModal.subscribe((options) =>
      requests.push(options),
    );
    expect(page.textContent.trim()).toBe('');
    await answer('GET', { valid: true });
    // ngx-translate shows a key itself when it has no translation, which accounts for the end of
    // this text.
    expect(page.textContent.trim()).toBe('Sorvana - Se forsikringerpermission-page.given');
    page.querySelector<HTMLElement>('kit-item')!.click();
    expect(requests).toMatchObject([
      { permissionGroup: 'bancassurance-data-private', hideRejectButton: true, translationInterpolation$ },
    ]);
  });
});

describe('the modal of a consent', () => {
  const openModal = (options: Partial<GenericPermissionModalOptions> = {}) =>
    show(GenericPermissionModalComponent, { permissionGroup: 'mit-hjem', ...options });
  // A function, because the fake belongs to the current test and can't be fetched before the test
  // bed is configured.
  const modal = () => TestBed.inject(ModalRef) as FakeModalRef<boolean>;

  test('saves the consent, closes and shows a message', async () => {
    const { button, press, answer } = await openModal();
    expect(button('Giv samtykke')).toBeUndefined();
    await answer('GET', [question()]);
    // The customer returns from another tab, and the consent is loaded again.
    TestBed.inject(Store).dispatch(GetPermissionRecords({ permissionGroup: 'mit-hjem' }));
    // The second load is still pending here, so saving has to work while the consent is being
    // reloaded.
    await press('Giv samtykke');
    expect(modal().isClosed).toBe(false);
    await answer('POST', {});
    expect(modal()).toMatchObject({ isClosed: true });
    expect(overlays.toasts).toMatchObject([{ messageType: 'success' }]);
  });

  test('saves an answer for each checkbox', async () => {
    const { page, press } = await openModal();
    const title = { text: '' };
    gateway
      .expectOne(`${PATH}/mit-hjem`)
      .flush([question(), question(false, { id: 'a', title }), question(false, { id: 'b', title })]);
    // flush() alone doesn't wait for rendering, so the checkboxes are polled for before the first
    // press.
    await vi.waitFor(() => expect(page.querySelectorAll('ion-checkbox')).toHaveLength(2));
    await press('Giv samtykke');
    page.querySelector('ion-checkbox')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    await press('Giv samtykke');
    // Exactly one POST may exist after two presses, so the first press, with neither box checked,
    // must have sent nothing. The first question has no checkbox and gets true from the button; a
    // was checked and b wasn't, which gives true, true, false.
    const { body } = gateway.expectOne({ method: 'POST' }).request;
    expect(body).toMatchObject([true, true, false].map((answer) => ({ answer: { answer } })));
  });

  test('contains the names of the bank and its insurer', async () => {
    const { page, fixture } = await openModal({ permissionGroup: 'bancassurance-lead-private' });
    // The partnership request is still open, so a general word stands in for the insurer's name.
    expect(page.textContent).toContain('Forsikringspartneren - Kontakt mig');
    expect(page.textContent).toContain(
      'For at forsikringspartneren kan kontakte dig, og du kan få deres fordele gennem Ulvanta',
    );
    gateway
      .expectOne(({ url }) => url.endsWith('ban/bancassurance/partnership'))
      .flush({ insuranceProvider: { name: 'Tryvena' } });
    await fixture.whenStable();
    expect(page.textContent).toContain('For at Tryvena kan kontakte dig, og du kan få deres fordele gennem Ulvanta');
  });

  test('withdraws a consent after the customer has confirmed, and then offers it again', async () => {
    const { button, press, answer } = await openModal();
    await answer('GET', [question(true)]);
    // Validity is asked for only after the consent has loaded: were both requests pending at once,
    // the answer above would have failed.
    await answer('GET', { valid: true });
    await press('Slet samtykke');
    expect(overlays.alerts[0].config.message).toContain('ikke længere have adgang til Mit Hjem');
    overlays.alerts[0].answer(true);
    // The DELETE may follow some time after the confirmation. Until it has been sent, answer()
    // throws and waitFor() tries again.
    await vi.waitFor(() => answer('DELETE', {}));
    await answer('GET', [question(false)]);
    expect(button('Slet samtykke')).toBeUndefined();
    expect(button('Giv samtykke')).toBeDefined();
    expect(modal().isClosed).toBe(false);
  });

  test.each([
    [{ rejectPermissionOnCancel: true }, 'Afvis', [{ answer: { number: 1, answer: false } }]],
    [{}, 'Annuller', undefined],
  ])('with %j the second button is "%s"', async (options, label, sent) => {
    const { press, answer } = await openModal(options);
    await answer('GET', [question()]);
    await press(label);
    // Cancelling without the option sends no refusal, so there's nothing to answer and the modal
    // has to close by itself.
    if (sent) {
      const request = gateway.expectOne({ method: 'POST', url: `${PATH}/mit-hjem` });
      expect(request.request.body).toMatchObject(sent);
      request.flush({});
    }
    await vi.waitFor(() => expect(modal()).toMatchObject({ isClosed: true }));
    expect(overlays.toasts).toEqual([]);
  });

  test('withdraws a consent whose answer was lost, if the customer leaves', async () => {
    const { fixture, press, answer } = await openModal();
    await answer('GET', [question()]);
    await press('Giv samtykke');
    // Switched on only now, because answer() waits on a real setTimeout and would hang under fake
    // timers. For the same reason the requests below are answered directly.
    vi.useFakeTimers();
    const lost = { status: 500, statusText: '' };
    gateway.expectOne({ method: 'POST' }).flush(null, lost);
    for (let looks = 0; looks < 4; looks++) {
      // After the lost answer the app asks whether the consent is valid. Unlike expectOne(),
      // match() may find nothing, so a round without a request is fine; four rounds of 4000 ms
      // cover 16 seconds.
      gateway.match(`${PATH}/validate/mit-hjem`).forEach((look) => look.flush(null, lost));
      await vi.advanceTimersByTimeAsync(4000);
    }
    vi.useRealTimers();
    await fixture.whenStable();
    expect(modal().isClosed).toBe(false);
    await press('Annuller');
    fixture.destroy();
    // The server may hold the consent although its answer was lost, so leaving has to withdraw it.
    gateway.expectOne({ method: 'DELETE', url: `${PATH}/mit-hjem` });
  });

  test('asks again for an existing consent in reconfirm mode', async () => {
    const { button, answer } = await openModal({ reconfirmMode: true });
    await answer('GET', [question(true)]);
    await answer('GET', { valid: true });
    // Without reconfirm mode the same two answers lead to a button for withdrawing.
    expect(button('Slet samtykke')).toBeUndefined();
    expect(button('Giv samtykke')).toBeDefined();
  });

  test('shows only an error after a failed load, and can retry', async () => {
    const { page, button, press, answer } = await openModal();
    await answer('GET', null, 500);
    expect(button('Giv samtykke')).toBeUndefined();
    await press('Prøv igen');
    await answer('GET', [question()]);
    expect(page.textContent).toContain('Må vi?');
  });
});

describe('a consent on a page', () => {
  const openPage = (inputs = {}) =>
    show(GenericPermissionPageContentComponent, { permissionGroup: 'external-accounts', ...inputs });

  test.each([
    [{}, true],
    [{ settingsMode: true }, false],
    [{ hideRejectButton: true }, false],
  ])('with %j can be refused: %s', async (inputs, canRefuse) => {
    const { button, answer } = await openPage(inputs);
    await answer('GET', [question()]);
    expect(!!button('Afvis')).toBe(canRefuse);
    expect(button('Giv samtykke')).toBeDefined();
  });

  test('stays open in the settings after an answer, and shows the new state', async () => {
    const { page, press, answer } = await openPage({ settingsMode: true });
    await answer('GET', [question()]);
    await press('Giv samtykke');
    await answer('POST', {});
    // Date.UTC counts months from zero, so 4 is May. Noon UTC falls on the same day in zones less
    // than twelve hours away, which keeps the expected text stable.
    await answer('GET', [question(true, { validFromTime: { epochMilli: Date.UTC(2026, 4, 17, 12), utc: '' } })]);
    expect(page.textContent).toMatch(/Du har givet samtykke\s*17 May 2026/);
    expect(opened).toEqual([]);
  });

  test('stays visible during a reload, even if that fails', async () => {
    const { button, answer } = await openPage();
    await answer('GET', [question()]);
    TestBed.inject(Store).dispatch(GetPermissionRecords({ permissionGroup: 'external-accounts' }));
    // Checked while the reload is pending and again after it has failed: content already loaded
    // must survive both.
    expect(button('Giv samtykke')).toBeDefined();
    await answer('GET', null, 500);
    expect(button('Giv samtykke')).toBeDefined();
  });
});
