/*
 * Runs the back key's action from a control instead of the keyboard. While the key is ignored it
 * alerts the player and throws, with the control's path and those who ignore the key in the
 * message.
 */
#include "Framework/System/BackKey/BackKeyInvokeActionBehaviour.h"

#include "Base/Scenes/Transforms.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/BackKey/BackKeyManager.h"
#include "Framework/System/IAlert.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<BackKeyInvokeActionBehaviour> registeredBackKeyInvokeActionBehaviour;
}

void BackKeyInvokeActionBehaviour::Execute() {
    if (*_backKeyIgnoreFlag) {
        _alert->Pop(TextKey("$client.Tutorial.AlertFeatureLocked"));
        throw BackKeyIgnoredException("백키가 눌렸으나 BackKeyIgnoreFlag가 켜져있습니다.\nPath: " +
                                      GetPath(GetTransform()) + "\nKeys: " + _backKeyIgnoreFlag->ToString());
    }
    // The flag was checked above, so this goes straight to ForceInvoke. Without a manager nothing
    // happens.
    if (_backKeyInvoker) _backKeyInvoker->ForceInvoke();
}

void BackKeyInvokeActionBehaviour::Describe(ComponentRecord<BackKeyInvokeActionBehaviour>& record) {
    using Self = BackKeyInvokeActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_alert, &Self::_backKeyIgnoreFlag, &Self::_backKeyInvoker>();
}

}
