#pragma once

#include <string>
#include <string_view>

#include "Base/Records/BuildingBlueprint.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Structures/Fwd.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

// Reads how buildings are put up. What is missing is logged and has no steps.
class BlueprintLoader : public Object {
public:
    BlueprintLoader(const PathTranslator& pathTranslator, const BuildTutorialTable& tutorialTable)
        : _pathTranslator(pathTranslator), _tutorialTable(tutorialTable) {}

    BuildingBlueprint Load(std::string_view filenameWithoutExt) const;
    BuildingBlueprint LoadPresetBlueprint(std::string_view filenameWithoutExt) const;
    // The tutorial table tells which steps play by themselves.
    BuildingBlueprint LoadTutorialBlueprint(const std::string& filenameWithoutExt) const;
    bool CheckBuildingTutorialExists(std::string_view pathWithoutExt) const;

private:
    const PathTranslator& _pathTranslator;
    const BuildTutorialTable& _tutorialTable;
};

}
