/*
 * Builds the path of a village file from its name and reads the JSON found there. Layouts are
 * baked and then kept by the repository, while the data of NPC villages is read again at each
 * call.
 */
#include "Data/Structures/VillageFiles.h"

#include "Data/Files/FileUtils.h"
#include "Data/Files/ResourcePath.h"
#include "Data/Structures/DataPaths.h"

namespace Nimb::Data {

std::string VillageLayoutLoader::GetPath(const VillageLayoutName& layoutName) {
    return JoinPath(ResourcePath::VillageLayoutPath, layoutName.ToString());
}

VillageLayoutSerde VillageLayoutLoader::Load(const VillageLayoutName& layoutName) const {
    return FileUtils::LoadJson<VillageLayoutSerde>(_pathTranslator, GetPath(layoutName));
}

const VillageLayout& VillageLayoutRepo::operator[](const VillageLayoutName& layoutName) {
    if (const VillageLayout* known = _cache.Find(layoutName)) return *known;
    // Loading and baking finish before anything is added, so a name whose file is missing can be
    // tried again later.
    return _cache.Add(layoutName, _layoutLoader.Load(layoutName).Bake());
}

std::string NPCVillageLoader::GetPath(std::string_view npcVillageFileName) {
    return JoinPath(ResourcePath::NPCVillage, npcVillageFileName);
}

NPCVillageDataSerde NPCVillageLoader::Load(std::string_view npcVillageFileName) const {
    return FileUtils::LoadJson<NPCVillageDataSerde>(_pathTranslator, GetPath(npcVillageFileName));
}

}
