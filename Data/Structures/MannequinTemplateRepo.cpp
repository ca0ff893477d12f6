/*
 * Reads mannequin lists from JSON files and keeps those that are asked for through the repo. The
 * repo joins folder and filename and lets its loader read the file on the first request; later
 * requests get the kept list.
 */
#include "Data/Structures/MannequinTemplateRepo.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Files/FileUtils.h"
#include "Data/Files/ResourcePath.h"
#include "Data/Structures/DataPaths.h"

namespace Nimb::Data {

namespace {
constexpr DebugLogger mannequinTemplateLogger{"MannequinTemplateLoader"};
}

MannequinTemplateLoader::Mannequins MannequinTemplateLoader::Load(std::string_view filePathWithoutExt) const {
    if (const auto file = _pathTranslator.TryTranslateJsonPath(filePathWithoutExt))
        return FileUtils::Load<MannequinModelSerde>(*file).Blocks;
    mannequinTemplateLogger.Error("Structure 로드에 실패했습니다: " + std::string(filePathWithoutExt));
    return {};
}

// Goes straight to the loader, so each call reads the file again.
MannequinTemplateLoader::Mannequins MannequinTemplateLoader::LoadBuildingTemplate(std::string_view filename) const {
    return Load(JoinPath(ResourcePath::BuildingTemplateFolder, filename));
}

const MannequinTemplateRepo::Mannequins& MannequinTemplateRepo::Load(std::string_view resourcePath,
                                                                     const std::string& filename) {
    if (const Mannequins* known = _dict.Find(filename)) return *known;
    // An empty list is kept as well: a file that was not found is logged once and not looked for
    // again.
    return _dict.Add(filename, _mannequinTemplateLoader.Load(JoinPath(resourcePath, filename)));
}

const MannequinTemplateRepo::Mannequins& MannequinTemplateRepo::LoadMannequinTemplate(const std::string& filename) {
    return Load(ResourcePath::MannequinTemplateFolder, filename);
}

}
