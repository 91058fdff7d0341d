/*
 * Tests commands, markers and the policy page together through their real classes, with fakes for
 * opening links, HTTP, the toast, the route and overlays. The store is real, but its one reducer
 * just records the actions it sees. The setup runs before each test. A test that renders the page
 * has to set `policyId` and the HTTP answer before it creates the component, because the route
 * factory reads the id when the route is first injected.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { type Action, provideStore } from '@ngrx/store';
import { EXTERNAL_LINKS_API, LinkType, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { type Observable, of, throwError } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { GeneralErrorHandlerService } from '../../core';
import { Go } from '../../core/contract';
import { BancassuranceHttpService } from '../core/bancassurance-http.service';
import {
  BancassuranceActions,
  type BancassuranceCommand,
  BancassuranceCommandType,
  BancassuranceTextType,
  type TextElement,
} from '../core/contract';
import { InsurancePolicyDetailsComponent } from './card-policy/insurance-policy-details.component';
import { CommandFactory, EmergencyHelpDrawerComponent } from './commands';
import { InlineTextCommandDirective } from './inline-text-command.directive';
import { TextElementListComponent } from './text-element-list.component';

const open = vi.fn();
const showGeneralToast = vi.fn();
const getInsurancePolicyDetails = vi.fn<() => Observable<unknown>>();
let actions: Action[];
let policyId: string;
let trackUserAction: ReturnType<typeof vi.spyOn>;
let trackError: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  // The reducer reads the variable at each action, so it pushes to the array of the current test.
  actions = [];
  // The reset also drops a rejection set by an earlier test. The default is a resolved promise, as
  // LinkOpener awaits the result.
  open.mockReset().mockResolvedValue(undefined);
  showGeneralToast.mockReset();
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideStore({ record: (state = null, action: Action) => (actions.push(action), state) }),
      provideApi(EXTERNAL_LINKS_API, { open }),
      { provide: BancassuranceHttpService, useValue: { getInsurancePolicyDetails } },
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast } },
      { provide: ActivatedRoute, useFactory: () => ({ paramMap: of(convertToParamMap({ id: policyId })) }) },
    ],
  });
  // Injecting closes the configuration of the test module, so this has to come after the
  // providers. The spies sit on the same instance that the commands inject.
  const telemetry = TestBed.inject(TelemetryService);
  trackUserAction = vi.spyOn(telemetry, 'trackUserAction');
  trackError = vi.spyOn(telemetry, 'trackError');
});

const trackingContext = { trackingEnum: 'ban_pressed', insuranceProviderId: 'MASTERCARD', productType: 'TRAVEL' };
const call: BancassuranceCommand = {
  id: 'call',
  type: BancassuranceCommandType.PHONE_NUMBER,
  title: 'Ring',
  payload: { phoneNumber: '70 10 50 50' },
};
/**
 * Goes straight to the factory, without a directive or a click. The cast lets a test pass types
 * that the enum doesn't have.
 */
const run = async (type: string, payload: BancassuranceCommand['payload'] = {}) => {
  TestBed.inject(CommandFactory)
    .getCommand(type as BancassuranceCommandType, { ...payload, trackingContext })
    .execute();
  // `execute` doesn't wait for a link to open. The timeout runs after the promise callbacks
  // already queued, which gives LinkOpener time to reach the mock and handle an error.
  await new Promise((resolve) => setTimeout(resolve));
};
/**
 * Line breaks and indentation of the templates end up in `textContent`, so runs of whitespace are
 * reduced to one space.
 */
const text = ({ nativeElement }: ComponentFixture<unknown>) =>
  (nativeElement as HTMLElement).textContent.trim().replace(/\s+/g, ' ');

