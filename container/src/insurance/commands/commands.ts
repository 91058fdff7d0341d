/*
 * Turns a command description into an action and runs it on a press. OnClickCommandDirective asks
 * CommandFactory for an executable command; the factory finds the service for the type in
 * `PROVIDERS` and joins its command with one that reports the use. Web links and phone numbers
 * both go through LinkOpener, which handles errors of the asynchronous call, while the other types
 * open a drawer or dispatch to the store. Tracking comes after the start of the action and doesn't
 * wait for its result.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  Directive,
  inject,
  Injectable,
  Injector,
  input,
  type Type,
} from '@angular/core';
import { Store } from '@ngrx/store';
import {
  ApiAcquisitionService,
  EXTERNAL_LINKS_API,
  LinkType,
  PhoneNumberPipe,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitIcon, KitTitle, Overlays } from '@tx-q7700/kit';
import { GeneralErrorHandlerService, RoutingFallbackService } from '../../core';
import { Go, selectRouteDataKey } from '../../core/contract';
import { BanTextPipe } from '../core/ban-text.pipe';
import {
  BancassuranceActions,
  type BancassuranceCommand,
  BancassuranceCommandType,
  BancassuranceRoutePath,
} from '../core/contract';

// All this is in one file because of a circular dependency: a command opens the emergency drawer, and the drawer
// contains a command.

type Payload = BancassuranceCommand['payload'];

/** `execute` starts the action and doesn't wait for it. */
interface ExecutableCommand {
  execute(): void;
}

/**
 * Put in front of numbers that come without a country code: '70 10 50 50' becomes '+4570 10 50
 * 50'.
 */
const DK_COUNTRY_CODE = '+45';

/**
 * Lets a caller run `execute` without a check when the type has no provider.
 */
class NoopCommand implements ExecutableCommand {
  execute(): void {}
}

/** Opens links from the server. If a link is unsafe, it doesn't open and the customer sees a message. */
@Injectable({ providedIn: 'root' })
class LinkOpener {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly telemetry = inject(TelemetryService);

  /**
   * Failing to get the API and failing to open the link end in the same `catch`. Callers can
   * therefore drop the promise with `void` without leaving those rejections unhandled.
   */
  async open(address: string, linkType: LinkType): Promise<void> {
    try {
      // The outer `await` matters: without it, a rejection from `open` would bypass the `catch`.
      await (await this.apis.getApi(EXTERNAL_LINKS_API)).open(address, linkType);
    } catch (error) {
      this.telemetry.trackError(error);
      this.errors.showGeneralToast(error);
    }
  }
}

@Injectable({ providedIn: 'root' })
class ExternalLinkCommandService {
  private readonly links = inject(LinkOpener);

  getCommand(payload: Payload): ExecutableCommand {
    return {
      execute: () => {
        if (payload.url) void this.links.open(payload.url, LinkType.HttpNewWindow);
      },
    };
  }
}

@Injectable({ providedIn: 'root' })
class PhoneNumberCommandService {
  private readonly links = inject(LinkOpener);

  getCommand(payload: Payload): ExecutableCommand {
    return {
      execute: () => {
        // Checked before the prefix is added, since the country code alone would already be a
        // non-empty address.
        if (payload.phoneNumber) void this.links.open(DK_COUNTRY_CODE + payload.phoneNumber, LinkType.Phonenumber);
      },
    };
  }
}

@Injectable({ providedIn: 'root' })
class EmergencyHelpDrawerCommandService {
  private readonly overlays = inject(Overlays);

  /**
   * Without a number the drawer gets an empty string, because it calls string methods on its
   * input. The component class is declared further down; reading it inside `execute` delays that
   * until the whole module has loaded.
   */
  getCommand({ phoneNumber = '' }: Payload): ExecutableCommand {
    return {
      execute: () =>
        this.overlays.showModal({
          component: EmergencyHelpDrawerComponent,
          componentProps: { phoneNumber },
          flavor: 'drawer',
        }),
    };
  }
}

@Injectable({ providedIn: 'root' })
class ContactAdvisorDrawerCommandService {
  private readonly store = inject(Store);

  getCommand(): ExecutableCommand {
    return { execute: () => this.store.dispatch(BancassuranceActions.openContactInfoModal()) };
  }
}

@Injectable({ providedIn: 'root' })
class NavigateToInsuranceOverviewCommandService {
  private readonly fallbackBase = inject(RoutingFallbackService).fallbackBase;
  private readonly store = inject(Store);
  /**
   * The service lives as long as the app, so it keeps a signal and reads the base path when a
   * command runs, not when the service is created.
   */
  private readonly basePath = this.store.selectSignal(selectRouteDataKey<string>('basePath'));

  getCommand(): ExecutableCommand {
    return {
      execute: () => {
        const base = this.basePath() ?? this.fallbackBase;
        const { BASE, INSURANCE_OVERVIEW } = BancassuranceRoutePath;
        this.store.dispatch(Go.withUrl(`${base}/${BASE}/${INSURANCE_OVERVIEW}`));
      },
    };
  }
}

