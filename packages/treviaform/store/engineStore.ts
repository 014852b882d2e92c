import { combineReducers, legacy_createStore } from '@reduxjs/toolkit';
import { createContext, useContext, useSyncExternalStore } from 'react';

import { type Call, callService, type ServiceFunctions } from '../services/callService';
import { communicatorReducer, type CommunicatorState } from './communicatorReducer';

export const createStore = () => legacy_createStore(combineReducers({ communicator: communicatorReducer }));

export type EngineStore = ReturnType<typeof createStore>;

/**
 * A context of its own, not that of react-redux: the host's components inside a field must still find the host's store.
 */
export const EngineStoreContext = createContext<EngineStore | undefined>(undefined);

export function useEngineStore(): EngineStore {
  const store = useContext(EngineStoreContext);
  if (!store) throw new Error('A part of a form stands outside TreviaClient');
  return store;
}

export function useEngine<Value>(select: (state: CommunicatorState) => Value): Value {
  const store = useEngineStore();
  return useSyncExternalStore(store.subscribe, () => select(store.getState().communicator));
}

export const useHasConnection = () => useEngine((state) => state.hasConnection === true);

/** Calls a service of the host, with the services and the connection of that moment. */
export function useCall(): Call {
  const store = useEngineStore();
  return (key, argument) => {
    const { services, hasConnection } = store.getState().communicator;
    const functions: ServiceFunctions = services;
    return callService(functions[key], argument, hasConnection);
  };
}
