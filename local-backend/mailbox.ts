type Reader = (to: string, text: string) => void;

let read: Reader = () => undefined;

/** This server sends no real messages; a reader such as the terminal log gets them instead. */
export const readMessages = (reader: Reader): void => {
  read = reader;
};

export const sendMessage: Reader = (to, text) => read(to, text);
