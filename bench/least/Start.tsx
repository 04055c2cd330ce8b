/*
 * Sets up a store, a navigation container and nested navigators around almost empty screens, to
 * give a start of the app something to be compared with. The host name decides whether the first
 * screen is a login button or a home with five tabs. Both are screens of the same root stack,
 * under the same providers.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  NavigationContainer,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { createStackNavigator } from '@react-navigation/stack';
import { configureStore } from '@reduxjs/toolkit';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { Provider, useSelector } from 'react-redux';

/** A store and screens as the app has them, with next to nothing in them: no start can need less. */
const store = configureStore({ reducer: { rows: (rows: string[] = ['One', 'Two']) => rows } });

/**
 * They nest in this order on the way home: the root stack holds the tabs, and each tab holds a
 * stack of its own.
 */
const Root = createNativeStackNavigator();
const Inner = createStackNavigator();
const Tabs = createBottomTabNavigator();

/**
 * "Next" is a screen of the root stack, which is the navigator around this one.
 */
function Login() {
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>();
  return (
    <Pressable style={styles.button} onPress={() => navigate('Next')}>
      <Text>Log In</Text>
    </Pressable>
  );
}

/**
 * The reducer gives its state back as it is, so this is the same array at each render.
 */
function Rows() {
  const rows = useSelector((state: { rows: string[] }) => state.rows);
  return (
    <FlatList
      data={rows}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <Text>{item}</Text>
        </View>
      )}
    />
  );
}

const Stack = () => (
  <Inner.Navigator>
    <Inner.Screen name="Rows" component={Rows} />
  </Inner.Navigator>
);

/**
 * The tabs' own header is hidden, as the inner stack draws one. Tabs are built when they are first
 * opened, so a start builds just the first, "Feed".
 */
const Home = () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }}>
    {['Feed', 'Routines', 'Opportunities', 'Restaurant', 'More'].map((name) => (
      <Tabs.Screen
        key={name}
        name={name}
        component={Stack}
        options={{ tabBarButtonTestID: name }}
      />
    ))}
  </Tabs.Navigator>
);

const Next = () => <Text>Next</Text>;

/** The address says which of the two starts it is. */
const isHome = globalThis.location?.hostname.startsWith('least-home');

/**
 * The choice is made once, when the module loads. Where there is no `location`, it falls to the
 * login.
 */
export const Start = () => (
  <Provider store={store}>
    <NavigationContainer>
      <Root.Navigator screenOptions={{ headerShown: false }}>
        <Root.Screen name="First" component={isHome ? Home : Login} />
        <Root.Screen name="Next" component={Next} />
      </Root.Navigator>
    </NavigationContainer>
  </Provider>
);

const styles = StyleSheet.create({ button: { padding: 100 }, row: { padding: 16 } });
