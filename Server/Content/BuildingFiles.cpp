#include "Server/Content/BuildingFiles.h"

#include "Base/Records/StructureModelConverter.h"
#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/Json.h"
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Server/Content/BuildingShapes.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server {

using namespace Base;

namespace {

constexpr int heightLimit = 100, vertexLimit = 60000;
constexpr const char* tutorialTable = "Tables/BlockEdit_Tutorial.json";

// Puts buildings into the form in which the game builds them.
class BuildingMaker {
public:
    explicit BuildingMaker(const GameRules& rules)
        : _blocks(rules.Get<Data::BlockDetailTable>(), dynamic_cast<const Data::BlockTemplateTable&>(*_templates),
                  _colliders),
          _creator(rules.Get<Data::BlockDetailTable>(), rules.Get<Data::BlockCategoryTable>(),
                   rules.Get<Data::BlueprintDifficultyTable>(), rules.Get<Data::GeneralSettings>().BuildMode) {}

    // Where build mode would put it, so that it does not move when somebody edits it.
    BlockPlacement Settle(BlockKey key, const BlockPlacement& placement) const {
        const BlockGeometry shape = _blocks[key].Template;
        return BlockTransform::FromPlacement(placement, shape).ToPlacement(shape);
    }
    BuildingBlueprint MakeSteps(const BuildingShape& shape) const {
        const UMeter2 plot = UChunk2(shape.ChunkWidth, shape.ChunkLength).ToMeter();
        BuildingBlueprint steps =
            _creator.CreateTutorial(Game::AnalyzeConnections(shape.Blocks.Blocks(), _blocks, plot));
        steps.BuildingTemplate = shape.Name;
        return steps;
    }

private:
    const LoadedAsset _templates = ReadBlockTemplates();
    const Data::BlockCustomColliderTable _colliders{std::vector<Data::BlockCustomColliderInfo>()};
    const Data::BlockRichTable _blocks;
    const Game::BlueprintTutorialCreator _creator;
};

std::vector<BuildingShape> MakeSettledShapes(const GameRules& rules, const BuildingMaker& maker) {
    std::map<std::string, BlockKey, std::less<>> keys;
    for (const Data::BlockDetailInfo& block : rules.Get<Data::BlockDetailTable>()) keys[block.CodeName] = block.Key;
    std::vector<BuildingShape> shapes = MakeBuildingShapes([&](std::string_view codeName) {
        const auto found = keys.find(codeName);
        if (found == keys.end()) throw KeyNotFoundException("There is no block " + std::string(codeName));
        return found->second;
    });
    for (BuildingShape& shape : shapes) {
        std::vector<BlockNode> blocks(shape.Blocks.begin(), shape.Blocks.end());
        for (BlockNode& block : blocks) block.Placement = maker.Settle(block.BlockKey, block.Placement);
        shape.Blocks = StructureModel(std::move(blocks));
        for (auto& place : shape.Places.Blocks) place.Placement = maker.Settle(place.BlockKey, place.Placement);
    }
    return shapes;
}

// Somebody speaks up after the first step and before the last one.
std::vector<Data::BuildTutorialInfo::Step> DescribeSteps(const BuildingBlueprint& steps) {
    std::vector<Data::BuildTutorialInfo::Step> described;
    for (const BuildingBlueprint::Step& step : steps) described.push_back({step.AutoPlay, {}});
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
        const BuildingBlueprint steps = maker.MakeSteps(shape);
        files.emplace("BuildingTemplate/" + shape.Name + ".json", Json::Write(structure));
        files.emplace("BuildingBlueprint/" + shape.Name + ".json", Json::Write(steps.MarshalToPoco()));
        files.emplace("BuildingMannequin/" + shape.Name + ".json", Json::Write(shape.Places));
        const auto tutorial = std::ranges::find(tutorials, shape.Name, &Data::BuildTutorialInfo::TutorialTemplate);
        if (tutorial != tutorials.end()) tutorial->Steps = DescribeSteps(steps);
    }
    files[tutorialTable] = Json::Write(tutorials);
}

}
