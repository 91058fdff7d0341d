import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { defer, NEVER, type Observable, of, Subject, throwError } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { SIGN_API, type SignRequest, type SignResult } from '../host-apis/sign';
import { provideApi, provideSdkTesting } from '../testing';
import { type Order, Orders, type OrderSteps } from './orders';
import { OutcomeTeller } from './outcome-teller';
import { leaveOrders, takeLeftOrders } from './under-way';

@Component({ template: '<button class="kit-back">Tilbage</button>' })
class Dialogue {}

let signed: Subject<SignResult>;
const startSign = vi.fn((_: SignRequest) => signed);
const order: Order = { name: 'Overførsel', about: 'transfers', change: 100 };
const ended = async (promise: Promise<unknown>) => Promise.race([promise, Promise.resolve('under way')]);
const isAskedBeforeUnload = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
/** Closes the topmost dialogue with its cross. */
const leave = () => [...document.querySelectorAll<HTMLElement>('[aria-label=Luk]')].at(-1)!.click();

beforeEach(() => {
  // Removes the orders of other tests.
  leaveOrders();
  takeLeftOrders();
  signed = new Subject();
  startSign.mockClear();
});

/** With `dialogues` they really open. Otherwise the overlays only record the calls. */
function prepareApp({ dialogues = false } = {}): Orders {
  TestBed.configureTestingModule({
    providers: [dialogues ? [] : provideKitTesting(), provideSdkTesting(), provideApi(SIGN_API, { startSign })],
  });
  TestBed.inject(Router).resetConfig([{ path: '**', children: [] }]);
  return TestBed.inject(Orders);
}

it.each<[string, (steps: OrderSteps) => Promise<unknown>, object]>([
  ['an answer', ({ send }) => send(of('yes')), { outcome: 'done', answer: 'yes' }],
  ['a refusal', ({ send }) => send(throwError(() => ({ status: 422 }))), { outcome: 'refused', wasBinding: true }],
  ['a lost answer', ({ send }) => send(throwError(() => ({ status: 0 }))), { outcome: 'unknown' }],
  ['an error of the bank', ({ send }) => send(throwError(() => ({ status: 500 }))), { outcome: 'unknown' }],
  ['a timeout of the server', ({ send }) => send(throwError(() => ({ status: 408 }))), { outcome: 'unknown' }],
  [
    'the answer that it was already done',
    ({ send }) => send(throwError(() => ({ status: 409 }))),
    { outcome: 'unknown' },
  ],
  ['an unknown answer', ({ send }) => send(of(''), () => undefined), { outcome: 'unknown', answer: '' }],
  [
    'a refused request for the result',
    ({ ask }) =>
      ask(
        throwError(() => ({ status: 403 })),
        () => 'done',
      ),
    { outcome: 'unknown' },
  ],
  ['a failed preparation', ({ prepare }) => prepare(throwError(() => ({}))), { outcome: 'refused', wasBinding: false }],
  [
    'a failed preparation after it was sent',
    ({ prepare, send }) => send(of('yes')).then(() => prepare(throwError(() => ({ status: 500 })))),
    { outcome: 'refused', wasBinding: true },
  ],
  [
    'a question that was answered with no',
    ({ need }) => need(Promise.resolve(false)),
    { outcome: 'cancelled', wasBinding: false },
  ],
])('has the right outcome after %s', async (_, work, end) => {
  expect(await prepareApp().place(order, work)).toMatchObject({ ...end, wasShownElsewhere: false });
  expect(isAskedBeforeUnload()).toBe(false);
});

it('is done if a later check says yes after a lost answer, even if earlier checks said no', async () => {
  vi.useFakeTimers();
  const looks = [false, false, true];
  const checkIfDone = () => defer(() => of(looks.shift()!));
  const end = prepareApp().place({ ...order, checkIfDone }, ({ send }) => send(throwError(() => ({ status: 0 }))));
  await vi.runAllTimersAsync();
  expect(await end).toMatchObject({ outcome: 'done' });
});

it.each<[string, () => Observable<boolean>]>([
  ['gets no answer either', () => NEVER],
  [
    'fails at once',
    () => {
      throw new Error('No card');
    },
  ],
])('has an unknown outcome if the check after a lost answer %s', async (_, checkIfDone) => {
  vi.useFakeTimers();
  const end = prepareApp().place({ ...order, checkIfDone }, ({ send }) => send(throwError(() => ({ status: 0 }))));
  await vi.runAllTimersAsync();
  expect(await end).toMatchObject({ outcome: 'unknown' });
  expect(isAskedBeforeUnload()).toBe(false);
});

