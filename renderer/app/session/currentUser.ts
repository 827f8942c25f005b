import * as v from 'valibot';
import { spare } from '../../../shared/records';

const Id = v.union([v.string(), v.number()]);
const Named = v.object({ id: spare(Id), name: spare(v.string()) });

const Name = spare(v.string(), null);

const User = v.object({
  id: Id,
  email: Name,
  firstName: Name,
  lastName: Name,
  provider: spare(v.picklist(['email', 'google', 'apple']), null),
  role: spare(Named, null),
  status: spare(v.union([Id, Named]), null),
});

/** The signed-in person, as the server describes them. */
export type CurrentUser = Readonly<v.InferOutput<typeof User>>;

/** Null for an answer that names nobody. */
export function readCurrentUser(data: unknown): CurrentUser | null {
  const user = v.safeParse(User, data);
  return user.success ? user.output : null;
}
