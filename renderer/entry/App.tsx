import { Provider } from 'react-redux';
import { HashRouter } from 'react-router';
import { store } from '../app/store/store';
import { ToastAutoDismiss } from '../app/toast/ToastAutoDismiss';
import { ToastArea } from './ToastArea';
import { WindowSwitch } from './WindowSwitch';

/** A change of page is no transition to React: it would give way to every float that moves on the stage. */
export const App = () => (
  <Provider store={store}>
    <HashRouter useTransitions={false}>
      <WindowSwitch />
      <ToastAutoDismiss />
      <ToastArea />
    </HashRouter>
  </Provider>
);