it('ignores the same change twice in a row, and sends another change afterwards', async () => {
  const orders = prepareApp();
  const answers = { on: new Subject(), off: new Subject() };
  const sent: string[] = [];
  const switchTo = (change: 'on' | 'off') =>
    orders.place({ ...order, change }, ({ send }) =>
      send(
        defer(() => {
          sent.push(change);
          return answers[change];
        }),
      ),
    );
  const on = switchTo('on');
  void switchTo('on');
  const off = switchTo('off');
  const onAgain = switchTo('on');
  expect(sent).toEqual(['on']);
  answers.on.next('on');
  expect(await on).toMatchObject({ outcome: 'done' });
  await vi.waitFor(() => expect(sent).toEqual(['on', 'off']));
  answers.off.next('off');
  await off;
  await vi.waitFor(() => expect(sent).toEqual(['on', 'off', 'on']));
  answers.on.next('on');
  await onAgain;
});

it('keeps its dialogue open from the moment it is sent until there is an outcome', async () => {
  const orders = prepareApp({ dialogues: true });
  const overlays = TestBed.inject(Overlays);
  const dialogue = overlays.showModal({ component: Dialogue });
  const confirmation = overlays.showModal({ component: Dialogue });
  await confirmation.presented;
  const answer = new Subject<string>();
  const end = confirmation.closed.then(() => orders.place(order, ({ send }) => send(answer)));
  void confirmation.close(true);
  document.querySelector<HTMLElement>('[aria-label=Luk]')!.click();
  await vi.waitFor(() => expect(isAskedBeforeUnload()).toBe(true));
  leave();
  expect(await ended(dialogue.closed)).toBe('under way');
  answer.next('yes');
  expect(await end).toMatchObject({ outcome: 'done', wasShownElsewhere: false });
  await new Promise((resolve) => setTimeout(resolve));
  leave();
  await dialogue.closed;
});

it('continues if the customer closes a dialogue that saves at each tap', async () => {
  const orders = prepareApp({ dialogues: true });
  const dialogue = TestBed.inject(Overlays).showModal({ component: Dialogue });
  await dialogue.presented;
  const answer = new Subject<string>();
  const end = orders.place({ ...order, mayClose: true, showsOwnOutcome: true }, ({ send }) => send(answer));
  leave();
  await dialogue.closed;
  answer.next('yes');
  expect(await end).toMatchObject({ outcome: 'done', answer: 'yes' });
});

it('closes the question whether to leave when the order is sent', async () => {
  const orders = prepareApp({ dialogues: true });
  const dialogue = TestBed.inject(Overlays).showModal({ component: Dialogue });
  dialogue.canDismiss = () => ({ title: 'Kassér?', okBtn: 'Kassér' });
  await dialogue.presented;
  const [prepared, answer] = [new Subject<string>(), new Subject<string>()];
  const end = orders.place(order, async ({ prepare, send }) => (await prepare(prepared), send(answer)));
  leave();
  const discard = () => document.querySelector<HTMLElement>('[role=alertdialog] button');
  await vi.waitFor(() => expect(discard()).not.toBeNull());
  prepared.next('ready');
  await vi.waitFor(() => expect(discard()).toBeNull());
  expect(await ended(dialogue.closed)).toBe('under way');
  answer.next('yes');
  expect(await end).toMatchObject({ outcome: 'done', wasShownElsewhere: false });
  void dialogue.close();
});

it('lets the customer close the dialogue after he gave up the signature, and shows a late outcome elsewhere', async () => {
  const orders = prepareApp({ dialogues: true });
  const dialogue = TestBed.inject(Overlays).showModal({ component: Dialogue });
  await dialogue.presented;
  const end = orders.place(order, ({ sign }) => sign({ title: '', signId: 'id-1' }));
  await vi.waitFor(() => expect(startSign).toHaveBeenCalled());
  leave();
  expect(await ended(dialogue.closed)).toBe('under way');
  startSign.mock.lastCall![0].onLeft!();
  leave();
  await dialogue.closed;
  signed.next({ type: 'completed' } as SignResult);
  expect(await end).toMatchObject({ outcome: 'done', wasShownElsewhere: true });
});

it("isn't sent if the customer gave up the signature and left, even if he had signed", async () => {
  const orders = prepareApp({ dialogues: true });
  const dialogue = TestBed.inject(Overlays).showModal({ component: Dialogue });
  await dialogue.presented;
  const bought = vi.fn(() => of('yes'));
  const end = orders.place(order, async ({ sign, send }) => {
    await sign({ title: '', signId: 'id-1' });
    return send(defer(bought));
  });
  await vi.waitFor(() => expect(startSign).toHaveBeenCalled());
  startSign.mock.lastCall![0].onLeft!();
  leave();
  await dialogue.closed;
  signed.next({ type: 'completed' } as SignResult);
  expect(await end).toMatchObject({ outcome: 'cancelled', wasShownElsewhere: true });
  expect(document.querySelector('[role=alertdialog]')!.textContent).toContain('Ikke gennemført');
  expect(bought).not.toHaveBeenCalled();
});

