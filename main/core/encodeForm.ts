import { randomUUID } from 'node:crypto';

export interface EncodedForm {
  /** With the boundary that the parts lie between. */
  readonly type: string;
  readonly bytes: Uint8Array;
}

const quoted = (name: string): string => `"${name.replace(/["\r\n]/g, (character) => encodeURIComponent(character))}"`;

/** Texts arrive as they were written. The runtime's own encoding makes two characters of each line break. */
export async function encodeForm(form: FormData): Promise<EncodedForm> {
  const boundary = `brisquel-${randomUUID()}`;
  const parts = [...form].flatMap(([name, value]) => {
    const head = `--${boundary}\r\nContent-Disposition: form-data; name=${quoted(name)}`;
    if (typeof value === 'string') return [`${head}\r\n\r\n`, value, '\r\n'];
    const type = value.type || 'application/octet-stream';
    return [`${head}; filename=${quoted(value.name)}\r\nContent-Type: ${type}\r\n\r\n`, value, '\r\n'];
  });
  const body = new Blob([...parts, `--${boundary}--\r\n`]);
  return { type: `multipart/form-data; boundary=${boundary}`, bytes: new Uint8Array(await body.arrayBuffer()) };
}
