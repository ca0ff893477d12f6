#pragma once

#include "Base/Scenes/Triggers.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/WhileEnabled.h"

// What templates need of the back key.
namespace Nimb::Framework {

struct BackKeyIgnoreBehaviour : WhileEnabled<BackKeyIgnoreFlag> {};
// Lets the key through, whoever else ignores it.
struct MuteBackKeyIgnoreBehaviour
    : WhileEnabled<BackKeyIgnoreFlag, &BackKeyIgnoreFlag::SetMute, &BackKeyIgnoreFlag::UnsetMute> {};

// Keeps the key from all that is older on its handler.
class BackKeyBlockBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<BackKeyBlockBehaviour>& record);

private:
    BackKeyHandler* _backKeyHandler = nullptr;
};

// Does what its template lists when the key is pressed.
class BackKeyTriggerBehaviour : public TriggerBehaviourBase {
public:
    // By itself when it is enabled, unless it gets its handler later.
    void Activate();

    void OnEnable() override { Activate(); }
    void OnStart() override { Activate(); }
    void OnDisable() override { Deactivate(); }
    void OnDestroy() override { Deactivate(); }
    static void Describe(ComponentRecord<BackKeyTriggerBehaviour>& record);

private:
    void Deactivate();

    BackKeyHandler* _backKeyHandler = nullptr;
    bool _isActivated = false;
};

}
