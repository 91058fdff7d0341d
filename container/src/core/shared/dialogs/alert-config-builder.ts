/*
 * Collects translation keys and options through chained calls and turns them into the config of an
 * alert. The setters store a value and return the builder; nothing is looked up or checked until
 * `build`. That method asks for the texts in one request and pairs the finished config with the
 * payload. A builder stays usable afterwards, so it can be changed and built again.
 */
import type { TranslateService } from '@ngx-translate/core';
import type { AlertConfig, ThemeColor } from '@tx-q7700/kit';
import { map, type Observable } from 'rxjs';

export interface AlertConfigAndPayload<T = unknown> {
  config: AlertConfig;
  /** Returned together with the customer's answer. */
  payload?: T;
}

/** Makes an alert from translation keys. */
export class AlertConfigBuilder<T = unknown> {
  private okBtnKey = 'OK';
  private isDestructiveOkBtn = false;
  private cancelBtnKey?: string;
  private icon?: AlertConfig['icon'];
  private payload?: T;

  private constructor(
    private titleKey: string,
    private messageKey: string,
  ) {}

  static forTitleAndMessageKeys<T = unknown>(titleKey: string, messageKey: string): AlertConfigBuilder<T> {
    return new AlertConfigBuilder(titleKey, messageKey);
  }

  withTitleKey(key: string): this {
    this.titleKey = key;
    return this;
  }

  withMessageKey(key: string): this {
    this.messageKey = key;
    return this;
  }

  withOkBtnKey(key: string, isDestructive = false): this {
    this.okBtnKey = key;
    this.isDestructiveOkBtn = isDestructive;
    return this;
  }

  withCancelBtnKey(key: string): this {
    this.cancelBtnKey = key;
    return this;
  }

  withIcon(name: string, themeColor?: ThemeColor): this {
    this.icon = { name, ...(themeColor && { themeColor }) };
    return this;
  }

  withPayload(payload: T): this {
    this.payload = payload;
    return this;
  }

  build(translateService: TranslateService): Observable<AlertConfigAndPayload<T>> {
    // Copies the fields at the time of the call, so a setter used later doesn't change an alert
    // whose texts are still loading.
    const { titleKey, messageKey, okBtnKey, isDestructiveOkBtn, cancelBtnKey, icon, payload } = this;
    if (!titleKey || !messageKey) throw new Error('A "title key" and "message key" must be supplied');
    // With no other settings the list is `title`, `message` and `OK`. A key without a translation
    // comes back as itself, so the button then reads "OK".
    const keys = [titleKey, messageKey, okBtnKey, ...(cancelBtnKey ? [cancelBtnKey] : [])];
    return translateService.get(keys).pipe(
      map((texts: Record<string, string>) => ({
        config: {
          title: texts[titleKey],
          message: texts[messageKey],
          okBtn: isDestructiveOkBtn ? { isDestructive: true, text: texts[okBtnKey] } : texts[okBtnKey],
          ...(cancelBtnKey && { cancelBtn: texts[cancelBtnKey] }),
          ...(icon && { icon }),
        },
        payload,
      })),
    );
  }
}
