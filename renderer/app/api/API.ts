import { store } from '../store/store';
import { getEmojiPackDetailAsync, type WorldDetailArgs } from './storeActions';

export const API = {
  /** Never rejects for a failed request: its `code` says what happened. */
  getEmojiPackDetail: (args: Pick<WorldDetailArgs, 'id'>, showError = true) =>
    store.dispatch(getEmojiPackDetailAsync({ ...args, showError })).unwrap(),
};
