/**
 * What the bank may leave out of its answers, or give as `null`, by the request as `Bank.fail` names it. A field is named by
 * its way there: "accounts[].alias".
 */
export type Optional = Readonly<Record<string, readonly string[]>>;

const files = import.meta.glob<{ optional: Optional }>(['./*.ts', '!./index.ts'], { eager: true });
export const optional: Optional = Object.assign({}, ...Object.values(files).map((file) => file.optional));
