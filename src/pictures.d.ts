/** An image that is inlined into the bundle: import it `with { loader: 'dataurl' }`. */
declare module '*.svg' {
  const url: string;
  export default url;
}
