import * as v from 'valibot';

/** Says nothing of the value itself: that may be a whole page, or a secret. */
const faultOf = ([issue]: readonly [v.BaseIssue<unknown>, ...unknown[]]): string =>
  `${v.getDotPath(issue) ?? 'all of it'}: expected ${issue.expected ?? issue.type}`;

/** Why items are left out of the record that is being read; a record is read in one go. */
const leftOut = new Set<string>();

/** Reads what comes from outside, and throws when it isn't such a record. `report` hears why items were left out. */
export function readRecord<Schema extends v.GenericSchema>(
  schema: Schema,
  value: unknown,
  report: (faults: readonly string[]) => void,
): v.InferOutput<Schema> {
  leftOut.clear();
  const read = v.safeParse(schema, value);
  if (!read.success) throw new Error(`Unreadable record: ${faultOf(read.issues)}`);
  if (leftOut.size > 0) report([...leftOut]);
  return read.output;
}

/** A list from outside without what is no such item. One that holds nothing else is no such list. */
export const listOf = <Item extends v.GenericSchema>(item: Item) =>
  v.pipe(
    v.array(v.unknown()),
    v.rawTransform(({ dataset: { value }, addIssue, NEVER }): readonly v.InferOutput<Item>[] => {
      const items = value.flatMap((entry) => {
        const read = v.safeParse(item, entry);
        if (!read.success) leftOut.add(faultOf(read.issues));
        return read.success ? [read.output] : [];
      });
      if (items.length > 0 || value.length === 0) return items;
      addIssue({ expected: 'readable items' });
      return NEVER;
    }),
  );

/** What its record is there for: it may be missing or null, but a spoilt one is no empty one, and spoils the record. */
export const listOrNone = <Item extends v.GenericSchema>(item: Item) => v.nullish(listOf(item), []);

/** A member that may be missing, null or spoilt without harm to its record. It is `usual` then, or not there. */
export function spare<Member extends v.GenericSchema>(
  member: Member,
): v.OptionalSchema<v.GenericSchema<unknown, v.InferOutput<Member>>, undefined>;
export function spare<Member extends v.GenericSchema, Usual extends v.InferOutput<Member> | null>(
  member: Member,
  usual: Usual,
): v.GenericSchema<unknown, v.InferOutput<Member> | Usual>;
export function spare(member: v.GenericSchema, usual?: unknown): v.OptionalSchema<v.GenericSchema, undefined> {
  return v.optional(v.fallback(member, usual), usual as undefined);
}

/** A record of nothing but spare members: one of them at least has to be there. */
export const someOf = <Entries extends v.ObjectEntries>(entries: Entries) =>
  v.pipe(
    v.unknown(),
    v.rawCheck(({ dataset: { value }, addIssue }) => {
      const members = (value ?? {}) as Readonly<Record<string, unknown>>;
      if (Object.keys(entries).every((name) => members[name] == null)) addIssue({ expected: 'known members' });
    }),
    v.object(entries),
  );
