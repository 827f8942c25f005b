const HIDDEN = '[Filtered]';
const DEEPEST = 20;
const SECRET_PARAMETER = /token|code|state/i;
const REMOVED_MEMBER = /^(?:body|data)$/i;
const SECRET_MEMBER = /authorization|cookie|token|password|secret|captcha|email|^(?:code|state)$/i;
/** An attempt begins only where a run of address characters does, so that a long text without an "@" costs no time. */
const EMAIL = /(?<![a-z0-9._%+-])([.%+-]*)\b[a-z0-9._%+-]+@[a-z0-9.-]+\.[a-z]{2,}\b/gi;

const afterQuestionMark = (text: string): string | null =>
  text.includes('?') ? text.slice(text.indexOf('?') + 1) : null;

/** Hides the values that could sign somebody in: "?code=…", "&state=…", "#access_token=…". */
function scrubParameters(text: string): string {
  let scrubbed = '';
  /** What could be a parameter's name if "=" follows; null inside a value. */
  let name: string | null = '';
  let isHiding = false;
  for (const part of text.split(/([=&#])/)) {
    if (part === '&' || part === '#') {
      scrubbed += part;
      name = '';
      isHiding = false;
    } else if (part === '=') {
      if (isHiding) continue;
      isHiding = name !== null && SECRET_PARAMETER.test(name);
      scrubbed += isHiding ? `=${HIDDEN}` : '=';
      name = null;
    } else {
      // A hidden value ends at white space; "=" may belong to it.
      const shown: string = isHiding ? part.replace(/^\S+/, '') : part;
      scrubbed += shown;
      name = name === null ? afterQuestionMark(shown) : shown;
      isHiding &&= shown === '';
    }
  }
  return scrubbed;
}

/** What may leave the machine in a crash report: a copy without secrets, e-mail addresses and contents of requests. */
export function scrub(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return scrubParameters(value).replace(EMAIL, `$1${HIDDEN}`);
  if (typeof value !== 'object' || value === null) return value;
  if (depth > DEEPEST) return HIDDEN;
  if (Array.isArray(value)) return value.map((element) => scrub(element, depth + 1));
  return Object.fromEntries(
    Object.entries(value)
      .filter(([name]) => !REMOVED_MEMBER.test(name))
      .map(([name, member]) => [name, SECRET_MEMBER.test(name) ? HIDDEN : scrub(member, depth + 1)]),
  );
}
