import { NavigationService } from './NavigationService';
import type { RouteName } from './routes';

/** What a person entered on a screen and hasn't saved. */
interface Work {
  /** The key of the screen's route. */
  screen: string | undefined;
  /** Whether there is anything at the moment. */
  isUnsaved: () => boolean;
}

const works = new Set<Work>();

/** Registers the work of a screen, and gives its removal. Screens use `useUnsavedWork`. */
export function watchWork(work: Work): () => void {
  works.add(work);
  return () => void works.delete(work);
}

/** Whether something that was entered would be lost with one of these screens, or else with any that is open. */
export const hasUnsavedWork = (screens?: Work['screen'][]): boolean =>
  [...works].some(({ screen, isUnsaved }) => (!screens || screens.includes(screen)) && isUnsaved());

/** Whether something that was entered would be lost with the screens above a route, or with those of them named here. */
export const hasWorkAbove = (route: RouteName = 'PatientsList', among?: readonly RouteName[]): boolean =>
  hasUnsavedWork(
    NavigationService.listAbove(route)
      .filter(({ name }) => !among || among.includes(name))
      .map(({ key }) => key),
  );
