import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { ENVIRONMENT_ID } from '@tx-q7700/corvelle-sdk';
import { FakeGateway, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { ModalRef } from '@tx-q7700/kit';
import { beforeEach, expect, test, vi } from 'vitest';
import texts from './texts/en.json';
import { TaxConsentModalComponent } from './flow/tax-consent-modal.component';
import { TaxConsentItemComponent } from './tax-consent-item.component';
import { TaxConsentEffects } from './tax-consent.effects';
import { taxConsentReducer } from './tax-consent.store';
import { TaxService } from './tax.service';

const CHALLENGE = 'GET cvx/wealth/eskat/challenge';
const STATUS = 'GET cvx/wealth/eskat/consent/status';
const TAX_AUTHORITY = 'https://demo.skat.example';

let gateway: FakeGateway;
const submit = vi.fn();

beforeEach(() => {
  submit.mockClear();
  vi.spyOn(HTMLFormElement.prototype, 'submit').mockImplementation(submit);
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting(),
      provideModal(),
      provideStore({ taxConsent: taxConsentReducer }),
      provideEffects(TaxConsentEffects),
    ],
  });
  gateway = TestBed.inject(FakeGateway);
  gateway.answers[CHALLENGE] = { value: 'secret' };
  gateway.answers[STATUS] = { status: 'DATA_RECEIVED', eskatDataReceived: '2020-01-02T23:59:59', latestUpdate: '' };
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
});

const sent = (request: string) => gateway.requests.filter((entry) => entry.request === request).length;

async function openItem() {
  const fixture = TestBed.createComponent(TaxConsentItemComponent);
  const completed = vi.fn();
  fixture.componentInstance.completedSuccessfully.subscribe(completed);
  await fixture.whenStable();
  return { ...kitHarness(fixture), completed };
}

/** Opens the modal with the tax authority's page. */
async function openFlow(showSuccessMessage: boolean) {
  const complete = vi.fn();
  const fixture = TestBed.createComponent(TaxConsentModalComponent);
  fixture.componentRef.setInput('showSuccessMessage', showSuccessMessage);
  fixture.componentRef.setInput('complete', complete);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    element,
    complete,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    async receive(data: unknown, origin = TAX_AUTHORITY, source: Window | null = window.frames[0]) {
      window.dispatchEvent(new MessageEvent('message', { data, origin, source }));
      await fixture.whenStable();
    },
  };
}

test('shows the date of the tax data without converting its time zone', async () => {
  const item = await openItem();
  expect(item.text('tax-consent')).toBe('Tax information Received 02.01.2020');
});

test.each([
  ['a status that has no text yet', { status: 'SOMETHING_NEW', latestUpdate: '' }],
  ['a status that could not be read', undefined],
])('%s shows no text below the title, and the customer can still consent', async (_, status) => {
  gateway.answers[STATUS] = status;
  const item = await openItem();
  expect(item.text('tax-consent')).toBe('Tax information');
  await item.click('tax-consent');
  expect(TestBed.inject(FakeOverlays).modals).toHaveLength(1);
});

test('the status can be loaded again after a failure', async () => {
  const answer = gateway.answers[STATUS];
  delete gateway.answers[STATUS];
  const item = await openItem();
  gateway.answers[STATUS] = answer;
  await item.click('try-again');
  expect(item.text('tax-consent')).toContain('Received');
  expect(() => item.get('try-again')).toThrow();
});

test('a consent is reported at once, and the status is loaded again after 2 seconds', async () => {
  const item = await openItem();
  await item.click('tax-consent');
  await item.click('tax-consent');
  const { modals } = TestBed.inject(FakeOverlays);
  expect(modals).toHaveLength(1);
  expect(sent(STATUS)).toBe(1);

  vi.useFakeTimers();
  (modals[0].config.componentProps as { complete(): void }).complete();
  expect(item.completed).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(1999);
  expect(sent(STATUS)).toBe(1);
  vi.advanceTimersByTime(1);
  expect(sent(STATUS)).toBe(2);
});

test('the challenge is sent to the tax authority in the body of a form', async () => {
  const { element } = await openFlow(true);
  const form = element.querySelector('form')!;
  expect(submit).toHaveBeenCalledOnce();
  expect([form.method, form.action]).toEqual(['post', `${TAX_AUTHORITY}/samtykke/anmodadgang.do`]);
  expect([form.target, new FormData(form).get('challenge')]).toEqual([element.querySelector('iframe')!.name, 'secret']);
});

test('the modal thanks for the consent, and closes when the customer clicks OK', async () => {
  const flow = await openFlow(true);
  await flow.receive({ type: 'tax-consent', isGiven: true });
  expect(flow.complete).toHaveBeenCalledOnce();
  expect(flow.element.textContent).toContain(texts['tax-consent.success.title']);
  expect(flow.modal.isClosed).toBe(false);
  await flow.click('ok');
  expect(flow.modal.isClosed).toBe(true);
});

test.each([
  ['a consent without thanks', true, 1],
  ['a refusal', false, 0],
])('%s closes the modal', async (_, isGiven, consents) => {
  const flow = await openFlow(false);
  await flow.receive({ type: 'tax-consent', isGiven });
  expect(flow.complete).toHaveBeenCalledTimes(consents);
  expect(flow.modal.isClosed).toBe(true);
});

test.each([
  ['another site in the frame', 'https://evil.example', () => window.frames[0]],
  ['another window of the tax authority', TAX_AUTHORITY, () => window],
])('a message from %s is ignored', async (_, origin, source) => {
  const flow = await openFlow(false);
  await flow.receive({ type: 'tax-consent', isGiven: true }, origin, source());
  expect(flow.complete).not.toHaveBeenCalled();
  expect(flow.modal.isClosed).toBe(false);
});

test('the challenge can be loaded again after a failure', async () => {
  delete gateway.answers[CHALLENGE];
  const flow = await openFlow(true);
  expect(flow.element.querySelector('iframe')).toBeNull();
  gateway.answers[CHALLENGE] = { value: 'secret' };
  await flow.click('try-again');
  expect(flow.element.querySelector('iframe')).not.toBeNull();
});

test.each([
  ['production', 'https://www.skat.example/samtykke/anmodadgang.do'],
  ['staging', 'https://demo.skat.example/samtykke/anmodadgang.do'],
  ['mock', 'https://demo.skat.example/samtykke/anmodadgang.do'],
])('in %s the address for the consent is %s', (environment, address) => {
  const providers = [TaxService, { provide: ENVIRONMENT_ID, useValue: environment }];
  const injector = Injector.create({ providers, parent: TestBed.inject(Injector) });
  expect(injector.get(TaxService).getSubmitUrl()).toBe(address);
});
