/*
 * Reads the customer's consents from the gateway and sends his answers back. What is read passes
 * through one of the readers defined above the class before the caller gets it. Accepting and
 * withdrawing questions share one path: `setAnswer` copies them with the new answer, and
 * `persistPermissionsUpdate` checks and posts the copies. Withdrawing a whole group is a separate
 * DELETE that needs no questions.
 */
import { inject, Injectable } from '@angular/core';
import { list, maybe, type Read, record, understand, yesOrNo } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { EarlyAnswers } from '../core';
import { GatewayClient, HttpHeaderService } from '../core/contract';
import {
  type MarketingRecord,
  type Permission,
  PermissionGroup,
  type PermissionGroupId,
  type PermissionText,
  type PermissionV2,
} from './contract';

const PATH = 'cvx/general/permissions';

interface Verdict {
  readonly valid: boolean;
}
const verdict = record<Verdict>({ valid: yesOrNo });
/** Questions without a readable text are left out: the customer can't consent to something that he can't read. */
const questions = list(record<Permission>({ texts: list(record<PermissionText>({})) }));
/** A section can also consist of text only. */
const sectionQuestions: Read<PermissionV2[]> = (value, place) =>
  maybe(list(record<PermissionV2>({})))(value, place) ?? [];
/**
 * `page` may be missing. A section without questions gets an empty list, so callers can loop over
 * its `permissions` without a check.
 */
const marketing = record<MarketingRecord>({
  page: maybe(record<NonNullable<MarketingRecord['page']>>({})),
  sections: list(record<MarketingRecord['sections'][number]>({ permissions: sectionQuestions })),
  footnotes: list(record<MarketingRecord['footnotes'][number]>({})),
});

/** The requests to the gateway about the customer's consents. */
@Injectable({ providedIn: 'root' })
export class PermissionsService {
  private readonly early = inject(EarlyAnswers);
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  getPermission(permission: PermissionGroupId): Observable<readonly Permission[]> {
    // `{permission}` has no dollar sign, so it stays in the address as a placeholder, and its
    // value goes into `pathParams`.
    return this.gateway
      .get(`${PATH}/{permission}`, { headers: this.version('1.0'), pathParams: { permission } })
      .pipe(understand(questions));
  }

  /** `valid` is true if the customer doesn't have to be asked. */
  checkIfPermissionsRequired(group: PermissionGroupId): Observable<Verdict> {
    const address = `${PATH}/validate/{group}`;
    const request = this.gateway.get(address, { headers: this.version('1.0'), pathParams: { group } });
    // The address still contains the literal `{group}` and is the same for all groups, so the key
    // adds the group. Otherwise the answer for one group could be taken for that of another.
    return this.early.reuse(`${address} ${group}`, request.pipe(understand(verdict)));
  }

  getMarketingPermissions(): Observable<MarketingRecord> {
    return this.getMarketing(PermissionGroup.MARKETING);
  }

  getMarketingPartnersPermissions(): Observable<MarketingRecord> {
    return this.getMarketing(PermissionGroup.MARKETING_PARTNERS);
  }

  persistPermissionsUpdate(
    permissionGroup: PermissionGroupId,
    permissions: readonly Pick<Permission, 'id' | 'answer'>[],
  ): Observable<unknown> {
    // Made before the checks, because both errors quote it. `JSON.stringify` accepts undefined, so
    // a missing list still reaches its own error.
    const list = JSON.stringify(permissions);
    // Both errors are thrown by the call itself and not through the Observable, so an error
    // handler in `subscribe` doesn't get them.
    if (!permissionGroup) throw new Error(`Missing PensionGroup when trying to persist permission(s): ${list}`);
    // Also catches the undefined that `setAnswer` returns for a missing list.
    if (!permissions?.length)
      throw new Error(`Missing update list when trying to persist permission(s) of ${permissionGroup}: ${list}`);
    // Posts the list as it is. Questions from `setAnswer` go out whole, with their texts, although
    // the type asks only for `id` and `answer`.
    return this.gateway.post(`${PATH}/{permissionGroup}`, permissions, {
      headers: this.version('1.0'),
      pathParams: { permissionGroup },
    });
  }

  acceptPermissions(group: PermissionGroupId, permissions: readonly Permission[]): Observable<unknown> {
    return this.persistPermissionsUpdate(group, this.setAnswer(permissions, true));
  }

  acceptPermission(group: PermissionGroupId, permission: Permission): Observable<unknown> {
    return this.acceptPermissions(group, [permission]);
  }

  withdrawPermissions(group: PermissionGroupId, permissions: readonly Permission[]): Observable<unknown> {
    return this.persistPermissionsUpdate(group, this.setAnswer(permissions, false));
  }

  withdrawPermission(group: PermissionGroupId, permission: Permission): Observable<unknown> {
    return this.withdrawPermissions(group, [permission]);
  }

  withdrawPermissionsByPermissionGroup(permissionGroup: PermissionGroupId): Observable<unknown> {
    if (!permissionGroup) throw new Error('Missing PensionGroup when trying to withdraw permission(s)');
    return this.gateway.delete(`${PATH}/{permissionGroup}`, {
      headers: this.version('1.0'),
      pathParams: { permissionGroup },
    });
  }

  /** Withdraws the consent to Mit Hjem at the partner, who has it as well. */
  revokeMitHjem(): Observable<unknown> {
    return this.gateway.post('mortgage/v1/brolanta-mit-hjem-bff/mit-hjem/revoke-consent', null);
  }

  /** Returns a copy of the questions, in which each has this answer. */
  setAnswer(permissions: readonly Permission[], answer: boolean): Permission[] {
    // A question without an answer gets `{ number: 1, answer: true }` when accepted. One with `{
    // number: 3, answer: false }` keeps its 3 and gets only the new answer.
    return permissions?.map((permission) => ({
      ...permission,
      answer: { ...(permission.answer ?? { number: 1 }), answer },
    }));
  }

  private getMarketing(group: PermissionGroup): Observable<MarketingRecord> {
    // Unlike the other reads, this one asks for version 2.0 and puts the group straight into the
    // address.
    return this.gateway.get(`${PATH}/group/${group}`, { headers: this.version('2.0') }).pipe(understand(marketing));
  }

  private version(version: string) {
    return this.headers.getVersionHeader(version, 'json', { 'Accept-Language': 'da' });
  }
}
