import { createInstance } from 'i18next';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { I18nextProvider } from 'react-i18next';
import { resources } from '../../app/languages/resources';
import '../../app/styles/base.css';
import { FlyTimerControls } from '../page/FlyTimerControls';

const nothing = () => {};

/** The buttons of a cycle that runs and of one that rests, in every language, as wide as in the smallest window. */
const rows = Object.keys(resources).map((language) => {
  const i18n = createInstance();
  i18n.init({ lng: language, resources, initAsync: false, keySeparator: false, nsSeparator: false });
  return (
    <I18nextProvider key={language} i18n={i18n}>
      {[false, true].map((paused) => (
        <div key={String(paused)} lang={language} style={{ width: 280 }}>
          <FlyTimerControls status={{ phase: 'work', paused }} disabled={false} onStart={nothing} run={nothing}>
            {null}
          </FlyTimerControls>
        </div>
      ))}
    </I18nextProvider>
  );
});

const place = document.createElement('div');
document.body.append(place);
flushSync(() => createRoot(place).render(rows));
