/** A font file; the bundler gives its address. */
declare module '*.woff2' {
  const address: string;
  export default address;
}

/** A program for the browser; the bundler gives its address. */
declare module '*.wasm' {
  const address: string;
  export default address;
}

/** The keys of all texts. Those are put together in the app, which nothing imports. */
type TTextKey = import('@/app/texts').TKeyOfAll;
