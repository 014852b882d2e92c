import axios from 'axios';

import { guardAnswers } from './guardAnswers';
import type { CreateHttp, FrameAddress, OriginOf, RequestAddress } from './types';

export const createHttp: CreateHttp = (defaults) => guardAnswers(axios.create(defaults));

export const requestAddress: RequestAddress = (address) => address;

export const frameAddress: FrameAddress = (address) => address;

export const originOf: OriginOf = (frameOrigin) => frameOrigin;
