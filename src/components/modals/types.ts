import type { Dispatch } from '@reduxjs/toolkit';
import type { ComponentProps, ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { EModals } from './constants';

type TClose = () => void;

export type TConfirmParams = {
  title?: string;
  subtitle?: string;
  /** The modal stays until the handler calls `close`. */
  onConfirm?: (close: TClose) => unknown;
  onCancel?: () => unknown;
  /** Base name of a request: while it runs, the confirm button shows a spinner. */
  loadingActionName?: string;
  isLoading?: boolean;
  debounceTime?: number;
  confirmButtonText?: string;
  cancelButtonText?: string;
  showCancelButton?: boolean;
};

export type TConfirmV2Params = Omit<TConfirmParams, 'debounceTime'> & {
  showConfirmButton?: boolean;
  children?: ReactElement | ((props: Record<string, never>) => ReactNode);
};

export type TConfirmV3Params = {
  title?: string;
  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  iconName?: string;
  confirmButton?: readonly {
    title: string;
    event?: (close: TClose, dispatch: Dispatch) => unknown;
    isLoading?: boolean;
  }[];
  onCancel?: () => unknown;
  cancelButtonText?: string;
  showCancelButton?: boolean;
};

export type TBaseModalParams = {
  title?: string;
  subtitle?: string;
  pressedText?: string;
  onPress?: () => unknown;
};

export type TNoticeParams = { title?: string; subtitle?: string; pressedText?: string };

export type TErrorParams = TNoticeParams & {
  traceId?: string;
  /** It has to be read in full, such as what somebody has written and stands nowhere else: nothing is cut off. */
  isWhole?: boolean;
};

export type TFullScreenParams = {
  renderComponent: () => ReactNode;
  needWrapper?: boolean;
  scrollEnabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

export type TSelectDateParams = {
  /** Heard, not seen: what the day is for. */
  title?: string;
  /** Days are "YYYY-MM-DD". */
  selectedDate?: string;
  onSelectedDate: (date: string) => unknown;
  propsCalendar?: Partial<ComponentProps<typeof import('react-native-calendars').Calendar>>;
};

export type TDescriptionDetailsParams = {
  title?: string;
  detailsText?: string;
  showBackButton?: boolean;
};

export type TImagePreviewParams = {
  imageUrl?: string;
  /** A file on the device; goes before the address. */
  imageStoragePath?: string;
  backButtonText?: string;
};

/**
 * What the bodies read. A feature adds its own modal with
 * `declare module '@/components/modals/types' { interface IModalParams { NAME: TParams } }`;
 * a name that isn't listed takes any record.
 */
export interface IModalParams {
  CONFIRM: TConfirmParams;
  CONFIRM_V2: TConfirmV2Params;
  CONFIRM_V3: TConfirmV3Params;
  BASE_MODAL: TBaseModalParams;
  FULLSCREEN: TFullScreenParams;
  SELECT_DATE: TSelectDateParams;
  HANDLE_ERROR: TErrorParams;
  OFFLINE: TNoticeParams;
  DESCRIPTION_DETAILS: TDescriptionDetailsParams;
  IMAGE_PREVIEW: TImagePreviewParams;
}

/** A modal asked for: its name, and the texts and handlers that its body uses. */
export type TModalRequest = {
  [Name in EModals]: {
    name: Name;
    params?: Name extends keyof IModalParams ? IModalParams[Name] : object;
  };
}[EModals];
