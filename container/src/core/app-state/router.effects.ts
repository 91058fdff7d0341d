import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationCancellationCode, type NavigationExtras, Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, take, tap } from 'rxjs';
import { Go } from './contract';

@Injectable()
export class RouterEffects {
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);

  readonly go$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType<Go>(Go.type),
        tap(({ payload: { commands, extras } }) => void this.open(commands, extras)),
      ),
    { dispatch: false },
  );

  /**
   * Leads whoever opens the app at a page that he may not see, such as that of a closed feature, to the start: he has no
   * other page to stay on.
   */
  readonly leaveRefusedEntry$ = createEffect(
    () =>
      this.router.events.pipe(
        filter((event) => event instanceof NavigationCancel && event.code === NavigationCancellationCode.GuardRejected),
        filter(() => !this.router.url.startsWith('/tmq')),
        take(1),
        tap(() => void this.router.navigateByUrl('/tmq', { replaceUrl: true })),
      ),
    { dispatch: false },
  );

  private open([address, ...values]: readonly unknown[], extras?: NavigationExtras): Promise<boolean> {
    const [path, rest] = typeof address === 'string' ? (/^([^?#]*)([?#].*)?$/.exec(address)?.slice(1) ?? []) : [];
    const commands = fromRoot(decodeAddress([path ?? address, ...values]));
    if (!rest) return this.router.navigate(commands, extras);
    // The query is taken off the address, since it would become a part of the path; the bank's messages lead to such
    // addresses.
    const { queryParams, fragment } = this.router.parseUrl(`/${rest}`);
    return this.router.navigate(commands, {
      fragment: fragment ?? undefined,
      ...extras,
      queryParams: { ...queryParams, ...extras?.queryParams },
    });
  }
}

/** A modal lies beside the page, at the root of the address, not below the page that names it. */
function fromRoot(commands: unknown[]): unknown[] {
  const last = commands.at(-1) as { outlets?: Record<string, unknown> } | undefined;
  if (!last?.outlets?.['modal'] || commands.length === 1) return commands;
  const [address, ...values] = commands.slice(0, -1);
  // Only the first is an address: the others may hold that of a feature application's page, which is one segment.
  const names = String(address)
    .split('/')
    .filter((name) => name && name !== '.');
  const primary = [...names, ...values];
  return ['/', { outlets: { primary, ...last.outlets } }];
}

/** The router takes every command for plain text and encodes it, so an address that is encoded already would change. */
function decodeAddress([address, ...values]: readonly unknown[]): unknown[] {
  if (typeof address !== 'string' || !address.includes('%')) return [address, ...values];
  const start = address.startsWith('/') ? '/' : './';
  return [start, ...address.split('/').filter(Boolean).map(decode), ...values];
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment; // a lone "%" is text
  }
}
