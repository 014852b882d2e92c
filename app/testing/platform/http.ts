import axios from 'axios';

import { guardAnswers } from '@/platform/http/guardAnswers';
import type { CreateHttp, FrameAddress, OriginOf, RequestAddress } from '@/platform/http/types';
import { adapter } from '../backEnd';

export const createHttp: CreateHttp = (defaults) => guardAnswers(axios.create({ ...defaults, adapter }));
export const requestAddress: RequestAddress = (address) => address;
export const frameAddress: FrameAddress = (address) => address;
export const originOf: OriginOf = (frameOrigin) => frameOrigin;
