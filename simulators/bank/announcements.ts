/*
 * Upgrades HTTP connections to WebSockets by hand and pushes JSON messages to the sockets that
 * joined a group. A socket is registered from the handshake on, but it gets announcements only
 * after a text message has named its user and groups. Incoming bytes pass through readFrame and
 * outgoing messages through send, while the map of members decides who is told about a change.
 */
import { createHash } from 'node:crypto';
import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';

/** A constant of the WebSocket protocol, needed for the server's answer to the handshake. */
const HANDSHAKE_KEY = '258EAFA5-E914-47DA-95CA-C5AB0DC85B11';
const TEXT = 1;
const CLOSE = 8;

interface Member {
  readonly user: string;
  readonly groups: readonly string[];
}

/** Informs apps about changes over WebSockets. All messages are JSON. */
export class Announcements {
  /**
   * The value stays undefined between the handshake and the join message, so announce skips such
   * sockets.
   */
  private readonly members = new Map<Duplex, Member | undefined>();

  constructor(server: Server) {
    server.on('upgrade', (request: IncomingMessage, socket: Duplex) => this.welcome(request, socket));
  }

  /** Sends a message to all members of the group except the customer who made the change. */
  announce(group: string, type: string, values: Record<string, string>, changedBy: string): void {
    const payload = Object.entries(values).map(([key, value]) => ({ key, value }));
    for (const [socket, member] of this.members)
      if (member?.groups.includes(group) && member.user !== changedBy)
        send(socket, { type, corrId: crypto.randomUUID(), payload });
  }

  disconnectAll(): void {
    for (const socket of this.members.keys()) socket.destroy();
  }

  private welcome({ headers }: IncomingMessage, socket: Duplex): void {
    const accept = createHash('sha1').update(`${headers['sec-websocket-key']}${HANDSHAKE_KEY}`).digest('base64');
    socket.write(
      `HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: ${accept}\r\n\r\n`,
    );
    this.members.set(socket, undefined);
    socket.on('close', () => this.members.delete(socket));
    socket.on('error', () => socket.destroy());
    // A chunk can end in the middle of a frame or hold several frames, so bytes wait here until
    // readFrame finds a complete one.
    let received = Buffer.alloc(0);
    socket.on('data', (data: Buffer) => {
      received = Buffer.concat([received, data]);
      for (let frame = readFrame(received); frame; frame = readFrame(received)) {
        received = received.subarray(frame.size);
        if (frame.kind === CLOSE) socket.end(Buffer.from([0x80 | CLOSE, 0]));
        if (frame.kind === TEXT) this.join(socket, JSON.parse(frame.text) as Member);
      }
    });
  }

  private join(socket: Duplex, { user, groups }: Member): void {
    // A later text message replaces the user and groups of the same socket; it doesn't add to
    // them.
    this.members.set(socket, { user, groups });
    send(socket, { type: 'JOINED' });
  }
}

function send(socket: Duplex, message: object): void {
  const text = Buffer.from(JSON.stringify(message));
  // Up to 125 bytes, the length fits in one byte. From 126 on, the marker 126 comes first and two
  // bytes follow, the high one first: 300 bytes give 126, 1, 44.
  const size = text.length < 126 ? [text.length] : [126, text.length >> 8, text.length & 255];
  socket.write(Buffer.concat([Buffer.from([0x80 | TEXT, ...size]), text]));
}

/** Reads the first complete WebSocket frame. Frames from browsers are masked. */
function readFrame(data: Buffer): { kind: number; text: string; size: number } | undefined {
  if (data.length < 2) return undefined;
  const isLong = (data[1] & 127) === 126;
  // Two header bytes, or four with the long length, are followed by four mask bytes, so the text
  // starts at 6 or 8.
  const start = (isLong ? 4 : 2) + 4;
  if (data.length < start) return undefined;
  const length = isLong ? data.readUInt16BE(2) : data[1] & 127;
  if (data.length < start + length) return undefined;
  const mask = data.subarray(start - 4, start);
  const text = data.subarray(start, start + length).map((byte, index) => byte ^ mask[index % 4]);
  return { kind: data[0] & 15, text: Buffer.from(text).toString(), size: start + length };
}
