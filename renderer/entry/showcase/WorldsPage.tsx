/*
 * Shows an index of worlds beside a bench for the chosen one. WorldsPage deals with loading,
 * failure and an empty list, so Worlds has at least one record to work with. The choice is kept in
 * the query of the address and survives a reload; the bench's settings are kept in state and
 * don't.
 */
import { useState } from 'react';
import { useSearchParams } from 'react-router';
import type { WorldCardRecord } from '../../../shared/channels';
import { StatusView } from '../../app/kit';
import { LoadingOrbit } from '../../app/kit/LoadingOrbit';
import { type Bench, START } from './worlds/bench';
import { useWorlds } from './worlds/useWorlds';
import { WorldBench } from './worlds/WorldBench';
import { WorldIndex } from './worlds/WorldIndex';
import './WorldsPage.css';

/**
 * The first record comes as a prop of its own, so that the type already rules out an empty list
 * and the choice has a fallback.
 */
function Worlds({ worlds, first }: { readonly worlds: readonly WorldCardRecord[]; readonly first: WorldCardRecord }) {
  const [query, setQuery] = useSearchParams();
  // Held above WorldBench, whose key mounts it anew for each world: settings kept inside would be
  // lost with every choice.
  const [bench, setBench] = useState<Bench>(START);
  // An id that matches no world falls back to the first one. 'abc', for instance, becomes NaN,
  // which equals nothing.
  const chosen = worlds.find(({ id }) => id === Number(query.get('world'))) ?? first;
  return (
    <div className="bq-worlds" lang="en">
      <WorldIndex
        worlds={worlds}
        chosen={chosen.id}
        onChoose={(id) => setQuery({ world: String(id) }, { replace: true })}
      />
      <WorldBench
        key={chosen.id}
        world={chosen}
        bench={bench}
        onChange={(change) => setBench((current) => ({ ...current, ...change }))}
      />
    </div>
  );
}

/** Every world of the content server, to judge its clock by: in development builds only. */
export function WorldsPage() {
  const worlds = useWorlds();
  if (worlds.status === 'loading') return <LoadingOrbit />;
  if (worlds.status === 'failed') return <StatusView kind="offline" message={worlds.message} />;
  const [first] = worlds.result;
  return first ? <Worlds worlds={worlds.result} first={first} /> : <StatusView kind="empty" />;
}