test('each command type does its action and reports the telemetry event from the server', async () => {
  await run('EXTERNAL_LINK', { url: 'https://partner.example' });
  await run('PHONE_NUMBER', call.payload);
  await run('EMERGENCY_HELP_DRAWER', call.payload);
  await run('CONTACT_ADVISOR_DRAWER');
  await run('NAVIGATE_TO_INSURANCE_OVERVIEW');

  // The payload has '70 10 50 50'. The command puts the country code in front and keeps the
  // spaces.
  expect(open.mock.calls).toEqual([
    ['https://partner.example', LinkType.HttpNewWindow],
    ['+4570 10 50 50', LinkType.Phonenumber],
  ]);
  // The advisor drawer isn't in this list, because its command dispatches an action instead of
  // using Overlays.
  expect(TestBed.inject(FakeOverlays).modals.map(({ config }) => config)).toMatchObject([
    { component: EmergencyHelpDrawerComponent, componentProps: call.payload, flavor: 'drawer' },
  ]);
  // The store also sends its own initial action through the reducer, so the test looks just at the
  // last two.
  expect(actions.slice(-2)).toMatchObject([
    { type: BancassuranceActions.openContactInfoModal.type },
    { type: Go.type, payload: { commands: [expect.stringMatching(/^\/tmq\/bancassurance\/.+/)] } },
  ]);
  // One event for each of the five runs, as `run` adds the context to each payload.
  expect(trackUserAction).toHaveBeenCalledTimes(5);
  expect(trackUserAction).toHaveBeenLastCalledWith({
    type: 'ban_pressed',
    insuranceProviderId: 'MASTERCARD',
    productType: 'TRAVEL',
  });
});

test('an unknown or unsafe command does nothing and is reported', async () => {
  // NOOP has no provider, but it is an expected type and isn't reported as an error. Its
  // `trackingContext` isn't used either.
  await run('NOOP', { url: 'https://partner.example' });
  expect(trackError).not.toHaveBeenCalled();
  await run('DELETE_EVERYTHING', { url: 'https://partner.example' });
  // Plain objects inherit a `constructor` property, so a lookup by key in an object would find
  // something here. The Map doesn't.
  await run('constructor');
  expect(trackError).toHaveBeenCalledTimes(2);
  expect(trackUserAction).not.toHaveBeenCalled();
  expect(open).not.toHaveBeenCalled();

  // The mock rejects whatever the address is. This covers what LinkOpener does with a refusal, a
  // third tracked error and one toast, and not which addresses are refused.
  open.mockRejectedValue(new Error('No link to open'));
  await run('EXTERNAL_LINK', { url: 'javascript:alert(1)' });
  expect(trackError).toHaveBeenCalledTimes(3);
  expect(showGeneralToast).toHaveBeenCalledOnce();
});

/**
 * Puts the same text at three depths below the host: directly in it (1), in an `<li>` (3) and in a
 * `<b>` inside an `<li>` (4). The default limit of 3 leaves the last one as it is.
 */
@Component({
  imports: [InlineTextCommandDirective],
  template: `
    <div [banInlineTextCommand]="commands()">
      Café & bar:
      @for (marker of [marker]; track marker) {
        {{ marker }}
      }
      <ul>
        <li>{{ marker }}</li>
        <li>
          <b>{{ marker }}</b>
        </li>
      </ul>
    </div>
  `,
})
class MarkedText {
  /**
   * The angle brackets in the link text have to come out as text and not create an element.
   */
  readonly marker = 'før @[ring <nu>]{call} eller @[skriv]{write} æøå';
  /**
   * No command has the id 'write'. The directive still makes a link of that marker, but a press on
   * it runs nothing.
   */
  readonly commands = signal([call]);
}

test('markers in a text become links, up to three levels deep', async () => {
  const fixture = TestBed.createComponent(MarkedText);
  await fixture.whenStable();
  const links = [...(fixture.nativeElement as HTMLElement).querySelectorAll('a')];
  // Two converted texts with two markers each give four links.
  expect(links.map(({ textContent }) => textContent)).toEqual(['ring <nu>', 'skriv', 'ring <nu>', 'skriv']);
  expect(text(fixture)).toBe(
    `Café & bar: før ring <nu> eller skriv æøå før ring <nu> eller skriv æøå${fixture.componentInstance.marker}`,
  );

  const events = links.slice(0, 2).map((link) => {
    // It has to bubble, because the listener is on the host and not on the link. Without
    // `cancelable`, `defaultPrevented` would stay false.
    const event = new MouseEvent('click', { bubbles: true, cancelable: true });
    link.dispatchEvent(event);
    return event;
  });
  await fixture.whenStable();
  // The press on 'skriv' is prevented as well, although it has no command; just 'ring' opens
  // something.
  expect(events.every(({ defaultPrevented }) => defaultPrevented)).toBe(true);
  expect(open.mock.calls).toEqual([['+4570 10 50 50', LinkType.Phonenumber]]);
});

