import Capacitor
import WebKit

/// Lets only the app's own page call the plugins, as Capacitor does on Android. On iOS it would also take calls from a
/// page embedded in an article, and one of the plugins replaces the app's code.
class BridgeViewController: CAPBridgeViewController {
    /// Runs before the page loads, so that no call reaches the handler that is replaced here.
    override func capacitorDidLoad() {
        guard let handler = (bridge as? CapacitorBridge)?.webViewDelegationHandler else { return }
        // Capacitor's name for it: the page calls `webkit.messageHandlers.bridge`.
        let name = "bridge"
        handler.contentController.removeScriptMessageHandler(forName: name)
        handler.contentController.add(MainFrameHandler(handler), name: name)
    }
}

private class MainFrameHandler: NSObject, WKScriptMessageHandler {
    private let handler: WKScriptMessageHandler

    init(_ handler: WKScriptMessageHandler) {
        self.handler = handler
    }

    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        handler.userContentController(userContentController, didReceive: message)
    }
}
