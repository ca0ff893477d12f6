#pragma once

#include "Base/Records/PlayCondition.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

enum class TriggerBehaviourType {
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

struct TriggerBehaviour {
    TriggerBehaviourType Type = TriggerBehaviourType::Error;
    // The guide, dialogue, popup, log event or feature. Empty where there is none.
    std::string TargetId;

    bool operator==(const TriggerBehaviour&) const = default;
};

// What guides the player runs when something happens.
struct TriggerDataInfo {
    int Key = 0;
    std::optional<PlayCondition> TriggerCondition;
    // All must hold, or nothing runs.
    std::vector<PlayCondition> WhenCondition;
    // The trigger ends when any of these holds.
    std::vector<PlayCondition> DeadCondition;
    std::vector<TriggerBehaviour> Behaviors;
    bool OnceForSession = false;

    static void Describe(Record<TriggerDataInfo>& record);
};

class TriggerDataTable : public RowList<TriggerDataInfo> {
public:
    using RowList::RowList;
};

}

namespace Nimb::Engine {

// A list of the type's name and the target.
template <>
struct JsonForm<Data::TriggerBehaviour> {
    static void Read(JsonReader& reader, Data::TriggerBehaviour& value);
    static void Write(JsonWriter& writer, const Data::TriggerBehaviour& value);
};

}
