import type { RouteProp } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

/** Every route with its parameters. Each area adds its own to this interface, in a file `routes.ts`. */
export interface Routes {
  Login: undefined;
  UserPairing: undefined;
  Home: undefined;
  HomeTab: undefined;
  MessagerieTab: undefined;
  PortailTab: undefined;
  Patients: undefined;
}

export type RouteName = keyof Routes;

/** The routes as a plain type: React Navigation doesn't accept an interface. */
export type RouteList = { [Name in RouteName]: Routes[Name] };

export type ParamsOf<Name extends RouteName> = NonNullable<Routes[Name]>;

/** A route with its parameters; they can be left out only where the route needs none. */
export type RouteTarget<Names extends RouteName = RouteName> = {
  [Name in Names]: undefined extends Routes[Name]
    ? { name: Name; params?: Routes[Name] }
    : { name: Name; params: Routes[Name] };
}[Names];

export type Target = RouteTarget | { [Name in RouteName]: undefined extends Routes[Name] ? Name : never }[RouteName];

/** The parameters under which a screen publishes what its header's buttons do (`useHeaderActions`). */
export type Published<Names extends string> = Partial<Record<Names, () => void>>;

/** The names of the parameters that a header's button can call. */
export type ActionOf<Params> = {
  [Key in keyof Params & string]: NonNullable<Params[Key]> extends () => unknown ? Key : never;
}[keyof Params & string];

export interface ScreenProps<Name extends RouteName> {
  route: RouteProp<RouteList, Name>;
  navigation: StackNavigationProp<RouteList, Name>;
}

declare global {
  namespace ReactNavigation {
    // eslint-disable-next-line @typescript-eslint/no-empty-object-type
    interface RootParamList extends RouteList {}
  }
}
