import * as v from 'valibot';
import { spare } from '../../../shared/records';

const Id = v.union([v.string(), v.number()]);
const Named = v.object({ id: spare(Id, undefined), name: spare(v.string(), undefined) });

const User = v.object({
  id: Id,
  email: spare(v.string(), null),
  firstName: spare(v.string(), null),
  lastName: spare(v.string(), null),
  provider: spare(v.picklist(['email', 'google', 'apple']), null),
  role: spare(Named, null),
  status: spare(v.union([Id, Named]), null),
});

/** The signed-in person, as the server describes them. */
export type CurrentUser = Readonly<v.InferOutput<typeof User>>;

/** Null for an answer that names nobody. */
export const readCurrentUser = (data: unknown): CurrentUser | null => v.parse(spare(User, null), data);