it('closes the question whether to leave if the customer had signed before he gave up', async () => {
  const orders = prepareApp({ dialogues: true });
  const dialogue = TestBed.inject(Overlays).showModal({ component: Dialogue });
  dialogue.canDismiss = () => ({ title: 'Kassér?', okBtn: 'Kassér' });
  await dialogue.presented;
  const end = orders.place(order, ({ sign }) => sign({ title: '', signId: 'id-1' }));
  await vi.waitFor(() => expect(startSign).toHaveBeenCalled());
  startSign.mock.lastCall![0].onLeft!();
  leave();
  const question = () => document.querySelector('[role=alertdialog]');
  await vi.waitFor(() => expect(question()).not.toBeNull());
  signed.next({ type: 'completed' } as SignResult);
  expect(await end).toMatchObject({ outcome: 'done', wasShownElsewhere: false });
  await vi.waitFor(() => expect(question()).toBeNull());
  expect(await ended(dialogue.closed)).toBe('under way');
  void dialogue.close();
});

it("doesn't ask for a signature after the customer has left, and can be placed again", async () => {
  const orders = prepareApp({ dialogues: true });
  const dialogue = TestBed.inject(Overlays).showModal({ component: Dialogue });
  await dialogue.presented;
  const prepared = new Subject<string>();
  const end = orders.place(order, async ({ prepare, sign }) => sign({ title: '', signId: await prepare(prepared) }));
  leave();
  await dialogue.closed;
  expect(await orders.place(order, ({ send }) => send(of('yes')))).toMatchObject({ outcome: 'done' });
  prepared.next('id-1');
  expect(await end).toMatchObject({ outcome: 'cancelled', wasShownElsewhere: false });
  expect(startSign).not.toHaveBeenCalled();
});

it.each<[string, object, string]>([
  ['signs', { type: 'completed' }, 'done'],
  ['does not sign', { type: 'canceled' }, 'cancelled'],
  ['may have signed', { type: 'error', errorCode: 1, errorMessage: '' }, 'unknown'],
  ['could not sign', { type: 'error', errorCode: 4, errorMessage: '' }, 'refused'],
])('ends if the customer %s', async (_, result, outcome) => {
  const end = prepareApp().place(order, ({ sign }) => sign({ title: '', signId: 'id-1' }));
  await vi.waitFor(() => expect(startSign).toHaveBeenCalled());
  signed.next(result as SignResult);
  expect(await end).toMatchObject({ outcome });
});

it('shows the outcome in an alert if the customer has opened another page', async () => {
  const orders = prepareApp();
  const overlays = TestBed.inject(Overlays) as FakeOverlays;
  const answer = new Subject<string>();
  const end = orders.place(order, ({ send }) => send(answer, (said) => (said === 'yes' ? 'done' : 'unknown')));
  await TestBed.inject(Router).navigateByUrl('/cards');
  answer.next('hm');
  expect(await end).toMatchObject({ outcome: 'unknown', wasShownElsewhere: true });
  expect(overlays.alerts).toMatchObject([
    { config: { title: 'Overførsel', message: 'Vi ved ikke, om det er gået igennem. Se efter, før du prøver igen.' } },
  ]);
});

it.each(['page of the tab', 'start of the phone app'])('shows the outcome on the next %s', async (next) => {
  const isPhone = next.includes('phone');
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(isPhone);
  const orders = prepareApp();
  const overlays = TestBed.inject(Overlays) as FakeOverlays;
  const answer = new Subject<string>();
  void orders.place(order, ({ send }) => send(answer));
  void orders.place({ ...order, about: 'same name' }, ({ send }) => send(answer));
  void orders.place({ ...order, about: 'card', name: 'Kort' }, ({ send }) => send(answer));
  leaveOrders();
  answer.next('yes');
  if (isPhone) sessionStorage.clear();
  TestBed.inject(OutcomeTeller).tellLeftOrders();
  TestBed.inject(OutcomeTeller).tellLeftOrders();
  expect(overlays.alerts.map(({ config }) => config.title)).toEqual(['Overførsel', 'Kort']);
});

