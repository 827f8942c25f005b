import * as v from 'valibot';

/** A list from outside: what is no such item is left out. */
export const listOf = <Item extends v.GenericSchema>(item: Item) =>
  v.pipe(
    v.array(v.unknown()),
    v.transform((items): v.InferOutput<Item>[] =>
      items.flatMap((value) => {
        const read = v.safeParse(item, value);
        return read.success ? [read.output] : [];
      }),
    ),
  );

/** A member that may be missing, null or spoilt without harm to its record. */
export const spare = <Member extends v.GenericSchema, const Fallback>(member: Member, fallback: Fallback) =>
  v.fallback(v.nullish(member, fallback as never), fallback as never) as v.GenericSchema<
    unknown,
    v.InferOutput<Member> | Fallback
  >;
