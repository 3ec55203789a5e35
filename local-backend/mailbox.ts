type Reader = (to: string, text: string) => void;

let read: Reader = () => undefined;

/** Nobody gets the messages of this server: whoever runs it can read them along. */
export const readMessages = (reader: Reader): void => {
  read = reader;
};

export const sendMessage: Reader = (to, text) => read(to, text);
