import { HomeMainTabs } from '@/messagerie/home/HomeMainTabs';
import { PlaceholderScreen } from './PlaceholderScreen';

/** Stands for the first screen of a main tab, from which only the bar leads away. */
export function PlaceholderTabScreen() {
  return (
    <>
      <PlaceholderScreen />
      <HomeMainTabs />
    </>
  );
}