test('a text without commands is not changed', async () => {
  const fixture = TestBed.createComponent(MarkedText);
  // Set before the first render, after which the directive checks once whether there are commands.
  fixture.componentInstance.commands.set([]);
  await fixture.whenStable();
  expect(text(fixture)).toContain('@[skriv]{write}');
});

test('a marker can refer to a command of the page; without a matching command it becomes plain text', async () => {
  // Neither the group nor the section has commands, so 'call' can be found just through the list
  // of the page. No list has 'write' or 'us'.
  const texts = [{ type: BancassuranceTextType.PARAGRAPH, text: '@[Ring]{call}, eller @[skriv]{write}' }];
  const textGroups = [{ title: 'Hjælp', labeledValues: [], texts, commands: [] }];
  const faq = { title: 'Svar', description: 'Spørg @[os]{us}', commands: [], textGroups };
  const purchasables = { title: 'Tilkøb', commands: [], textGroups: [] };
  // `coverages` is left out, which covers a section that the partner doesn't send.
  const details = { header: 'Rejse', commands: [call], details: [], faq, purchasables, documents: [] };
  getInsurancePolicyDetails.mockReturnValue(of(details));
  policyId = '7';
  const fixture = TestBed.createComponent(InsurancePolicyDetailsComponent);
  await fixture.whenStable();
  // 'os' comes from the description of the section and the rest from a text in a group, so both
  // places are covered.
  expect(text(fixture)).toMatch(/Spørg os .*Ring, eller skriv$/);
  const links = (fixture.nativeElement as HTMLElement).querySelectorAll('a.kit-link');
  expect([...links].map(({ textContent }) => textContent)).toEqual(['Ring']);
});

test('consecutive list items become one list', async () => {
  const { PARAGRAPH, LISTITEM, ORDERED_LIST_ITEM } = BancassuranceTextType;
  const fixture = TestBed.createComponent(TextElementListComponent);
  // The index of each type becomes its text. Items 1 and 2 share a list, and 3 starts another
  // because its kind differs. 'TABLE' isn't rendered, but it still keeps 5 out of an earlier list.
  const types = [PARAGRAPH, LISTITEM, LISTITEM, ORDERED_LIST_ITEM, 'TABLE', LISTITEM];
  fixture.componentRef.setInput(
    'textElements',
    types.map((type, i) => ({ type, text: `${i}` }) as TextElement),
  );
  await fixture.whenStable();
  const blocks = [...(fixture.nativeElement as HTMLElement).children];
  expect(blocks.map(({ tagName, textContent }) => tagName + textContent.replace(/\s/g, ''))).toEqual([
    'P0',
    'UL12',
    'OL3',
    'UL5',
  ]);
});

test('the emergency drawer formats the number and calls it', async () => {
  const fixture = TestBed.createComponent(EmergencyHelpDrawerComponent);
  // The unusual spacing shows that the drawer groups the digits itself instead of repeating its
  // input.
  fixture.componentRef.setInput('phoneNumber', '701 05 050');
  await fixture.whenStable();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button');
  expect(button?.textContent.trim()).toBe('70 10 50 50');
  button?.click();
  await fixture.whenStable();
  // Spaces are removed first, so the test fixes the digits and the country code but not the
  // grouping.
  expect(open.mock.calls[0][0].replaceAll(' ', '')).toBe('+4570105050');
});

// An empty id has to fail before a request is sent, so its answer isn't used. The failing request
// is sent once. Both cases end in the same event and the same error view.
test.each([
  ['', of({}), 0],
  ['7', throwError(() => new Error('500')), 1],
])('a policy that can not be loaded is reported', async (id, answer, requests) => {
  // The mock is shared and `beforeEach` doesn't reset it, so calls from earlier tests would count
  // here.
  getInsurancePolicyDetails.mockReset().mockReturnValue(answer);
  policyId = id;
  const fixture = TestBed.createComponent(InsurancePolicyDetailsComponent);
  await fixture.whenStable();
  expect(getInsurancePolicyDetails).toHaveBeenCalledTimes(requests);
  expect(trackUserAction).toHaveBeenCalledWith({ type: 'ban_load_insurance_policy_details_error' });
  expect((fixture.nativeElement as HTMLElement).querySelector('ban-insurance-error')).not.toBeNull();
});
