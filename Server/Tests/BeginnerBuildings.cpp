/*
 * The building half of the player: roads, houses, attractions, blueprints and renovations. A new
 * building passes CheckOffer, Earn and FindRoom before its request goes out, so it is on offer,
 * paid for and on free land. Attractions come in two requests, one for the site and one for the
 * design, and the site's guid from the first answer links them. Prices, sizes and tutorial steps
 * come from the game's tables and checkers.
 */
#include <algorithm>

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Records/StructureModel.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BuildModeApis.h"
#include "Network/World/BuildingManagementApi.h"
#include "Network/World/CreatorChallengeApi.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Network/World/VillageManagementApi.h"
#include "Server/Tests/Beginner.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Network;
using namespace Nimb::Game;

namespace {

constexpr BlockKey plainBlock{1};

// Used for the price as well as for the design, so that the money earned matches the blocks that
// are sent.
StructureModel FewBlocks(BlockKey block) { return StructureModel(std::vector<BlockNode>(3, BlockNode(block, {}))); }

}

void Beginner::LayRoads(int count) {
    // Starts from the roads that exist, because the edit is given one map with the old and the new
    // tiles together.
    std::vector<RoadTileModel> roads(Village().RoadTileMap.begin(), Village().RoadTileMap.end());
    const UChunk2 size(count, 1);
    // A strip one chunk deep: a count of 4 needs four free chunks side by side.
    for (const CChunk2& chunk : CChunkRect(FindRoom(size).ChunkMin, size)) {
        roads.emplace_back(chunk, ConnectionDigitArray(), 1, 0, false);
    }
    VillageEdit edit;
    edit.Tiles.Roads = RoadTileMap(roads);
    Do(&IVillageManagementApi::UpdateSegmentPlacementAsync, Village().Guid(), edit);
}

void Beginner::Build(const char* building) {
    const BuildingKey key(building);
    CheckOffer(key);
    Earn(Ask<Data::BuildingTable>()[key].BlockPiecePrice().value_or(BlockPiece::Zero));
    // Has to be asked before the request, whose answer adds the building to the records.
    const bool isFirst = !Village().SegmentRecordSet.TryGetFirst(key);
    const auto built = Do(&IVillageManagementApi::BuildBuildingAsync, Village().Guid(), key, FindRoom(key), {});
    const auto guid = SegmentGuid::FromByteString(built.Response->segment().segmentguidbytes());
    // The first building of a kind is finished by its tutorial, later ones by a plain activation.
    if (isFirst) return PlayTutorial(Village().SegmentRecordSet[guid]);
    Do(&IBuildingManagementApi::ActivateBuildingAsync, guid);
}

void Beginner::PlayTutorial(const SegmentRecord& building) {
    // The tutorial is looked up by the building's first level, whatever the player's own level is.
    const auto& level = Ask<Data::BuildingTable>()[BuildingLevelKey{building.BuildingKey, Level::One}];
    const auto& steps = Ask<Data::BuildTutorialTable>()[level.TutorialTemplate].Steps;
    // Steps count from one: a template with three steps sends 1, 2 and 3.
    for (int step = 1; step <= static_cast<int>(steps.size()); ++step) {
        Do(&IBuildTutorialApi::StepClearBlockEditTutorialAsync, building.BuildingKey, building.Guid, step);
    }
}

void Beginner::Design(const char* plot, BlockKey block) {
    const BuildingKey key(plot);
    Earn(Ask<BuildingConstructPriceChecker>().CalculateBuildPrice(key, FewBlocks(block)));
    // The site is started first, without a blueprint, and its guid goes straight into the design.
    FinishDesign(StartAttraction(key, {}), block);
}

void Beginner::BecomeCreator() {
    const BuildingKey plot("aAttraction1x1");
    CheckOffer(plot);
    Earn(Ask<BuildingConstructPriceChecker>().CalculateBuildPrice(plot, FewBlocks(plainBlock)));
    Do(&ICreatorChallengeApi::BuildCreatorChallengeBuildingAsync, Village().Guid(), plot, FindRoom(plot), {});
    Do(&ICreatorChallengeApi::SelectCreatorChallengeThemeAsync, CreatorChallengeThemeKey("Park"));
    // The challenge keeps the guid of its site in the records, where the answers have put it, so
    // it is read after both requests.
    FinishDesign(Records().CreatorChallengeRecord.TargetSegmentGuid(), plainBlock);
}

void Beginner::FinishDesign(SegmentGuid site, BlockKey block) {
    Do(&IBuildingManagementApi::ActivateOriginalAttractionAsync, site, "Tower", NimbLanguage::En,
       BuildingBlueprint::ForceConvert("", FewBlocks(block)), {});
}

