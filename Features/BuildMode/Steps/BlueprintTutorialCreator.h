#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Engine/Core/Object.h"
#include "Features/BuildMode/Steps/ConnectionAnalysis.h"

namespace Nimb::Data {
struct BuildModeSettings;
}

namespace Nimb::Game {

// Turns a structure into the steps by which others build it: from the ground up, like blocks together. What no hand can
// put in its place is left to the game.
class BlueprintTutorialCreator : public Engine::Object {
public:
    BlueprintTutorialCreator(const BlockDetailTable& blocks, const BlockCategoryTable& categories,
                             const BlueprintDifficultyTable& difficulties, const BuildModeSettings& settings)
        : _blocks(blocks), _categories(categories), _difficulties(difficulties), _settings(settings) {}

    BuildingBlueprint CreateTutorial(const ConnectionAnalyzeResult& structure) const;
    // From one corner of the plot to the other, whatever the blocks are.
    BuildingBlueprint CreateTimelapse(const ConnectionAnalyzeResult& structure) const;

private:
    using Groups = std::vector<std::vector<BlockConnectionElement>>;

    BuildingBlueprint Cut(const Groups& groups, int blockCount) const;
    void SortByKind(std::vector<BlockConnectionElement>& group) const;

    const BlockDetailTable& _blocks;
    const BlockCategoryTable& _categories;
    const BlueprintDifficultyTable& _difficulties;
    const BuildModeSettings& _settings;
};

}
