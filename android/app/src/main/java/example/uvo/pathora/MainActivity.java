package example.uvo.pathora;

import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {}