void Beginner::BuyBlueprint(const char* preset) {
    const BlueprintPresetKey key(preset);
    // A preset without a price in block pieces costs zero, and Earn then returns without doing
    // anything.
    Earn(Ask<Data::BlueprintPresetTable>()[key].BlockPiecePrice.value_or(BlockPiece::Zero));
    Do(&IBlueprintApi::BuyBlueprintItemFromPresetAsync, key, Protocol::FromBalanceScript, {});
}

void Beginner::BuildAfterBlueprint() {
    const BlueprintItemRecord& item = **Records().BlueprintItemRecordSet.begin();
    // The blueprint's structure is fetched before its price is summed up, and the answer is
    // awaited so that it is there in time.
    Game::Await(Ask<StructureModelRecordRepo>().GetBlueprintAsync({item.Guid}));
    const auto price = Ask<BuildingConstructPriceChecker>().Summarize(item.BuildingKey, item.ItemGuid);
    Earn(price.BlockPiecePrice.value_or(BlockPiece::Zero));
    Do(&IBuildBlueprintApi::CompleteBlueprintBuildModeAsync, StartAttraction(item.BuildingKey, item.ItemGuid), {});
}

// Earns nothing itself: callers have to see to the price first. An empty blueprint means a design
// of the player's own.
SegmentGuid Beginner::StartAttraction(const BuildingKey& plot, std::optional<BlueprintItemGuid> blueprint) {
    CheckOffer(plot);
    const auto built =
        Do(&IVillageManagementApi::BuildAttractionBuildingAsync, Village().Guid(), plot, FindRoom(plot), blueprint, {});
    return SegmentGuid::FromByteString(built.Response->buildsegmentres().segment().segmentguidbytes());
}

void Beginner::Renovate() {
    const SegmentRecord& attraction = *Village().SegmentRecordSet.Attractions().back();
    Do(&IBuildingManagementApi::StartRenovateAttractionSegmentAsync, attraction.Guid);
    const StructureModel structure(
        std::vector<BlockNode>(attraction.Structure->begin() + 1, attraction.Structure->end()));
    Do(&IBuildingManagementApi::CompleteRenovateAttractionSegmentAsync, attraction.BuildingKey, attraction.Guid,
       structure, BuildingBlueprint::ForceConvert("", structure), "Mine", NimbLanguage::En, false);
}

void Beginner::PlaceMannequin() {
    PipoMannequinState mannequin;
    mannequin.BlockKey = BlockKey(325);
    mannequin.PerkKey = PerkKey(1);
    // Goes to the first attraction in the list, whereas Renovate takes the last.
    Do(&IBuildingManagementApi::UpdateAttractionMannequinInfoAsync,
       Village().SegmentRecordSet.Attractions().front()->Guid, {mannequin}, {});
}

void Beginner::CheckOffer(const BuildingKey& building) const {
    const auto& offers = Ask<IBuildingUnlockConditionChecker>();
    // When its team is complete, the catalog waits for a tap.
    if (offers.Summarize(building).IsLockedByPerkPipoCompleted()) {
        Ask<BuildingRedDotStateRegistry>().TryRemove(building, DotFlagType::GreenDot);
    }
    // Summed up again, because removing the mark may have changed the state.
    const auto state = offers.Summarize(building).State;
    if (state != BuildingUnlockState::Buildable) throw InvalidOperationException(building.ToString() + " is locked.");
}

SegmentPlacement Beginner::FindRoom(const BuildingKey& building) const {
    return FindRoom(Ask<Data::BuildingTable>()[building].Size());
}

SegmentPlacement Beginner::FindRoom(UChunk2 size) const {
    const auto isFree = [&](const CChunk2& chunk) {
        // A chunk is free if it is the player's own and neither a road nor a building covers it.
        const auto isRoad = [&](const RoadTileModel& road) { return road.PositionAsChunk() == chunk; };
        const auto isBuilt = [&](const auto& segment) { return segment->Rect.Contains(chunk); };
        return OwnLand().contains(chunk) && std::ranges::none_of(Village().RoadTileMap, isRoad) &&
               std::ranges::none_of(Village().SegmentRecordSet, isBuilt);
    };
    // Tries the chunks of the cell in order as the corner and takes the first that fits. For a
    // size of 2 by 2, all four chunks from that corner must be free.
    for (const CChunk2& chunk : CellShape::CellRect) {
        if (std::ranges::all_of(CChunkRect(chunk, size), isFree)) return {chunk};
    }
    throw InvalidOperationException("The village is full.");
}

}
