/*
 * Tests portals from loading to display, with real Angular modules and components. `setUp`
 * configures three portals: `field` takes its data in a plain property, `signal` takes it in an
 * input, and `route` has no module. `PageComponent` shows them beside an unknown name, and its
 * text reveals what each element displayed.
 */
import {
  Component,
  ErrorHandler,
  inject,
  Injectable,
  Injector,
  input,
  NgModule,
  type OnChanges,
  type SimpleChanges,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, test, vi } from 'vitest';
import { PORTAL_ROOT_COMPONENT, PORTALS } from './contract';
import { PortalAvailableDirective } from './portal-available.directive';
import { PortalInput } from './portal-input';
import { PortalRegistrationBase } from './portal-registration-base';
import { PortalComponent } from './portal.component';
import { PortalService } from './portal.service';

/**
 * Its `text` isn't an Angular input, so `PortalComponent` has to assign it and call `ngOnChanges`
 * itself. The collected changes make those calls visible in the text.
 */
@Component({ template: 'field {{ text }}{{ changes }}' })
class FieldComponent implements OnChanges {
  text?: string;
  changes = '';

  ngOnChanges({ text }: SimpleChanges): void {
    this.changes += `, ${text.previousValue} to ${text.currentValue}`;
  }
}

@Component({ template: 'signal {{ text() }}' })
class SignalComponent {
  readonly text = input<string>();
}

// Called as functions, because the compiler of the unit tests drops decorators that aren't Angular's.
PortalInput()(FieldComponent.prototype, 'text');
PortalInput()(SignalComponent.prototype, 'text');

@Injectable()
class PublicService {}

@NgModule({ providers: [PublicService, { provide: PORTAL_ROOT_COMPONENT, useValue: FieldComponent }] })
class FieldModule extends PortalRegistrationBase {
  /**
   * Counts the instances, since two elements with the same portal name must share one module. It
   * is static and outlives a test, so a test that checks it resets it first.
   */
  static made = 0;

  constructor() {
    super(inject(Injector), 'field');
    FieldModule.made++;
  }
}

@NgModule({ providers: [{ provide: PORTAL_ROOT_COMPONENT, useValue: SignalComponent }] })
class SignalModule extends PortalRegistrationBase {
  constructor() {
    super(inject(Injector), 'signal');
  }
}

/**
 * The bars separate the portals in the text, so an empty portal leaves nothing between two bars.
 */
@Component({
  imports: [PortalAvailableDirective, PortalComponent],
  template: `
    <tmq-portal name="field" [data]="data" />|<tmq-portal name="field" [data]="data" />|
    <tmq-portal name="signal" [data]="data" />|<tmq-portal name="route" />|<tmq-portal name="unknown" />|
    <b *tmqIfPortalAvailable="'route'">route</b>
    <b *tmqIfPortalAvailable="'unknown'; else other">unknown</b>
    <ng-template #other>other</ng-template>
  `,
})
class PageComponent {
  data = 'one';
}

function setUp(load = vi.fn(async () => FieldModule)) {
  const handleError = vi.fn();
  const portals = {
    field: { portalRootModule: load },
    signal: { portalRootModule: async () => SignalModule },
    route: { portalMainRoute: { path: 'route' } },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PORTALS, useValue: portals },
      { provide: ErrorHandler, useValue: { handleError } },
    ],
  });
  return { load, handleError, service: TestBed.inject(PortalService) };
}

test('shows portals by name, loads each only once, and updates their data', async () => {
  FieldModule.made = 0;
  const { load } = setUp();
  const fixture = TestBed.createComponent(PageComponent);
  const text = async () => {
    // Assigning the plain property `data` doesn't tell Angular that the page has changed.
    fixture.changeDetectorRef.markForCheck();
    await fixture.whenStable();
    return fixture.nativeElement.textContent.replace(/\s+/g, ' ').trim();
  };
  // Modules load through promises, so the first pass may end before the portals are filled. The
  // second one reads the result.
  await text();
  // `route` counts as available to the directive although its portal stays empty, while `unknown`
  // gives way to the `else` template.
  expect(await text()).toBe('field one|field one| signal one||| routeother');
  expect([load.mock.calls.length, FieldModule.made]).toEqual([1, 1]);

  fixture.componentInstance.data = 'two';
  expect(await text()).toContain('field two, one to two|field two, one to two| signal two|');
});

test('reports a failed load, and tries again at the next call', async () => {
  const { load, service, handleError } = setUp(vi.fn(async () => FieldModule).mockRejectedValueOnce(new Error('lost')));
  const fixture = TestBed.createComponent(PageComponent);
  await fixture.whenStable();
  await vi.waitFor(() => expect(handleError).toHaveBeenCalledWith(new Error('lost')));
  // Both `field` elements shared the rejected load, which counts as one. The service has forgotten
  // it by now, so this call starts the second.
  await service.loadModule('field');
  expect(load).toHaveBeenCalledTimes(2);
});

test("returns a public service of a portal's module, or undefined", async () => {
  const { service } = setUp();
  expect(await service.getPortalPublicService('field', PublicService)).toBeInstanceOf(PublicService);
  expect(await service.getPortalPublicService('signal', PublicService)).toBeUndefined();
  expect(await service.getPortalPublicService('route', PublicService)).toBeUndefined();
  // Objects inherit `toString`, so this name would pass for a portal if the service didn't check
  // for own properties.
  expect(await service.getPortalPublicService('toString', PublicService)).toBeUndefined();
});

test('a component can have only one portal input', () => {
  // Needs a class of its own, because marked properties stay registered for the whole run of this
  // module.
  class Other {}
  PortalInput()(Other.prototype, 'a');
  expect(() => PortalInput()(Other.prototype, 'b')).toThrow('Only one PortalInput');
});
