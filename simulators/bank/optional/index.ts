/**
 * Fields that the bank may leave out of its answers or send as `null`. They are listed by request, with the same
 * patterns as in `Bank.fail`. A field has its full path: "accounts[].alias".
 */
export type Optional = Readonly<Record<string, readonly string[]>>;

const files = import.meta.glob<{ optional: Optional }>(['./*.ts', '!./index.ts'], { eager: true });
export const optional: Optional = Object.assign({}, ...Object.values(files).map((file) => file.optional));
