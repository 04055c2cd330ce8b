import { useEffect, useState } from 'react';
import { push } from '@/platform/push';
import { SettingsValue } from './SettingsSection';

/** The address of this device for push messages. */
export function NotificationViewer() {
  const [token, setToken] = useState('');
  useEffect(() => {
    push.getToken().then(setToken, () => undefined);
  }, []);
  return <SettingsValue label="FCM TOKEN:" value={token || 'Token not found'} />;
}
