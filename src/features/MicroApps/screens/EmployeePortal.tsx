/*
 * Shows the employee portal as a tab. EmployeePortal waits for the list of micro-apps, picks the
 * portal from it and works out the address; Portal then shows the page and answers its requests
 * for a token. A token goes from useTokenHandOver to the page through the page ref, so it can only
 * arrive while the page is mounted.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { type TWebViewHandle, WebPage } from '@/components/WebPage';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { microAppsFetch } from '../actions';
import { readRequest, smallBridge } from '../bridge';
import { placeIn } from '../open';
import { isEmployeePortal, selectMicroApps } from '../selectors';
import type { TEmployeePortalParams, TMicroApp } from '../types';
import { useTokenHandOver } from '../useTokenHandOver';

/** The portal lets in only those who come from this app. */
const USER_AGENT = 'DROVBOT';

/** A team member's tab: what the maker has for its people. */
export function EmployeePortal() {
  const { top } = useSafeAreaInsets();
  // A tab opened by hand has no params. The target is undefined then, and placeIn gives the
  // portal's first page.
  const target =
    useRoute<RouteProp<TEmployeePortalParams, 'TeamMemberAppEmployeePortal'>>().params?.target;
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <Loaded data={useSelector(selectMicroApps)} {...useRequest(microAppsFetch)} onlyMissing>
        {(microApps) => {
          // A loaded list without a portal, or a portal without an address, ends in the empty
          // screen.
          const portal = microApps.find(isEmployeePortal);
          return portal?.mappLocation ? (
            <Portal portal={portal} url={placeIn(portal, target)} />
          ) : (
            <EmptyScreenList
              icon={AppIcons.SetupPhone}
              iconWidth={150}
              iconHeight={150}
              title={translate('mobile.vendorTools.ostrel.noConfiguration')}
            />
          );
        }}
      </Loaded>
    </View>
  );
}

function Portal({ portal, url }: { portal: TMicroApp; url: string }) {
  const page = useRef<TWebViewHandle>(null);
  const [isLoading, setIsLoading] = useState(true);
  // The ref is read when there is something to send, not when the hook is called, since at the
  // first render it is still null.
  const handOver = useTokenHandOver((text) => page.current?.postMessage(text), false);
  return (
    <View style={styles.screen}>
      <WebPage
        ref={page}
        url={url}
        testID="EmployeePortal"
        userAgent={USER_AGENT}
        injectedScript={smallBridge}
        onLoadEnd={() => setIsLoading(false)}
        onMessage={(text) => {
          // Text that can't be read as a request is dropped here, like requests of other types.
          if (readRequest(text)?.type !== 'AUTHENTICATE') return;
          // Passed as a function because the token comes later: React sets the ref to null when
          // the page unmounts, so the answer is right at the time of asking.
          handOver({ microApp: portal, isOpen: () => page.current !== null });
        }}
      />
      {isLoading && <LoadingOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white } });
