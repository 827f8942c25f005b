/*
 * Shows `FishParade` by itself and holds its fish in local state, so that a change made in the row
 * comes back to it as its new `fish`.
 */
import { createInstance } from 'i18next';
import { useState } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { I18nextProvider } from 'react-i18next';
import { allFish } from '../../../shared/restReminder/flySettings';
import { FishParade } from '../parade/FishParade';

/** The row of fish alone, with texts that are their own keys. */
function Parade() {
  const [fish, setFish] = useState(allFish);
  return (
    <div style={{ position: 'fixed', inset: '0 0 60px' }}>
      <FishParade fish={fish} onChange={setFish} />
    </div>
  );
}

const i18n = createInstance();
// Without resources i18next returns the key; with both separators off, dots and colons stay part
// of it.
i18n.init({ lng: 'en', resources: {}, initAsync: false, keySeparator: false, nsSeparator: false });
const place = document.createElement('div');
document.body.append(place);
flushSync(() =>
  createRoot(place).render(
    <I18nextProvider i18n={i18n}>
      <Parade />
    </I18nextProvider>,
  ),
);
