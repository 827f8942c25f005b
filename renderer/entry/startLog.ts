/*
 * Installs runtime error logging, then starts crash reporting, upon import.
 */
import { initializeCrashReporting } from '../app/log/crashReporting';
import { installRendererRuntimeErrorLogging } from '../app/log/runtimeErrors';

installRendererRuntimeErrorLogging();
initializeCrashReporting();
