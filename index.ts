import { registerRootComponent } from 'expo';

import { App } from './src/app/App';
import { repeatLastStart } from './src/core/http/earlyRequests';
import { initSentry } from './src/core/reporting/errorReports';
import { takeAnswersWhileAway } from './src/platform/answers';
import { initProps } from './src/ui/Text';

takeAnswersWhileAway();
void repeatLastStart();
initProps();
initSentry();
registerRootComponent(App);
