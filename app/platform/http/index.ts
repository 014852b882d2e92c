import axios from 'axios';

import type { CreateHttp, FrameAddress, OriginOf, RoadTo } from './types';

export const createHttp: CreateHttp = (defaults) => axios.create(defaults);

export const roadTo: RoadTo = (address) => address;

export const frameAddress: FrameAddress = (address) => address;

export const originOf: OriginOf = (frameOrigin) => frameOrigin;
