import { useEffect, useRef } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { openModal, withdrawModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { microAppAuthorization, microAppConfirmation } from './actions';
import { authorizationDenied, tokenReceived } from './bridge';
import { selectIsAuthorized } from './selectors';
import type { TMicroApp } from './types';

/**
 * Gives a micro-app's page the token by which it knows the user; `post` reaches that page only, and
 * nobody once it has gone. Who hasn't agreed yet is asked, unless the micro-app is part of this app.
 */
export function useTokenHandOver(post: (text: string) => void, mustAsk = true) {
  const dispatch = useDispatch();
  const { getState } = useStore<Parameters<typeof selectIsAuthorized>[0]>();
  const brand = useSelector(selectPrimaryBrand);
  const { current: questions } = useRef<object[]>([]);
  const isAsking = useRef(false);
  // Over another page, the user would take the question for that one's.
  useEffect(
    () => () => {
      for (const question of questions) dispatch(withdrawModal(question));
    },
    [dispatch, questions],
  );

  return ({ microApp, isOpen }: { microApp: TMicroApp; isOpen: () => boolean }) => {
    // A page that asks on and on is told once.
    if (isAsking.current) return;
    isAsking.current = true;
    const answer = (text: string) => {
      isAsking.current = false;
      post(text);
    };
    const { mappId } = microApp;
    const isAuthorized = selectIsAuthorized(getState(), microApp);
    const onDeny = () => answer(authorizationDenied);
    const confirm = (mappToken: string, close?: () => void, onFail?: () => void) =>
      dispatch(
        microAppConfirmation.request(
          { mappToken },
          {
            mappId,
            onToken: (confirmed) => {
              answer(tokenReceived(confirmed, brand));
              close?.();
            },
            onFail: () => {
              onDeny();
              onFail?.();
            },
          },
        ),
      );
    const onToken = (mappToken: string) => {
      // Nobody is asked for a page that they have closed.
      if (!isOpen()) {
        isAsking.current = false;
        return;
      }
      if (isAuthorized) answer(tokenReceived(mappToken, mustAsk ? brand : undefined));
      else if (mustAsk) {
        const params = {
          microApp,
          onConfirm: (close: () => void, onFail: () => void) => confirm(mappToken, close, onFail),
          onDeny,
        };
        questions.push(params);
        dispatch(openModal({ name: EModals.AUTHORIZE_MAPP, params }));
      } else confirm(mappToken);
    };
    const onFail = () => {
      isAsking.current = false;
    };
    dispatch(microAppAuthorization.request(undefined, { mappId, onToken, onFail }));
  };
}
