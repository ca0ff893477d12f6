#pragma once

#include <optional>
#include <string>

#include "Base/Records/TriggerBehaviour.h"
#include "Base/Time/GameDate.h"
#include "Base/Types/PlayEventType.h"
#include "Engine/Core/Event.h"
#include "Engine/Input/TouchManager.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// What a play event is about: a number or a text.
struct PlayEventArgs {
    static constexpr int NoNumber = std::numeric_limits<int>::max();

    PlayEventArgs(int argInt0, std::optional<std::string> argStr0 = {}) : ArgInt0(argInt0), ArgStr0(argStr0) {}
    PlayEventArgs(std::string argStr0) : PlayEventArgs(NoNumber, std::move(argStr0)) {}

    std::string ToString() const;

    int ArgInt0;
    std::optional<std::string> ArgStr0;
};

// Where features hear of each other without knowing each other. Lives as long as the process, so listeners that do not
// must leave.
class GlobalEventBus : public Object {
public:
    Event<SceneObject&> OnPopupOpen;
    // How many stay open.
    Event<int> OnPopupClose;
    Event<> OnPopupCloseAll;
    // By their names. The last one is empty when no panel is open any more.
    Event<const std::string&> OnPanelOpen;
    Event<const std::string&> OnPanelClose;
    Event<const std::string&> OnActivePanelChanged;
    Event<> OnTouchGuideOpen;
    Event<> OnTouchGuideClose;
    Event<const TriggerBehaviour&> OnBeforeExecuteTriggerBehaviour;
    Event<const TriggerBehaviour&> OnAfterExecuteTriggerBehaviour;
    Event<PlayEventType, const std::optional<PlayEventArgs>&> OnPlayEvent;
    // The day that begins.
    Event<GameDate> OnGameDatePassed;
    // Whether a touch guide or a popup is open, and the fingers.
    Event<bool, const TouchPointers&> OnPressUILayer;

    void InvokePlayEvent(PlayEventType eventType, std::optional<PlayEventArgs> args = {});
};

}
