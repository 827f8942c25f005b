/*
 * Mounts one React root in a new main element and puts a global function on the page that renders
 * the reveal of a given title. The callbacks do nothing and the world's other data is fixed, so
 * only the title differs between two calls. The store is the app's own, while the router keeps its
 * history in memory.
 */
import '../../../app/languages';
import '../../../app/styles/base.css';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { MemoryRouter } from 'react-router';
import { toWorldCard } from '../../../app/api/worldCard';
import { store } from '../../../app/store/store';
import { RevealActions } from '../RevealActions';
import { RevealView } from '../RevealView';

declare global {
  /** Shows the reveal of a world with that name to a guest, who has the most buttons. */
  var reveal: (title: string) => void;
}

const root = createRoot(document.body.appendChild(document.createElement('main')));
const nothing = () => {};
const ways = { onBack: nothing, onAgain: nothing, onDetail: nothing };
const actions = { onPlace: nothing, onFullscreen: nothing, onShowDesk: nothing, onTrial: nothing, onKeep: nothing };

// With flushSync the DOM is updated before the call returns, so a caller can look at it at once.
// The key builds a new view for a new title instead of updating the last one.
globalThis.reveal = (title) =>
  flushSync(() =>
    root.render(
      <Provider store={store}>
        <MemoryRouter>
          <RevealView
            key={title}
            world={toWorldCard({ id: 7, title, subtitle: 'Subtitle' })}
            twist={2}
            fresh={false}
            burst={null}
            category="Category"
            {...ways}
          >
            <RevealActions signedIn={false} onDesk={false} keepStatus="idle" {...actions} onAgain={nothing} />
          </RevealView>
        </MemoryRouter>
      </Provider>,
    ),
  );
