import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { type ComponentType, type ReactNode, useState } from 'react';

import type { ActionOf, ParamsOf, RouteName, ScreenProps } from '@/core/navigation/routes';
import { logError } from '@/platform/log';
import { Fallback } from '@/ui/frame/Fallback';
import { getText } from '@/ui/header/getText';
import { HeaderGlyph } from '@/ui/header/HeaderGlyph';
import type { GlyphName } from '@/ui/icons/Glyph';
import { stackScreenLayout } from './screenLayout';
import { headerButtons, noBack } from './standardHeader';

export interface HeaderButton<Action extends string> {
  glyph: GlyphName;
  label: string;
  /** The route parameter in which the screen stores the button's function. */
  calls: Action;
  solid?: boolean;
}

interface Line<Params, Action extends string, Props> {
  /** A function, so that the screen's module is evaluated only when the route first opens. */
  screen: () => ComponentType<Props>;
  initialParams?: Partial<Params>;
  title?: string | ((params: Params) => string | null | undefined);
  buttons?: Buttons<Action> | ((params: Params) => Buttons<Action>);
  /** The function that the back arrow calls, in place of going back. */
  back?: Action;
  options?: StackNavigationOptions | ((params: Params) => StackNavigationOptions);
  /** Identifies the record that the screen shows. Another record opens above it, and what was typed here stays. */
  getId?: (params: Params) => string;
}

/** The buttons of a header. An entry that is false is left out. */
type Buttons<Action extends string> = (HeaderButton<Action> | false | null | undefined)[];

/** The screens of a stack, one line each. The stack starts with the first one. */
export type RouteTable = { [Name in RouteName]?: Line<ParamsOf<Name>, ActionOf<ParamsOf<Name>>, ScreenProps<Name>> };

type AnyParams = Record<string, unknown>;
type AnyLine = Line<AnyParams, string, object>;

const button =
  (glyph: GlyphName, usualLabel: string) =>
  <Action extends string>(calls: Action, label = usualLabel): HeaderButton<Action> => ({ glyph, label, calls });

export const check = button('check', 'Valider');
export const save = button('save', 'Enregistrer');
export const trash = button('trash', 'Supprimer');
export const plus = button('plus', 'Ajouter');

/** Reads what a line says of its header. An error there must not take the whole stack along. */
function readLine<Value>(read: () => Value, otherwise: NoInfer<Value>): Value {
  try {
    return read();
  } catch (error) {
    logError('A header could not be read', error);
    return otherwise;
  }
}

const listButtons = ({ buttons = [] }: AnyLine, params: AnyParams) =>
  (typeof buttons === 'function' ? readLine(() => buttons(params), []) : buttons).filter((entry) => !!entry);

function optionsOf(line: AnyLine, params: AnyParams): StackNavigationOptions {
  const { title, back, options } = line;
  const draw = ({ glyph, label, calls, solid }: HeaderButton<string>) => (
    <HeaderGlyph key={calls} name={glyph} label={label} solid={solid} onPress={params[calls] as () => void} />
  );
  const offered = listButtons(line, params);
  const readTitle = () => (typeof title === 'function' ? title(params) : title && getText(title));
  return {
    ...(title !== undefined && { title: readLine(readTitle, '') ?? '' }),
    ...(back && { headerLeft: () => draw({ glyph: 'arrow-left', label: 'Retour', calls: back }) }),
    ...(offered.length > 0 && headerButtons(offered.map(draw))),
    ...(typeof options === 'function' ? readLine(() => options(params), {}) : options),
  };
}

type Draw<Props> = (props: Props) => ReactNode;

function confine<Props>(draw: Draw<Props>): Draw<Props> {
  return function Confined(props) {
    return <HeaderPart draw={() => draw(props)} />;
  };
}

/** Draws the parts of a header so that an error in one of them leaves the others and the screen. */
function confineHeader({ headerTitle, headerLeft, headerRight, ...options }: StackNavigationOptions) {
  return {
    ...options,
    headerTitle: typeof headerTitle === 'function' ? confine(headerTitle) : headerTitle,
    headerLeft: headerLeft && headerLeft !== noBack ? confine(headerLeft) : headerLeft,
    headerRight: headerRight && confine(headerRight),
  };
}

function HeaderPart({ draw }: { draw: () => ReactNode }) {
  const [attempt, setAttempt] = useState(1);
  const retry = <HeaderGlyph name="sync" label="Réessayer" onPress={() => setAttempt(attempt + 1)} />;
  return (
    <Fallback record={attempt} fallback={retry}>
      <Drawn draw={draw} />
    </Fallback>
  );
}

/** A component, so that an error in `draw` is caught by the `Fallback` around it. */
const Drawn = ({ draw }: { draw: () => ReactNode }) => draw();

const Stack = createStackNavigator();

interface RouteStackProps {
  routes: RouteTable;
  initialRouteName?: RouteName;
  screenOptions: StackNavigationOptions;
}

/** Makes a stack navigator from a table of routes. */
export function RouteStack({ routes, initialRouteName, screenOptions }: RouteStackProps) {
  return (
    <Stack.Navigator initialRouteName={initialRouteName} screenOptions={screenOptions} screenLayout={stackScreenLayout}>
      {Object.entries(routes as Record<string, AnyLine>).map(([name, line]) => (
        <Stack.Screen
          key={name}
          name={name}
          getComponent={line.screen}
          initialParams={line.initialParams}
          getId={line.getId && (({ params }) => line.getId?.({ ...params }))}
          options={({ route }: { route: RouteProp<ParamListBase> }) =>
            confineHeader({ ...screenOptions, ...optionsOf(line, { ...route.params }) })
          }
        />
      ))}
    </Stack.Navigator>
  );
}
