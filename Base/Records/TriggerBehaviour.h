#pragma once

#include <optional>
#include <string>

#include "Engine/Records/JsonForm.h"

namespace Nimb::Base {

enum class TriggerBehaviourType {
    // Also what a type that this client does not know is read as.
    Error,
    PlayDialogue,
    ShowTouchGuide,
    ShowDragGuide,
    ShowMessageGuide,
    SceneObjectMod_Apply_Deactivate,
    SceneObjectMod_Erase_Deactivate,
    ShowTemplatePopup,
    ShowContentsGuide_CloseEndOnly,
    ShowContentsGuide_CloseAnyPage,
    CloseUIAndGoToRoamingMode,
    ShowStoreReviewPopup,
    FunnelLog,
    AppsFlyerLog,
    TemporaryUnlock,
};

// What the game does when a trigger of the data tables fires.
struct TriggerBehaviour {
    TriggerBehaviourType Type = TriggerBehaviourType::Error;
    // The guide, dialogue, popup, log event or feature.
    std::optional<std::string> TargetId;

    bool operator==(const TriggerBehaviour&) const = default;
};

}

namespace Nimb::Engine {

// A list of the type's name and the target, which can be null.
template <>
struct JsonForm<Base::TriggerBehaviour> {
    static void Read(JsonReader& reader, Base::TriggerBehaviour& value);
    static void Write(JsonWriter& writer, const Base::TriggerBehaviour& value);
};

}
