// The crash reporter's channel comes first, so that it also hears of what fails below.
import '@sentry/electron/preload';
import './connector';
import '../../bridge';
