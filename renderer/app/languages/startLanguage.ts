import { languageOf, readLanguagePreference } from './languagePreference';
import { languageScript } from './languageTexts';

// Runs while the document is read, so that the page's own script finds its texts in place: of all ways to add a
// script, only a written one keeps its turn among the deferred.
document.write(`<script defer src="${languageScript(languageOf(readLanguagePreference()))}"></script>`);
