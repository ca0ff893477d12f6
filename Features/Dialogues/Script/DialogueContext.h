#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

// What the caller of a dialogue gives to its stories, and hears from them.
class DialogueContext : public Object {
public:
    // Lines and answers that are known only now. Stories name them "$explicit.0" and so on.
    std::vector<std::string> ExplicitTexts;
    // A story has a number to tell.
    Event<int> OnExportToken;

    // The building that they talk about.
    DialogueContext& SetTargetBuildingKey(BuildingKey buildingKey);
    // Logs an error when there is none.
    std::string GetTargetBuildingKey() const;
    void ExportToken(int value) const { OnExportToken(value); }
    // The story must not outlast this.
    void BindExternalFunctions(Story& story) const;

private:
    std::optional<BuildingKey> _targetBuildingKey;
};

}
