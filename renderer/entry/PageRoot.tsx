import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { store } from '../app/store/store';
import { ToastAutoDismiss } from '../app/toast/ToastAutoDismiss';
import { ToastArea } from './ToastArea';

/** Around whatever a window shows. */
export const PageRoot = ({ children }: { readonly children: ReactNode }) => (
  <Provider store={store}>
    {children}
    <ToastAutoDismiss />
    <ToastArea />
  </Provider>
);
