import { setNewsCategories } from '../patient/patientSlice';
import { usePatientLoad } from '../patient/useOpenPatient';
import { NewsService } from './NewsService';

/** Loads the categories of notes. They give the icons of the news, and are chosen for a new note. */
export const useNewsCategories = (isEnabled = true) =>
  usePatientLoad({
    name: 'Add Note Categories',
    ask: async () => (await new NewsService().getPatientNewsCategories()).data,
    storeWith: (categories) => setNewsCategories(categories.map((one) => ({ ...one, Value: one.Id }))),
    isEnabled,
    isQuiet: true,
  });
