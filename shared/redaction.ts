const SECRET_NAME_PARTS = ['authorization', 'token', 'password', 'secret', 'cookie', 'captcha'];
const SECRET_TEXT_NAMES = ['code', 'hash'];

function isSecret(name: string, value: unknown): boolean {
  const plainName = name.toLowerCase().replace(/[^a-z0-9]/g, '');
  return (
    SECRET_NAME_PARTS.some((part) => plainName.includes(part)) ||
    (typeof value === 'string' && SECRET_TEXT_NAMES.includes(plainName))
  );
}

function parseJsonContainer(text: string): unknown {
  const trimmed = text.trim();
  if (!trimmed.startsWith('{') && !trimmed.startsWith('[')) return undefined;
  try {
    return JSON.parse(trimmed);
  } catch {
    return undefined;
  }
}

function hasJsonForm(value: object): value is { toJSON(): unknown } {
  return 'toJSON' in value && typeof value.toJSON === 'function';
}

/**
 * A copy that may be logged: members with a secret's name are hidden, also inside JSON texts, and nesting ends at
 * `limit`. Callers pass the value alone.
 */
export function redactSensitive(value: unknown, limit = 5, depth = 0): unknown {
  if (typeof value === 'string') {
    const parsed = parseJsonContainer(value);
    return parsed === undefined ? value : redactSensitive(parsed, limit, depth);
  }
  if (typeof value !== 'object' || value === null) return value;
  if (depth >= limit) return '[Truncated]';
  if (value instanceof Error) return { name: value.name, message: value.message, stack: value.stack };

  const redactMember = (member: unknown) => redactSensitive(member, limit, depth + 1);
  if (Array.isArray(value)) return value.map(redactMember);

  const content = hasJsonForm(value) ? value.toJSON() : value;
  if (typeof content !== 'object' || content === null) return content;
  if (Array.isArray(content)) return content.map(redactMember);
  return Object.fromEntries(
    Object.entries(content).map(([name, member]) => [
      name,
      isSecret(name, member) ? '[REDACTED]' : redactMember(member),
    ]),
  );
}
