/*
 * Turns a folder and a file name into the model of a structure, with a dictionary in front of the
 * loader so that later requests are answered from memory. The references handed out point into
 * that dictionary.
 */
#include "Data/Structures/StructureRepo.h"

#include "Base/Records/StructureFiles.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Files/FileUtils.h"
#include "Data/Files/ResourcePath.h"
#include "Data/Structures/DataPaths.h"

namespace Nimb::Data {

namespace {
constexpr DebugLogger structureLogger{"StructureLoader"};
}

StructureModel StructureLoader::Load(std::string_view filePathWithoutExt) const {
    // Only a path that cannot be found leads to the error model. A file that is found but broken
    // throws from here.
    if (const auto file = _pathTranslator.TryTranslateJsonPath(filePathWithoutExt))
        return FileUtils::Load<StructureModelSerde>(*file).Unmarshal();
    structureLogger.Error("Structure 로드에 실패했습니다: " + std::string(filePathWithoutExt));
    return StructureModel::Error;
}

StructureModel StructureLoader::LoadBuildingTemplate(std::string_view filename) const {
    return Load(JoinPath(ResourcePath::BuildingTemplateFolder, filename));
}

const StructureModel& StructureRepo::Load(std::string_view resourcePath, const std::string& filename) {
    if (const StructureModel* known = _dict.Find(filename)) return *known;
    // Loading comes before adding, so an exception leaves no entry behind. An error model is
    // stored like any other.
    return _dict.Add(filename, _structureLoader.Load(JoinPath(resourcePath, filename)));
}

const StructureModel& StructureRepo::LoadBuildingTemplate(const std::string& filename) {
    return Load(ResourcePath::BuildingTemplateFolder, filename);
}

const StructureModel& StructureRepo::LoadBlockPackage(const std::string&) {
    throw NotSupportedException("블록 패키지는 현재 제공되지 않습니다. (데이터 X)");
}

}
