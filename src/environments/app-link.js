// The address of the app itself, with which every link in a message starts. An example: put your own here.
// A script of its own, because the push script needs it where there is no app yet.
const appLinkPrefix = 'pathora://app.uvo.example/';
