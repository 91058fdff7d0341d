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
   * If the customer opens the app at a page that he may not see, such as one of a closed feature, this shows the start
   * page instead, because there is no previous page to stay on.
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
    // The query is passed separately, because it would become a part of the path. Messages from the bank link to such
    // addresses.
    const { queryParams, fragment } = this.router.parseUrl(`/${rest}`);
    return this.router.navigate(commands, {
      fragment: fragment ?? undefined,
      ...extras,
      queryParams: { ...queryParams, ...extras?.queryParams },
    });
  }
}

/** A modal has its own outlet at the root of the address, not below the page that opens it. */
function fromRoot(commands: unknown[]): unknown[] {
  const last = commands.at(-1) as { outlets?: Record<string, unknown> } | undefined;
  if (!last?.outlets?.['modal'] || commands.length === 1) return commands;
  const [address, ...values] = commands.slice(0, -1);
  // Only the first command is an address. The others may contain the address of a feature application's page, which is
  // a single segment.
  const names = String(address)
    .split('/')
    .filter((name) => name && name !== '.');
  const primary = [...names, ...values];
  return ['/', { outlets: { primary, ...last.outlets } }];
}

/** The router encodes every command, so an address that is already encoded would be encoded twice. */
function decodeAddress([address, ...values]: readonly unknown[]): unknown[] {
  if (typeof address !== 'string' || !address.includes('%')) return [address, ...values];
  const start = address.startsWith('/') ? '/' : './';
  return [start, ...address.split('/').filter(Boolean).map(decode), ...values];
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment; // a single "%" is plain text
  }
}
