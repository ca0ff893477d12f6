/*
 * Registers the readers of game data in the container, where the paths of buildings, villages and
 * videos come from one shared PathTranslator. Stories go another way: two locators of the same
 * type are bound under different ids, each with a folder of its own below dataRoot.
 */
#include "Data/Structures/StructureInstaller.h"

#include "Data/Files/ResourcePath.h"
#include "Data/Structures/BlueprintLoader.h"
#include "Data/Structures/BuildingTemplateCachedLoader.h"
#include "Data/Structures/MannequinTemplateRepo.h"
#include "Data/Structures/MediaFiles.h"
#include "Data/Structures/StoryLocator.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Structures/VillageFiles.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

void StructureInstaller::InstallBindings(Container& container, const std::filesystem::path& dataRoot) {
    // A translator that is already bound stays in force. In that case dataRoot decides only where
    // the story locators look.
    if (!container.HasBinding<PathTranslator>()) container.BindValue(PathTranslator(dataRoot));
    container.BindSingle<StructureRepo>();
    container.BindSingle<MannequinTemplateRepo>();
    container.BindSingle<BlueprintLoader>();
    container.BindSingle<VillageLayoutLoader>();
    container.BindInterfacesAndSelfSingle<VillageLayoutRepo>();
    container.BindSingle<NPCVillageLoader>();
    container.BindSingle<MacroLoader>();
    container.BindSingle<VideoPathTranslator>();
    container.BindSingle<BuildingTemplateCachedLoader>();
    const auto bindStories = [&](const char* id, const char* folder) {
        // The joined path is captured by value, so the factory does not depend on dataRoot or
        // folder once this call has returned.
        container
            .BindFactory<StoryLocator>([root = dataRoot / folder](Container&) { return MakeOwned<StoryLocator>(root); })
            .WithId(id);
    };
    bindStories("DialogueLocator", ResourcePath::InkDialoguePath);
    bindStories("NpcActionScriptLocator", ResourcePath::InkNPCActionScriptPath);
}

}
