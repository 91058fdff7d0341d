// The browser's own cryptography has no triple DES, which is what the bank's PIN system speaks.

/** Each table lists the places, from 1 on the left, from which the bits of the result come. */
const INITIAL = [58, 60, 62, 64, 57, 59, 61, 63].flatMap((start) =>
  [0, 8, 16, 24, 32, 40, 48, 56].map((by) => start - by),
);
/**
 * Turns INITIAL round, so that it undoes that step: the bit that INITIAL fetches from place 1 ends
 * up at place 40, hence the first entry here is 40. It must stay derived from INITIAL.
 */
const FINAL = INITIAL.map((_, place) => INITIAL.indexOf(place + 1) + 1);
/**
 * Widens 32 bits to 48 in groups of six that overlap by two: 32, 1, 2, 3, 4, 5, then 4, 5, 6, 7,
 * 8, 9, and so on. Adding 31 before the remainder steps back by one place without going negative.
 */
const EXPANSION = Array.from({ length: 48 }, (_, bit) => ((Math.floor(bit / 6) * 4 + (bit % 6) + 31) % 32) + 1);
const MIXING = [
  16, 7, 20, 21, 29, 12, 28, 17, 1, 15, 23, 26, 5, 18, 31, 10, 2, 8, 24, 14, 32, 27, 3, 9, 19, 13, 30, 6, 22, 11, 4, 25,
];
/**
 * Takes 56 of the key's 64 bits. Places 8, 16 and so on up to 64 are missing, so the parity bits
 * have no influence on the result.
 */
const KEY_START = [
  57, 49, 41, 33, 25, 17, 9, 1, 58, 50, 42, 34, 26, 18, 10, 2, 59, 51, 43, 35, 27, 19, 11, 3, 60, 52, 44, 36, 63, 55,
  47, 39, 31, 23, 15, 7, 62, 54, 46, 38, 30, 22, 14, 6, 61, 53, 45, 37, 29, 21, 13, 5, 28, 20, 12, 4,
];
const KEY_CHOICE = [
  14, 17, 11, 24, 1, 5, 3, 28, 15, 6, 21, 10, 23, 19, 12, 4, 26, 8, 16, 7, 27, 20, 13, 2, 41, 52, 31, 37, 47, 55, 30,
  40, 51, 45, 33, 48, 44, 49, 39, 56, 34, 53, 46, 42, 50, 36, 29, 32,
];
/**
 * The turns add up to 28, the length of a half, so both halves are back where they started after
 * the last round.
 */
const KEY_TURNS = [1, 1, 2, 2, 2, 2, 2, 2, 1, 2, 2, 2, 2, 2, 2, 1];
/** Four rows of sixteen hexadecimal digits each. */
const SUBSTITUTIONS = [
  'e4d12fb83a6c59070f74e2d1a6cb953841e8d62bfc973a50fc8249175b3ea06d',
  'f18e6b34972dc05a3d47f28ec01a69b50e7ba4d158c6932fd8a13f42b67c05e9',
  'a09e63f51dc7b428d709346a285ecbf1d6498f30b12c5ae71ad069874fe3b52c',
  '7de3069a1285bc4fd8b56f03472c1ae9a690cb7df13e52843f06a1d8945bc72e',
  '2c417ab6853fd0e9eb2c47d150fa3986421bad78f9c5630eb8c71e2d6f09a453',
  'c1af92680d34e75baf427c9561de0b389ef528c3704a1db6432c95fabe17608d',
  '4b2ef08d3c975a61d0b7491ae35c2f8614bdc37eaf6805926bd814a7950fe23c',
  'd2846fb1a93e50c71fd8a374c56b0e927b419ce206adf35821e74a8dfc90356b',
];

type Bits = readonly number[];

/**
 * Tables count from 1 and arrays from 0, hence the subtraction. The result is as long as the
 * table, not as the input.
 */
const pick = (bits: Bits, places: readonly number[]): Bits => places.map((place) => bits[place - 1]);
const xor = (a: Bits, b: Bits): Bits => a.map((bit, index) => bit ^ b[index]);
const toBits = (bytes: Uint8Array): Bits =>
  [...bytes].flatMap((byte) => Array.from({ length: 8 }, (_, index) => (byte >> (7 - index)) & 1));
const toBytes = (bits: Bits): Uint8Array =>
  Uint8Array.from({ length: bits.length / 8 }, (_, index) =>
    parseInt(bits.slice(index * 8, index * 8 + 8).join(''), 2),
  );

function roundKeys(key: Uint8Array): Bits[] {
  const start = pick(toBits(key), KEY_START);
  let [left, right] = [start.slice(0, 28), start.slice(28)];
  const turn = (half: Bits, by: number) => [...half.slice(by), ...half.slice(0, by)];
  return KEY_TURNS.map((by) => {
    // The halves carry over from one round to the next, so each turn builds on the previous ones
    // and the order of KEY_TURNS matters.
    [left, right] = [turn(left, by), turn(right, by)];
    return pick([...left, ...right], KEY_CHOICE);
  });
}

function substitute(bits: Bits): Bits {
  return SUBSTITUTIONS.flatMap((table, index) => {
    // The outer two bits choose the row and the inner four the column. For 011011 that is row 1
    // and column 13, thus digit 1 * 16 + 13 = 29 of the table.
    const [first, a, b, c, d, last] = bits.slice(index * 6, index * 6 + 6);
    const value = parseInt(table[(first * 2 + last) * 16 + (a * 8 + b * 4 + c * 2 + d)], 16);
    return [(value >> 3) & 1, (value >> 2) & 1, (value >> 1) & 1, value & 1];
  });
}

function des(block: Bits, keys: readonly Bits[]): Bits {
  const start = pick(block, INITIAL);
  let [left, right]: Bits[] = [start.slice(0, 32), start.slice(32)];
  for (const key of keys)
    [left, right] = [right, xor(left, pick(substitute(xor(pick(right, EXPANSION), key)), MIXING))];
  // The halves leave in swapped order. That is why the same function, given the round keys in
  // reverse, undoes itself.
  return pick([...right, ...left], FINAL);
}

/**
 * In CBC mode, with an initialisation vector of zeros and nothing cut from the end. The key has 24 bytes, or 16, whose
 * first eight then also serve as the last.
 */
export function decryptTripleDes(data: Uint8Array, key: Uint8Array): Uint8Array {
  if (![16, 24].includes(key.length) || !data.length || data.length % 8)
    throw new Error('Neither the length of a key nor that of a block');
  // With 16 bytes the start at 16 is filtered out, so the third key is missing and falls back to
  // the first.
  const [first, second, third = first] = [0, 8, 16]
    .filter((start) => start < key.length)
    .map((start) => roundKeys(key.slice(start, start + 8)));
  let previous: Bits = new Array<number>(64).fill(0);
  const plain: number[] = [];
  for (let start = 0; start < data.length; start += 8) {
    const block = toBits(data.slice(start, start + 8));
    // Undoes encrypting with the first key, decrypting with the second and encrypting with the
    // third, so it starts from the third. Only the outer two steps take their round keys in
    // reverse.
    const opened = des(des(des(block, third.toReversed()), second), first.toReversed());
    plain.push(...toBytes(xor(opened, previous)));
    // The next block is combined with this block as it was received, not with its decrypted form.
    previous = block;
  }
  return Uint8Array.from(plain);
}
