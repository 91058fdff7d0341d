import { HttpContextToken } from '@angular/common/http';

/** The gateway client that sends the request. */
export const HTTP_TARGET_ID_CONTEXT = new HttpContextToken<string | undefined>(() => undefined);

/** The path as the caller wrote it, with "{name}" for each parameter. Empty if it has no parameters. */
export const HTTP_PATH_PATTERN_CONTEXT = new HttpContextToken<string>(() => '');

/** The caller's tag for telemetry. */
export const HTTP_STF_CONTEXT = new HttpContextToken<string | undefined>(() => undefined);