it('shows on the next page each order that was refused when the session ended', async () => {
  const orders = prepareApp();
  const answer = new Subject<string>();
  void orders.place(order, ({ send }) => send(answer));
  void orders.place({ ...order, about: 'same name' }, ({ send }) => send(answer));
  leaveOrders();
  answer.error({ status: 403 });
  await new Promise((resolve) => setTimeout(resolve));
  TestBed.inject(OutcomeTeller).tellLeftOrders();
  const refusal = { config: { message: 'Ikke gennemført. Du kan prøve igen.' } };
  expect((TestBed.inject(Overlays) as FakeOverlays).alerts).toMatchObject([refusal, refusal]);
});

it('shows the outcome later, even if the browser interrupts the request and stops all timers', async () => {
  const orders = prepareApp();
  const answer = new Subject<string>();
  const end = orders.place(order, ({ send }) => send(answer));
  const timers = vi.spyOn(window, 'setTimeout').mockReturnValue(0 as never);
  answer.error({ status: 0 });
  await end;
  timers.mockRestore();
  TestBed.inject(OutcomeTeller).tellLeftOrders();
  expect((TestBed.inject(Overlays) as FakeOverlays).alerts).toHaveLength(1);
});

it('starts nothing after the end of the session, and shows no alert on the log-out page', async () => {
  const orders = prepareApp();
  const overlays = TestBed.inject(Overlays) as FakeOverlays;
  const [prepared, answer] = [new Subject<string>(), new Subject<string>()];
  const send = vi.fn();
  const ends = [
    orders.place(order, async ({ prepare, sign }) => sign({ title: '', signId: await prepare(prepared) })),
    orders.place({ ...order, about: 'card' }, (steps) => steps.send(answer)),
    orders.place({ ...order, about: 'card', change: 200 }, send),
  ];
  leaveOrders();
  prepared.next('id-1');
  answer.error({ status: 401 });
  await TestBed.inject(Router).navigateByUrl('/login/logout');
  await new Promise((resolve) => setTimeout(resolve));
  expect(await Promise.all(ends.map(ended))).toEqual(Array(3).fill('under way'));
  expect([startSign, send].flatMap(({ mock }) => mock.calls)).toEqual([]);
  expect(overlays.alerts).toEqual([]);
  expect(isAskedBeforeUnload()).toBe(false);
});

it('is cancelled if the customer left and came back by "forward"', async () => {
  document.body.innerHTML = '<ion-router-outlet><main class="ion-page"></main></ion-router-outlet>';
  const prepared = new Subject<string>();
  const end = prepareApp().place(order, async ({ prepare, sign }) =>
    sign({ title: '', signId: await prepare(prepared) }),
  );
  document.querySelector('main')!.replaceWith(Object.assign(document.createElement('main'), { className: 'ion-page' }));
  prepared.next('id-1');
  await new Promise((resolve) => setTimeout(resolve));
  expect(startSign).not.toHaveBeenCalled();
  expect(await end).toMatchObject({ outcome: 'cancelled' });
});

it('returns the same result if the customer left and places the same order on another page', async () => {
  const orders = prepareApp();
  const [answer, send] = [new Subject<string>(), vi.fn()];
  void orders.place(order, (steps) => steps.send(answer));
  await TestBed.inject(Router).navigateByUrl('/cards');
  const second = orders.place(order, send);
  answer.next('yes');
  expect(await second).toMatchObject({ outcome: 'done', wasShownElsewhere: true });
  expect(send).not.toHaveBeenCalled();
});

it('is placed again if the customer had left and cancelled it', async () => {
  const orders = prepareApp();
  const place = () => orders.place(order, ({ sign }) => sign({ title: '', signId: 'id-1' }));
  void place();
  await vi.waitFor(() => expect(startSign).toHaveBeenCalledOnce());
  await TestBed.inject(Router).navigateByUrl('/cards');
  const second = place();
  signed.next({ type: 'canceled' } as SignResult);
  await vi.waitFor(() => expect(startSign).toHaveBeenCalledTimes(2));
  signed.next({ type: 'completed' } as SignResult);
  expect(await second).toMatchObject({ outcome: 'done', wasShownElsewhere: false });
});

it('stays cancelled if the customer comes back after placing the same order elsewhere', async () => {
  const orders = prepareApp();
  const router = TestBed.inject(Router);
  const prepared = new Subject<string>();
  const place = () =>
    orders.place(order, async ({ prepare, sign }) => sign({ title: '', signId: await prepare(prepared) }));
  const first = place();
  await router.navigateByUrl('/cards');
  const second = place();
  await router.navigateByUrl('/');
  prepared.next('id-1');
  await new Promise((resolve) => setTimeout(resolve));
  expect(startSign).not.toHaveBeenCalled();
  expect(await Promise.all([first, second])).toMatchObject(Array(2).fill({ outcome: 'cancelled' }));
});
