#pragma once

#include <functional>
#include <optional>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"

namespace Nimb::Game {

// The film over a restricted area that was restored. Its timeline calls the handlers, and pauses for the dialogue.
// Until then the player can do nothing.
class RestrictAreaLongTake : public Component {
public:
    using PlayDialogue = std::function<Task<>()>;

    Task<> PlayAsync(std::function<void()> changeRestrictCorePropEvent, PlayDialogue playDialogueAsync, Quaternion rot);

    void HandleOnChangeRestrictCoreProp() { _changeRestrictCorePropEvent(); }
    void HandleOnPlayDialogue();

    void OnDisable() override { _ignoredInput.reset(); }
    static void Describe(ComponentRecord<RestrictAreaLongTake>& record);

private:
    Task<> PlayDialogueAsync();

    Handle<Director> _timeline;
    Handle<Transform> _siteRoot;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    std::optional<Framework::InputIgnoreFlagScope> _ignoredInput;
    std::function<void()> _changeRestrictCorePropEvent;
    PlayDialogue _playDialogueTask;
};

}
