/*
 * Builds an X.509 certificate byte by byte in DER, the nested type-length-value form, and returns
 * it as PEM with its key. `der` is the base of it all: the other builders wrap their bytes with
 * it, and inner parts must be complete before outer ones, since a length precedes its content. Key
 * pair and serial number are new on each call.
 */
import { createHash, generateKeyPairSync, randomBytes, sign } from 'node:crypto';

export interface Certificate {
  /** PEM texts, as the HTTPS server takes them. */
  readonly cert: string;
  readonly key: string;
  /** Base64 of the public key's SHA-256, by which Chromium can be told to trust it. */
  readonly publicKeyHash: string;
}

const tag = {
  integer: 0x02,
  bitString: 0x03,
  octetString: 0x04,
  objectId: 0x06,
  utf8: 0x0c,
  utcTime: 0x17,
  sequence: 0x30,
  set: 0x31,
  /** Context tags of a certificate's fields. */
  version: 0xa0,
  extensions: 0xa3,
  dnsName: 0x82,
  ipAddress: 0x87,
};

const objectId = {
  ecdsaWithSha256: '2a8648ce3d040302',
  commonName: '550403',
  subjectAltName: '551d11',
  extendedKeyUsage: '551d25',
  serverAuth: '2b06010505070301',
};

/** Systems distrust certificates that live longer. */
const lifeMs = 397 * 24 * 3600 * 1000;

/** A self-signed certificate for this machine's loopback addresses, made anew for every server. */
export function createLoopbackCertificate(now: number): Certificate {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'prime256v1' });
  // The same bytes go into the certificate and into `publicKeyHash`, so the hash fits the key that
  // clients are shown.
  const publicKeyInfo = publicKey.export({ type: 'spki', format: 'der' });
  const algorithm = der(tag.sequence, id(objectId.ecdsaWithSha256));
  const name = der(
    tag.sequence,
    der(tag.set, der(tag.sequence, id(objectId.commonName), der(tag.utf8, Buffer.from('Brisquel content server')))),
  );
  const altNames = der(
    tag.sequence,
    der(tag.dnsName, Buffer.from('localhost')),
    der(tag.ipAddress, Buffer.from([127, 0, 0, 1])),
    der(tag.ipAddress, Buffer.concat([Buffer.alloc(15), Buffer.from([1])])),
  );
  // A leading 0x01 keeps the number positive and free of leading zeros.
  const serial = Buffer.concat([Buffer.from([1]), randomBytes(15)]);
  // DER carries no field names, so this order is fixed by the standard. Version 2 means v3, which
  // extensions require. `name` appears twice, as issuer and as subject. Validity starts a day
  // early, for clocks that lag, and so ends 396 days from `now`.
  const content = der(
    tag.sequence,
    der(tag.version, der(tag.integer, Buffer.from([2]))),
    der(tag.integer, serial),
    algorithm,
    name,
    der(tag.sequence, utcTime(now - 24 * 3600 * 1000), utcTime(now - 24 * 3600 * 1000 + lifeMs)),
    name,
    publicKeyInfo,
    der(
      tag.extensions,
      der(
        tag.sequence,
        extension(objectId.subjectAltName, altNames),
        extension(objectId.extendedKeyUsage, der(tag.sequence, id(objectId.serverAuth))),
      ),
    ),
  );
  const signature = sign('sha256', content, privateKey);
  // The signed bytes must go in unchanged, with the same `algorithm` as inside them. The leading 0
  // says that the bit string has no unused bits.
  const certificate = der(tag.sequence, content, algorithm, der(tag.bitString, Buffer.from([0]), signature));
  return {
    cert: toPem(certificate),
    key: privateKey.export({ type: 'pkcs8', format: 'pem' }).toString(),
    publicKeyHash: createHash('sha256').update(publicKeyInfo).digest('base64'),
  };
}

function der(type: number, ...parts: readonly Buffer[]): Buffer {
  const content = Buffer.concat(parts);
  const { length } = content;
  // Lengths below 128 take one byte; longer ones are preceded by a byte that tells how many
  // follow. 200 becomes 0x81, 200 and 500 becomes 0x82, 1, 244. Two bytes suffice up to 65,535.
  const size = length < 0x80 ? [length] : length < 0x100 ? [0x81, length] : [0x82, length >> 8, length & 0xff];
  return Buffer.concat([Buffer.from([type, ...size]), content]);
}

function id(hex: string): Buffer {
  return der(tag.objectId, Buffer.from(hex, 'hex'));
}

function extension(name: string, value: Buffer): Buffer {
  return der(tag.sequence, id(name), der(tag.octetString, value));
}

function utcTime(time: number): Buffer {
  // The ISO text leaves 17 digits; the slice drops the century and the milliseconds, as UTCTime
  // has two-digit years and ends with seconds.
  const digits = new Date(time).toISOString().replace(/\D/g, '').slice(2, 14);
  return der(tag.utcTime, Buffer.from(`${digits}Z`));
}

function toPem(certificate: Buffer): string {
  const lines = certificate.toString('base64').match(/.{1,64}/g) ?? [];
  return `-----BEGIN CERTIFICATE-----\n${lines.join('\n')}\n-----END CERTIFICATE-----\n`;
}
