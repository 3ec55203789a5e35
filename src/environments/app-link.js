// The app's own URL prefix, with which every link in a message starts. An example: put your own here. It is a
// separate script, because the push script needs it before the app has started.
const appLinkPrefix = 'pathora://app.uvo.example/';
