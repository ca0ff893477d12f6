/*
 * Turns blueprint files into building blueprints, and for tutorials combines them with the
 * tutorial table. Both special loads put the blueprint folder in front of the name and end in the
 * general load, which expects a path that has its folder already.
 */
#include "Data/Structures/BlueprintLoader.h"

#include <fmt/format.h>

#include "Base/Records/StructureFiles.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Files/FileUtils.h"
#include "Data/Files/ResourcePath.h"
#include "Data/Structures/DataPaths.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger blueprintLogger{"BlueprintLoader"};

std::string BlueprintPath(std::string_view name) { return JoinPath(ResourcePath::BuildingBlueprintFolder, name); }

}

BuildingBlueprint BlueprintLoader::Load(std::string_view filenameWithoutExt) const {
    if (const auto file = _pathTranslator.TryTranslateJsonPath(filenameWithoutExt))
        return FileUtils::Load<BuildingBlueprintSerde>(*file).Unmarshal();
    blueprintLogger.FileNotExists(filenameWithoutExt);
    return {};
}

BuildingBlueprint BlueprintLoader::LoadPresetBlueprint(std::string_view filenameWithoutExt) const {
    return Load(BlueprintPath(filenameWithoutExt));
}

BuildingBlueprint BlueprintLoader::LoadTutorialBlueprint(const std::string& filenameWithoutExt) const {
    // Built here and not left to LoadPresetBlueprint, because the message about the steps needs
    // the path too.
    const std::string path = BlueprintPath(filenameWithoutExt);
    BuildingBlueprint blueprint = Load(path);
    // The table is keyed by the bare filename, without the folder.
    const BuildTutorialInfo* tutorial = _tutorialTable.TryGetValue(filenameWithoutExt);
    if (!tutorial) {
        blueprintLogger.Error("TutorialTable에서 해당 튜토리얼 정보를 찾을 수 없습니다 : " + filenameWithoutExt +
                              ".json");
        // Without an entry the blueprint goes back just as it was loaded.
        return blueprint;
    }
    if (!tutorial->TryDirect(blueprint)) {
        blueprintLogger.Error(
            fmt::format("BlockEdit_Tutorial.json 의 스텝 숫자({})가 {} 의 스텝 숫자({})보다 적습니다.",
                        tutorial->Steps.size(), path, blueprint.Steps.size()));
    }
    return blueprint;
}

bool BlueprintLoader::CheckBuildingTutorialExists(std::string_view pathWithoutExt) const {
    // Asks for the file only. A tutorial can exist here and still have no entry in the tutorial
    // table.
    return _pathTranslator.ExistJsonPath(BlueprintPath(pathWithoutExt));
}

}
