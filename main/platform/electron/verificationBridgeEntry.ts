import './connector';
import '../../account/verificationBridge';
