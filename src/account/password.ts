/**
 * Passwords of accounts that live on the device: PBKDF2 with SHA-256, salted with the identity ID.
 * The browser offers its own derivation only on secure addresses; elsewhere the same is computed here.
 */
const ROUNDS = 60_000;
/** Computed here it takes seconds on an old machine: the page gets to say so first. */
const FIRST_PAINT = 30;

export async function authHash(password: string, salt: string): Promise<string> {
  const reversed = [...password].reverse().join('');
  const words = [await derive(password, salt), await derive(reversed, salt)];
  return words.map((word) => word.toString(36)).join('-');
}

async function derive(password: string, salt: string): Promise<number> {
  const encoder = new TextEncoder();
  const [secret, grain] = [encoder.encode(password), encoder.encode(salt)];
  const subtle = globalThis.crypto?.subtle;
  if (!subtle) {
    await new Promise((painted) => setTimeout(painted, FIRST_PAINT));
    return pbkdf2Word(secret, grain, ROUNDS);
  }
  const key = await subtle.importKey('raw', secret, 'PBKDF2', false, ['deriveBits']);
  const bits = await subtle.deriveBits(
    { name: 'PBKDF2', hash: 'SHA-256', salt: grain, iterations: ROUNDS },
    key,
    32,
  );
  return new DataView(bits).getUint32(0);
}

/** The first 32 bits of the derived key. */
export function pbkdf2Word(secret: Uint8Array, salt: Uint8Array, rounds: number): number {
  const key = new Uint8Array(64);
  key.set(secret.length > 64 ? toBytes(digest(START, secret, 0)) : secret);
  const inner = compress(START, words(key.map((byte) => byte ^ 0x36)));
  const outer = compress(START, words(key.map((byte) => byte ^ 0x5c)));

  const first = new Uint8Array(salt.length + 4);
  first.set(salt);
  first[salt.length + 3] = 1;
  let block = digest(outer, toBytes(digest(inner, first, 64)), 64);
  let result = block[0]!;
  const message = new Uint32Array(16);
  for (let round = 1; round < rounds; round++) {
    block = compress(outer, pad(message, compress(inner, pad(message, block))));
    result ^= block[0]!;
  }
  return result >>> 0;
}

/** A 32-byte text as the last block behind 64 bytes of key. */
function pad(message: Uint32Array, hash: Uint32Array): Uint32Array {
  message.fill(0);
  message.set(hash);
  message[8] = 0x80000000;
  message[15] = (64 + 32) * 8;
  return message;
}

const PRIMES: number[] = [];
for (let n = 2; PRIMES.length < 64; n++) if (PRIMES.every((prime) => n % prime)) PRIMES.push(n);
const fraction = (x: number) => Math.floor((x - Math.floor(x)) * 2 ** 32);
const START = Uint32Array.from(PRIMES.slice(0, 8), (p) => fraction(Math.sqrt(p)));
const K = Uint32Array.from(PRIMES, (p) => fraction(Math.cbrt(p)));

const words = (bytes: Uint8Array) => {
  const view = new DataView(bytes.buffer, bytes.byteOffset);
  return Uint32Array.from({ length: 16 }, (_, i) => view.getUint32(i * 4));
};

function toBytes(hash: Uint32Array): Uint8Array {
  const bytes = new Uint8Array(32);
  const view = new DataView(bytes.buffer);
  for (const [i, word] of hash.entries()) view.setUint32(i * 4, word);
  return bytes;
}

/** SHA-256 of a message, going on from a state that has taken `before` bytes already. */
function digest(state: Uint32Array, message: Uint8Array, before: number): Uint32Array {
  const padded = new Uint8Array(Math.ceil((message.length + 9) / 64) * 64);
  padded.set(message);
  padded[message.length] = 0x80;
  new DataView(padded.buffer).setUint32(padded.length - 4, (before + message.length) * 8);
  let hash = state;
  for (let at = 0; at < padded.length; at += 64) hash = compress(hash, words(padded.subarray(at, at + 64)));
  return hash;
}

const W = new Int32Array(64);

function compress(state: Uint32Array, block: Uint32Array): Uint32Array {
  W.set(block);
  for (let i = 16; i < 64; i++) {
    const x = W[i - 15]!;
    const y = W[i - 2]!;
    const s0 = ((x >>> 7) | (x << 25)) ^ ((x >>> 18) | (x << 14)) ^ (x >>> 3);
    const s1 = ((y >>> 17) | (y << 15)) ^ ((y >>> 19) | (y << 13)) ^ (y >>> 10);
    W[i] = W[i - 16]! + s0 + W[i - 7]! + s1;
  }
  let [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0] = state;
  for (let i = 0; i < 64; i++) {
    const s1 = ((e >>> 6) | (e << 26)) ^ ((e >>> 11) | (e << 21)) ^ ((e >>> 25) | (e << 7));
    const t1 = (h + s1 + ((e & f) ^ (~e & g)) + K[i]! + W[i]!) | 0;
    const s0 = ((a >>> 2) | (a << 30)) ^ ((a >>> 13) | (a << 19)) ^ ((a >>> 22) | (a << 10));
    const t2 = (s0 + ((a & b) ^ (a & c) ^ (b & c))) | 0;
    h = g;
    g = f;
    f = e;
    e = (d + t1) | 0;
    d = c;
    c = b;
    b = a;
    a = (t1 + t2) | 0;
  }
  const next = [a, b, c, d, e, f, g, h];
  return Uint32Array.from(state, (word, i) => word + next[i]!);
}
