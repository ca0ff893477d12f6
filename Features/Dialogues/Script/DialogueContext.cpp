/*
 * Gives a story two functions to call: one reads the building key that the caller has set, the
 * other passes a number to the listeners of OnExportToken.
 */
#include "Features/Dialogues/Script/DialogueContext.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Stories/Story.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger dialogueContextLogger("DialogueContext");
}

DialogueContext& DialogueContext::SetTargetBuildingKey(BuildingKey buildingKey) {
    _targetBuildingKey = std::move(buildingKey);
    return *this;
}

std::string DialogueContext::GetTargetBuildingKey() const {
    if (_targetBuildingKey) return _targetBuildingKey->ToString();
    dialogueContextLogger.Error("TargetBuildingKey가 제공되지 않았는데 얻으려고 시도하였습니다.");
    // The story gets this text in place of a key and can go on.
    return "INVALID_BUILDING_KEY";
}

void DialogueContext::BindExternalFunctions(Story& story) const {
    story.BindExternalFunction(
        "GetTargetBuildingKey", [this] { return GetTargetBuildingKey(); }, StoryLookAhead::Stops);
    // Exporting acts on listeners outside the story, so it must not happen while the story merely
    // looks ahead.
    story.BindExternalFunction("ExportToken", [this](int value) { ExportToken(value); }, StoryLookAhead::Stops);
}

}
