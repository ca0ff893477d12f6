/*
 * Writes a template, a blueprint and a mannequin file into the tree for each building shape.
 * Shapes are settled first, so that the template and the steps made from it share the same
 * placements. The tables must already be in the tree, because the rules read them from there. The
 * tutorial table is changed in memory during the loop and written back once at the end.
 */
#include "Server/Content/BuildingFiles.h"

#include <algorithm>
#include <functional>

#include "Base/Records/StructureModelConverter.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/Json.h"
#include "Server/Content/BuildingMaker.h"
#include "Server/Content/BuildingShapes.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server {

using namespace Base;

namespace {

constexpr int heightLimit = 100, vertexLimit = 60000;
constexpr const char* tutorialTable = "Tables/BlockEdit_Tutorial.json";

std::vector<BuildingShape> MakeSettledShapes(const GameRules& rules, const BuildingMaker& maker) {
    // The transparent comparison lets find take a string_view without making a string. A name that
    // no block has throws, so a misspelt block stops the work before a building file is written.
    std::map<std::string, BlockKey, std::less<>> keys;
    for (const Data::BlockDetailInfo& block : rules.Get<Data::BlockDetailTable>()) keys[block.CodeName] = block.Key;
    std::vector<BuildingShape> shapes = MakeBuildingShapes([&](std::string_view codeName) {
        const auto found = keys.find(codeName);
        if (found == keys.end()) throw KeyNotFoundException("There is no block " + std::string(codeName));
        return found->second;
    });
    for (BuildingShape& shape : shapes) {
        shape.Blocks = maker.Settle(shape.Blocks);
        for (auto& place : shape.Places.Blocks) place.Placement = maker.Settle(place.BlockKey, place.Placement);
    }
    return shapes;
}

// Somebody speaks up after the first step and before the last one.
std::vector<Data::BuildTutorialInfo::Step> DescribeSteps(const BuildingBlueprint& steps) {
    std::vector<Data::BuildTutorialInfo::Step> described;
    for (const BuildingBlueprint::Step& step : steps) described.push_back({step.AutoPlay, {}});
    // One step can earn both texts: if players do just two steps, the second gets the walls text
    // first and then the finish text, which stays. The search runs from the back to pass over
    // automatic steps, and finds nothing if all are automatic.
    if (described.size() > 1) described[1].Description = TextKey("Building.Tutorial.Walls");
    const auto last =
        std::ranges::find(described.rbegin(), described.rend(), false, &Data::BuildTutorialInfo::Step::Automatic);
    if (last != described.rend()) last->Description = TextKey("Building.Tutorial.Finish");
    return described;
}

}

LoadedAsset ReadBlockTemplates() {
    return AssetKind::Find(typeid(Data::BlockTemplateTable))
        ->Read(ReadFile(FindResource("Art/BlockTemplateTable.asset")))({});
}

void AddBuildingFiles(FileTree& files) {
    const GameRules rules(files);
    const BuildingMaker maker(rules);
    auto tutorials = Json::Read<std::vector<Data::BuildTutorialInfo>>(files.at(tutorialTable));
    for (const BuildingShape& shape : MakeSettledShapes(rules, maker)) {
        const SegmentConstraint limits{shape.ChunkWidth, shape.ChunkLength, heightLimit, vertexLimit};
        const StructureModelSerde structure{
            MetaPoco{limits}, {}, StructureModelConverter::ToBytes(shape.Blocks.Blocks())};
        BuildingBlueprint steps = maker.MakeSteps(shape.Blocks, {shape.ChunkWidth, shape.ChunkLength});
        // What the game puts there by itself leans on the rest, as a chimney does on the roof.
        std::ranges::stable_partition(steps.Steps, std::not_fn(&BuildingBlueprint::Step::AutoPlay));
        steps.BuildingTemplate = shape.Name;
        files.emplace("BuildingTemplate/" + shape.Name + ".json", Json::Write(structure));
        files.emplace("BuildingBlueprint/" + shape.Name + ".json", Json::Write(steps.MarshalToPoco()));
        files.emplace("BuildingMannequin/" + shape.Name + ".json", Json::Write(shape.Places));
        const auto tutorial = std::ranges::find(tutorials, shape.Name, &Data::BuildTutorialInfo::TutorialTemplate);
        // The steps must be in their final order here, with the automatic ones at the end. Own,
        // automatic, own, own has become own, own, own, automatic, so the second own step speaks
        // of the walls and the third of the finish. A building without a tutorial leaves the table
        // as it is.
        if (tutorial != tutorials.end()) tutorial->Steps = DescribeSteps(steps);
    }
    files[tutorialTable] = Json::Write(tutorials);
}

}
