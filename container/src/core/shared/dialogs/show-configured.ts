/*
 * Turns a stream of builders or finished configs into a stream of dialog results. Both operators
 * first bring an item to a config, translating it if it is a builder, and then show it through the
 * given overlays. A newer item ends the wait for the earlier one, so its result is dropped.
 */
import type { TranslateService } from '@ngx-translate/core';
import type { ModalConfig, Overlays } from '@tx-q7700/kit';
import { from, map, type Observable, of, type OperatorFunction, switchMap } from 'rxjs';
import { type AlertConfigAndPayload, AlertConfigBuilder } from './alert-config-builder';
import { ModalConfigBuilder } from './modal-config-builder';

/**
 * Shows each alert and emits the customer's answer with the payload. Emits nothing for an alert that a newer one
 * covers.
 */
export function showConfiguredAlert<T = unknown>(
  overlays: Pick<Overlays, 'showAlert'>,
  translateService?: TranslateService,
): OperatorFunction<AlertConfigBuilder<T> | AlertConfigAndPayload<T>, [boolean, T | undefined]> {
  const build = (item: AlertConfigBuilder<T> | AlertConfigAndPayload<T>): Observable<AlertConfigAndPayload<T>> => {
    // An empty item would otherwise count as a finished config below and fail later, in `show`,
    // with a less clear error.
    if (!item) throw new Error('You must provide a AlertConfigAndPayload');
    if (!(item instanceof AlertConfigBuilder)) return of(item);
    if (!translateService) throw new Error('TranslateService must be supplied if using AlertConfigBuilder');
    return item.build(translateService);
  };
  const show = ({ config, payload }: AlertConfigAndPayload<T>) =>
    from(overlays.showAlert(config)).pipe(map((answer): [boolean, T | undefined] => [answer, payload]));
  // The outer `switchMap` lets go of the previous item at either stage, while its texts load or
  // while its alert waits for an answer. An error from `build` ends the whole stream.
  return switchMap((item) => build(item).pipe(switchMap(show)));
}

/** Shows each modal and emits the value with which it was closed. */
export function showConfiguredModal<R = unknown>(
  overlays: Pick<Overlays, 'showModal'>,
  translateService?: TranslateService,
): OperatorFunction<ModalConfigBuilder | ModalConfig, R | undefined> {
  const build = (item: ModalConfigBuilder | ModalConfig): Observable<ModalConfig> => {
    if (!item) throw new Error('You must provide a ModalConfig');
    if (!(item instanceof ModalConfigBuilder)) return of(item);
    // The service is optional because finished configs need no translation; it is missed only when
    // a builder arrives.
    if (!translateService) throw new Error('TranslateService must be supplied if using ModalConfigBuilder');
    return item.build(translateService);
  };
  return switchMap((item) => build(item).pipe(switchMap((config) => overlays.showModal<R>(config).closed)));
}
