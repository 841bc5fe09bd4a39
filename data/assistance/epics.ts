import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { requestEpic } from '@/core/request/epics';
import { VORLA_WORK_TUTORIALS, vorlaWorkTutorials } from './actions';
import { HowVorlaWorks } from './documents';

export const fetchVorlaWorkTutorials = requestEpic({
  on: VORLA_WORK_TUTORIALS.FETCH,
  document: HowVorlaWorks,
  done: ({ howVorlaWorks }) => vorlaWorkTutorials.success({ tutorials: howVorlaWorks }),
  failed: ({ error }) => {
    // Nobody waits for the end of this request, and its error would throw the stored tutorials away.
    if (error === null) return null;
    logError(ERRORS.VORLA_WORK_TUTORIALS.FETCH, error, { report: true });
    return vorlaWorkTutorials.error({ error });
  },
});
