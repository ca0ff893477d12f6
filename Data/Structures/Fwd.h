/*
 * Declares the loaders and tables by name, so that headers can refer to them without their
 * definitions.
 */
#pragma once

#include "Data/Tables/Fwd.h"
#include "Engine/Stories/Fwd.h"

namespace Nimb::Data {

class BlueprintLoader;
class BuildTutorialTable;
class BuildingTable;
class BuildingTemplateCachedLoader;
class MannequinTemplateRepo;
class NPCVillageLoader;
class StoryLocator;
class StructureRepo;
class VillageLayoutRepo;

}
