/*
 * Requests the cookie questions, reads them from the store and splits them into necessary ones and
 * options with a checkbox. The customer's ticks live only in this component until a save turns
 * them into answers and dispatches them for the whole group. Effects outside the component do the
 * saving, and their success action comes back here as a toast.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitLoadingOverlay, KitPlaceholder, loadInView, Overlays } from '@tx-q7700/kit';
import {
  GetPermissionRecords,
  getPermissionView,
  isGiven,
  type Permission,
  PermissionGroup,
  PermissionTextType,
  SavePermissions,
  SavePermissionsSuccess,
} from '../contract';
import { PermissionComponent } from '../elements/permission.component';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { PermissionsService } from '../permissions.service';
import { ConsentPageComponent, isInSettings } from './consent-page.component';
import { CookieOptionComponent } from './cookie-option.component';

interface CookieOption {
  disabled: boolean;
  checked: boolean;
  title: string;
  text: string;
  permission: Permission;
}

/** The customer chooses which kinds of cookies the bank may use. */
@Component({
  selector: 'tmq-cookie-consent',
  imports: [
    ConsentPageComponent,
    CookieOptionComponent,
    KitButton,
    KitFooter,
    KitLoadingOverlay,
    KitPlaceholder,
    PermissionComponent,
    PermissionLoadErrorComponent,
    TranslatePipe,
  ],
  templateUrl: './cookie-consent.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CookieConsentComponent {
  private readonly linking = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly permissions = inject(PermissionsService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  readonly settingsMode = isInSettings();
  protected readonly consent = this.store.selectSignal(getPermissionView(PermissionGroup.COOKIE_CONSENT));
  /** Keeps the customer's ticks if the bank sends the same questions again. */
  protected readonly records = computed(() => this.consent().permissions, {
    // The order of the keys counts in this comparison. If the text is equal, the old array is
    // kept, and the signals derived from it don't run again.
    equal: (one, other) => JSON.stringify(one) === JSON.stringify(other),
  });
  /** Necessary cookies can't be refused, so they are only explained. */
  protected readonly necessary = computed(() => this.records().filter(isNecessary).map(toText));
  /**
   * Can be changed by the customer's clicks, but starts afresh from the saved answers as soon as
   * the records really change.
   */
  protected readonly cookieOptions = linkedSignal(() =>
    this.records()
      .filter((permission) => !isNecessary(permission))
      .map(toOption),
  );

  constructor() {
    loadInView(() => this.load());
    inject(Actions)
      .pipe(ofType(SavePermissionsSuccess), takeUntilDestroyed())
      .subscribe(({ permissionGroup, wasShownElsewhere }) => {
        // The action is sent for other consents too, so the group has to be compared.
        if (permissionGroup !== PermissionGroup.COOKIE_CONSENT || wasShownElsewhere) return;
        this.overlays.showToast({
          message: this.translate.instant('enrollment.permissions.other.cookie.on-save.title'),
          messageType: 'success',
        });
      });
  }

  protected load(): void {
    this.store.dispatch(GetPermissionRecords({ permissionGroup: PermissionGroup.COOKIE_CONSENT }));
  }

  protected onChange(checked: boolean, id: string): void {
    // Builds a new list and a new option, since a signal doesn't notice a change inside the old
    // ones.
    this.cookieOptions.update((options) =>
      options.map((option) => (option.permission.id === id ? { ...option, checked } : option)),
    );
  }

  protected acceptAll(): void {
    this.save(this.permissions.setAnswer(this.records(), true));
  }

  protected acceptSelected(): void {
    const ticked = this.cookieOptions().flatMap(({ checked, permission }) => (checked ? permission.id : []));
    // Each question is passed on its own because the answers differ. With a cleared, b ticked and
    // one necessary question, the calls get false, true and true, and flatMap joins their results
    // in the original order.
    this.save(
      this.records().flatMap((each) =>
        this.permissions.setAnswer([each], isNecessary(each) || ticked.includes(each.id)),
      ),
    );
  }

  protected openLink(url: string | undefined): void {
    if (url) void this.linking.open(url);
  }

  private save(permissions: readonly Permission[]): void {
    this.store.dispatch(
      SavePermissions({
        permissionGroup: PermissionGroup.COOKIE_CONSENT,
        permissions,
        redirectOnSuccess: !this.settingsMode,
      }),
    );
  }
}

/**
 * Only an explicit false counts; a question without this field stays optional. Pure information,
 * which allows neither answer, also lands here and gets no checkbox.
 */
const isNecessary = ({ noAllowed }: Permission): boolean => noAllowed === false;

/** Converts the question to a text without a checkbox. */
function toText({ title, ...permission }: Permission): Permission {
  // The title moves into the texts as their first entry; an empty one adds no heading.
  const heading = title?.text ? [{ type: PermissionTextType.TypeEnum.TITLE, text: title.text }] : [];
  return { ...permission, texts: [...heading, ...permission.texts] };
}

function toOption(permission: Permission): CookieOption {
  const { TITLE, BODYTEXT } = PermissionTextType.TypeEnum;
  // Takes the first text of a type and falls back to an empty string, so an option can always be
  // displayed.
  const textOf = (type: string) => permission.texts.find((text) => text.type === type)?.text ?? '';
  return {
    disabled: permission.yesAllowed === false,
    checked: isGiven(permission),
    title: permission.title?.text || textOf(TITLE),
    text: textOf(BODYTEXT),
    permission,
  };
}
