/** A picture that is built into the code: import it `with { loader: 'dataurl' }`. */
declare module '*.svg' {
  const address: string;
  export default address;
}