/** Reports to telemetry that the customer has used a command. */
@Injectable({ providedIn: 'root' })
class TrackingCommandService {
  private readonly telemetry = inject(TelemetryService);

  getCommand({ trackingContext }: Payload): ExecutableCommand {
    return {
      execute: () => {
        // The context is optional. A command without one still does its action but isn't reported.
        if (!trackingContext) return;
        // The event type comes from the payload. Just these three properties are passed on, so
        // anything else in the context stays out of telemetry.
        const { trackingEnum: type, insuranceProviderId, productType } = trackingContext;
        this.telemetry.trackUserAction({ type, insuranceProviderId, productType });
      },
    };
  }
}

interface CommandProvider {
  getCommand(payload: Payload): ExecutableCommand;
}
/**
 * Keyed by string, because a type from the server may be missing from the enum. A Map finds just
 * its own entries, so 'constructor' counts as unknown. A new command type needs an entry here;
 * without one, the factory reports it and does nothing.
 */
const PROVIDERS = new Map<string, Type<CommandProvider>>([
  [BancassuranceCommandType.EXTERNAL_LINK, ExternalLinkCommandService],
  [BancassuranceCommandType.PHONE_NUMBER, PhoneNumberCommandService],
  [BancassuranceCommandType.EMERGENCY_HELP_DRAWER, EmergencyHelpDrawerCommandService],
  [BancassuranceCommandType.CONTACT_ADVISOR_DRAWER, ContactAdvisorDrawerCommandService],
  [BancassuranceCommandType.NAVIGATE_TO_INSURANCE_OVERVIEW, NavigateToInsuranceOverviewCommandService],
]);

/** Creates an executable command from the partner's description. */
@Injectable({ providedIn: 'root' })
export class CommandFactory {
  private readonly injector = inject(Injector);
  private readonly telemetry = inject(TelemetryService);

  getCommand(type: BancassuranceCommand['type'], payload: Payload = {}): ExecutableCommand {
    const provider = PROVIDERS.get(type);
    if (!provider) {
      // NOOP has no entry in the map either, but it is an expected value and no error.
      if (type !== BancassuranceCommandType.NOOP)
        this.telemetry.trackError(new Error(`Unknown insurance command: ${type}`));
      return new NoopCommand();
    }
    // The injector is used because `inject` doesn't work in a method called on a press. It also
    // creates each service just when a command first needs it.
    const command = this.injector.get(provider).getCommand(payload);
    const tracking = this.injector.get(TrackingCommandService).getCommand(payload);
    return {
      execute: () => {
        // If this throws at once, the use isn't reported. A link that fails later is still
        // reported as used, since its error arrives after `execute` has returned.
        command.execute();
        tracking.execute();
      },
    };
  }
}

/** Runs a command when the customer presses the element. */
@Directive({ selector: '[banOnClickCommand]', host: { '(click)': 'run($event)' } })
export class OnClickCommandDirective {
  private readonly commands = inject(CommandFactory);

  readonly banOnClickCommand = input.required<Pick<BancassuranceCommand, 'type' | 'payload'>>();

  protected run(event: Event): void {
    // Stops what the element would do by itself, such as submitting a form.
    event.preventDefault();
    // Read at the press, so a changed input takes effect without further work.
    const { type, payload } = this.banOnClickCommand();
    this.commands.getCommand(type, payload).execute();
  }
}

/** Drawer with the partner's emergency number. */
@Component({
  selector: 'ban-emergency-help-drawer',
  imports: [BanTextPipe, KitButton, KitEmptyState, KitIcon, KitTitle, OnClickCommandDirective, PhoneNumberPipe],
  template: `
    <kit-title>{{ 'bancassurance.insuranceDetails.emergencyHelpDrawer.header' | banText }}</kit-title>
    <kit-empty-state
      [title]="'bancassurance.insuranceDetails.emergencyHelpDrawer.title' | banText"
      [subtitle]="'bancassurance.insuranceDetails.emergencyHelpDrawer.subtitle' | banText"
    >
      <button kitButton [banOnClickCommand]="phoneNumberCommandConfig()">
        <kit-icon name="support" />{{ (emergencyHelpPhoneNumber() | phoneNumber) ?? phoneNumber() }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmergencyHelpDrawerComponent {
  /** Without country code. */
  readonly phoneNumber = input('');

  /**
   * '701 05 050' becomes '70105050'. Both the displayed number and the command start from this
   * form.
   */
  protected readonly emergencyHelpPhoneNumber = computed(() => this.phoneNumber().replaceAll(' ', ''));
  /**
   * An ordinary command, so a press here takes the same path as one on the page. The directive
   * reads neither `id` nor `title`; they are there for the type. Without a `trackingContext`, the
   * call isn't reported as a user action.
   */
  protected readonly phoneNumberCommandConfig = computed((): BancassuranceCommand => ({
    id: 'PHONE_NUMBER',
    type: BancassuranceCommandType.PHONE_NUMBER,
    title: '',
    payload: { phoneNumber: this.emergencyHelpPhoneNumber() },
  }));
}
