import { useDispatch, useSelector } from 'react-redux';

import type { RootState } from '@/shell/store/RootState';
import type { AppDispatch } from './storeReference';

export const useCommonDispatch = useDispatch.withTypes<AppDispatch>();
export const useCommonSelector = useSelector.withTypes<RootState>();
