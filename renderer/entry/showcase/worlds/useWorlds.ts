/*
 * Reads worlds from the content server and hands them to components as an answer that is loading,
 * failed or there. Checking the status first gives typed access to either the message or the
 * result. One hook reads the whole list once per mount, the other reads a single detail again
 * whenever the id changes.
 */
import { useEffect, useState } from 'react';
import type { WorldCardRecord } from '../../../../shared/channels';
import { API } from '../../../app/api/API';
import { getWorlds } from '../../../app/api/endpoints';
import type { EmojiPackDetail } from '../../../app/api/worldCard';
import { errorMessageOf } from '../../../app/http/clientErrors';

/**
 * Asks for one page after the other, since only the answer tells whether another follows. An error
 * on any page rejects the whole read, so no partial list gets out.
 */
async function readAll(): Promise<readonly WorldCardRecord[]> {
  const worlds: WorldCardRecord[] = [];
  for (let page = 1; ; page += 1) {
    const { data, hasNextPage } = await getWorlds({ page, limit: 100 });
    worlds.push(...data);
    // Sorts by id in place, which is fine for an array made here.
    if (!hasNextPage) return worlds.sort((a, b) => a.id - b.id);
  }
}

type Answer<Result> =
  | { readonly status: 'loading' }
  | { readonly status: 'failed'; readonly message: string }
  | { readonly status: 'there'; readonly result: Result };

/**
 * The default applies when the message is undefined.
 */
const failed = (message = 'No answer'): Answer<never> => ({ status: 'failed', message });

/** Every world of the content server, by number. */
export function useWorlds(): Answer<readonly WorldCardRecord[]> {
  const [answer, setAnswer] = useState<Answer<readonly WorldCardRecord[]>>({ status: 'loading' });
  useEffect(() => {
    readAll().then(
      (result) => setAnswer({ status: 'there', result }),
      (error) => setAnswer(failed(errorMessageOf(error))),
    );
  }, []);
  return answer;
}

export function useWorldDetail(id: number): Answer<EmojiPackDetail> {
  const [answer, setAnswer] = useState<Answer<EmojiPackDetail>>({ status: 'loading' });
  useEffect(() => {
    // Belongs to one run of the effect. When the id changes from 7 to 8, the cleanup clears the
    // flag of the first run, so a late answer for 7 cannot replace that for 8.
    let isCurrent = true;
    API.getEmojiPackDetail({ id }, false).then(({ data, message }) => {
      if (isCurrent) setAnswer(data ? { status: 'there', result: data } : failed(message));
    });
    return () => {
      isCurrent = false;
    };
  }, [id]);
  return answer;
}
