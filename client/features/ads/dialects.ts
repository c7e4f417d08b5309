import type { VideoError, VideoResult } from '#host/family/video';
import { AdFailCustomCode } from './ad-types';

/** How each app tells that a video failed or was watched. */

export interface Failure {
  code: number;
  text?: string;
}

const { Unknown } = AdFailCustomCode;

export const usualError = (error?: VideoError): Failure => ({ code: error?.errCode ?? Unknown, text: error?.errMsg });

export const kuaishouError = (error?: VideoError): Failure => ({ code: error?.code ?? Unknown, text: error?.msg });

export const alipayError = (error?: VideoError): Failure => ({
  code: Number(error?.error) || Unknown,
  text: error?.errorMessage,
});

/** JD passes on the answer of its own server. */
export function jdError(told?: VideoError): Failure {
  try {
    const { error } = JSON.parse(told?.errMsg ?? '{}');
    return { code: error?.code ?? Unknown, text: error?.errorMessage ?? '' };
  } catch {
    return { code: Unknown, text: told?.errMsg };
  }
}

export const hasEndedInDouyin = (result?: VideoResult): boolean => !result || Boolean(result.count || result.isEnded);

export const hasEndedInJd = (result?: VideoResult): boolean => result?.isCompleted === true;

/** For apps in which a video without a result wasn't watched. */
export const hasSurelyEnded = (result?: VideoResult): boolean => result?.isEnded === true;
