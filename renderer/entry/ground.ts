// What the pages of every window stand on. The order counts: the log hears of whatever fails below, and texts are there
// before anything asks for one.
import './startLog';
import '../app/languages';
import '../app/http/httpClient';
import '../app/store/store';
import '../app/styles/base.css';
