/*
 * Compares what the server takes for building with what the game's own price code works out. A
 * container on top of the game's services provides that code, and the blueprints are read from the
 * server's rules. Each test builds on free land through the game's interfaces and looks up in the
 * answer how much was consumed; for skipped steps the expected price is counted from the substeps
 * that are left.
 */
#include "Data/Structures/StructureInstaller.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/ResourceFiles.h"
#include "Features/BuildMode/Steps/Substeps.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Network/World/BlueprintApi.h"
#include "Network/World/BuildModeApis.h"
#include "Network/World/StructureModelRecordRepo.h"
#include "Network/World/VillageManagementApi.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Tests/Agreement.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Network;

// The server takes what the game shows.
class Prices : public Agreement {
protected:
    // The bindings go into the fixture's own container, whose parent is that of the running game.
    // What is not bound here can thus still come from the game.
    Prices() {
        Data::StructureInstaller::InstallBindings(services, folder);
        services.BindSingle<StructureModelRecordRepo>();
        services.BindSingle<Nimb::Game::BuildingConstructPriceChecker>();
    }
    void TearDown() override {}

    // Leaves nothing but the home, so that there is room for everything.
    void ClearLand() {
        ChangePlayer(TextIn(account, "mid"), [](Saves::Player& player) {
            player.mutable_world()->mutable_simpleuserinfo()->set_homelevel(10);
            auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
            // remove_if merely moves the segments to be kept to the front and returns the range
            // behind them, which erase then takes away.
            const auto others =
                std::ranges::remove_if(segments, [](const auto& segment) { return segment.buildingkey() != "Home"; });
            segments.erase(others.begin(), others.end());
        });
    }

    template <class Answer>
    static SegmentGuid GuidOf(const Answer& built) {
        return SegmentGuid::FromByteString(built.segment().segmentguidbytes());
    }
    // Of what is left for the player's own hands.
    std::int64_t PriceOfRest(const BuildingBlueprint& steps, const StructureModel& built) {
        const auto& settings = game->Ask<Data::GeneralSettings>();
        // The price is the number of substeps left times the price of one. With none left, both
        // sides would be 0 and agree whatever the price was, hence the check below.
        const int left = Nimb::Game::CountLeftSubsteps(steps, built, settings.BuildMode.MaxBlockPerSubstep);
        EXPECT_GT(left, 0) << "Nothing would show that the price is right.";
        return settings.TutorialMode->SkipCrystalPricePerSubstep.GetValue() * left;
    }

    Container services{&game->Services()};
    const FileTree files = CompleteFiles(ReadTree(FindResource("SampleWorld") / "PatchData"));
    // Built from files, so it has to be declared after them.
    const GameRules rules{files};
};

TEST_F(Prices, OfBuildings) {
    const auto& prices = services.Resolve<Nimb::Game::BuildingConstructPriceChecker>();
    auto& village = game->Ask<IVillageManagementApi>();
    for (const Data::BuildingInfo* building : game->Ask<Data::BuildingTable>().Iterate()) {
        if (building->BuildingKey == BuildingKeys::Home) continue;
        // Cleared for every building, since each is put on the same piece of land. Home is skipped
        // because it is what ClearLand leaves standing.
        ClearLand();
        const bool isAttraction = BuildingKeyUtils::IsAttraction(building->BuildingKey);
        // Attractions have a request of their own, whose answer wraps the one for buildings. Both
        // branches end in the same type, so one comparison serves for both.
        const auto site =
            isAttraction
                ? Game::Await(village.BuildAttractionBuildingAsync(Village(), building->BuildingKey, freeLand, {}, {}))
                      .Response->buildsegmentres()
                : *Game::Await(village.BuildBuildingAsync(Village(), building->BuildingKey, freeLand, {})).Response;
        // A building without a price in block pieces must cost 0 on the server, too.
        EXPECT_EQ(prices.Summarize(building->BuildingKey).BlockPiecePrice.value_or(BlockPiece::Zero).GetValue(),
                  site.blockpieceupdateres().consumeamount())
            << building->BuildingKey.ToString();
    }
}

TEST_F(Prices, OfTutorialsThatAreSkipped) {
    auto& village = game->Ask<IVillageManagementApi>();
    auto& tutorials = game->Ask<IBuildTutorialApi>();
    // The number says how many blocks of the second step are saved on top of the whole first step.
    // With 0 nothing is saved at all, and the full price is due; with 2 the Townhouse has to
    // become cheaper by what is already built.
    for (const auto& [key, name, saved] : {std::tuple{"rCottage", "Cottage", 0}, {"rTownhouse", "Townhouse", 2}}) {
        const BuildingKey building(key);
        ClearLand();
        const SegmentGuid site =
            GuidOf(*Game::Await(village.BuildBuildingAsync(Village(), building, freeLand, {})).Response);
        const BuildingBlueprint steps = rules.Blueprint(name);
        std::vector<BlockNode> blocks;
        if (saved > 0) {
            blocks = steps[0].BlockNodes;
            blocks.insert(blocks.end(), steps[1].begin(), steps[1].begin() + saved);
            Game::Await(tutorials.TemporarySaveBlockEditTutorialAsync(building, StructureModel(blocks), site));
        }
        const auto done = Game::Await(tutorials.SkipBlockEditTutorialAsync(building, site)).Response;
        // The same blocks that were saved are counted here, so the server must have taken the
        // saved state into account.
        EXPECT_EQ(PriceOfRest(steps, StructureModel(blocks)), done->crystalupdateres().consumeamount()) << key;
        EXPECT_TRUE(done->blockedittutorialinfo().complete());
    }
}

TEST_F(Prices, OfBlueprints) {
    const auto& prices = services.Resolve<Nimb::Game::BuildingConstructPriceChecker>();
    const auto bought = Game::Await(game->Ask<IBlueprintApi>().BuyBlueprintItemFromPresetAsync(
        BlueprintPresetKey("Windmill"), Protocol::FromBalanceScript, std::nullopt));
    const BuildingBlueprint steps = rules.Blueprint("Windmill");
    const BuildingKey plot("aAttraction2x2");
    const auto item = BlueprintItemGuid::FromByteString(bought.TryGetResponse()->blueprintitem().itemguidbytes());
    const auto site = Game::Await(game->Ask<IVillageManagementApi>().BuildAttractionBuildingAsync(Village(), plot,
                                                                                                  freeLand, item, {}))
                          .Response;
    // The price depends on both the plot and the structure that is to stand on it.
    EXPECT_EQ(prices.CalculateBuildPrice(plot, steps.GetStructure()).GetValue(),
              site->buildsegmentres().blockpieceupdateres().consumeamount());

    const auto done = Game::Await(game->Ask<IBuildBlueprintApi>().SkipBlueprintBuildModeAsync(
                                      GuidOf(site->buildsegmentres()), {}, IBuildBlueprintApi::Skip::Plain))
                          .Response;
    const auto& changes = done->itemupdateresult().currencyupdateresult();
    // The answer lists changes by currency, so the entry for crystals is searched for by its type
    // instead of its position.
    const auto crystals = std::ranges::find(changes, Protocol::ProtoCurrencyType::Crystal,
                                            &Protocol::ProtoCurrencyUpdatePair::currencytype);
    // Nothing was built before the skip, so the empty structure leaves every substep to be paid.
    EXPECT_EQ(PriceOfRest(steps, {}), crystals->updateresult().consumeamount());
}

}
