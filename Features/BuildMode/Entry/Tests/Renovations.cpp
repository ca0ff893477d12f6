/*
 * Runs RenovationQuestions through its popups with real taps on buttons, and compares the wish
 * that comes out. The fixture binds small tables, a stub for Pipo placement, a stub for the
 * attraction info and a mock for missing crystals. A single test walks through a table of cases on
 * one fixture, so what one case arranges stays in force for the later ones and their order
 * matters.
 */
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Features/BuildMode/Editing/Saving/Tests/PurchaseTest.h"
#include "Features/BuildMode/Entry/RenovationQuestions.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Network/World/AttractionInfoRepo.h"

namespace Nimb::Game {

namespace {

// Being bound is its whole use: without a starter RenovationQuestions would skip the mannequin
// question. The method itself is not called by the questions.
struct PlacementOfTest : IBuildModeStarter {
    Task<> StartAttractionPipoPlacementModeAsync(std::shared_ptr<SegmentRecord>, const PipoMannequinRecord&) override {
        return {};
    }
};

struct InfosOfTest : Network::IAttractionInfoRepo {
    // Completes at once with a default record, so the questions do not wait for a network.
    Task<std::shared_ptr<AttractionInfoRecord>> GetAsync(SegmentGuid) override {
        return Task<std::shared_ptr<AttractionInfoRecord>>::FromResult(std::make_shared<AttractionInfoRecord>());
    }
    void Invalidate(SegmentGuid) override {}
};

}

// An attraction of one block, whose renovation costs 4 essence and a permit or 50 crystals.
class RenovationTest : public Framework::ShopTest {
protected:
    RenovationTest() {
        // With these numbers a block worth 8 pieces costs 8 * 0.5 = 4 essence.
        tables.Settings = R"([{"AttractionRenovation":{"RequiredFunctionalItemCount":1,"CrystalPrice":50},
                               "BlockPiece":{"ExchangeRate":{"GreenEssence":0.5}}}])";
        tables.Rows["ItemTable_Currency"] = R"([{"Key":"GreenEssence"},{"Key":"Crystal"}])";
        // Block 3 is the alternative of block 2, which makes a structure with block 3 count as one
        // with replacements.
        tables.Rows["ItemTable_Block"] = R"([{"Key":1,"BlockPiecePrice":8},{"Key":2,"AltBlockKey":3},{"Key":3}])";
        container.BindSingle<IBuildModeStarter>(placement);
        container.BindSingle<Network::IAttractionInfoRepo>(infos);
        container.BindSingle<INotEnoughOpener>(notEnough);
        container.BindSingle<CommonPopupOpener>();
        container.BindSingle<RenovationQuestions::Prices>();
        container.BindSingle<RenovationQuestions::Player>();
        container.BindSingle<RenovationQuestions>().WithArguments(std::ref(container));
        // Exactly the price, so one essence less is already too little.
        Get<WalletRecord>().GreenEssence = {4, 0};
        attraction->BuildingKey = BuildingKey("aTower");
        Build(BlockKey(1));
    }
    void Build(BlockKey key) { attraction->Structure = StructureModel({BlockNode(key, {})}); }

    PlacementOfTest placement;
    InfosOfTest infos;
    // By default the mock returns false, which means that no crystals are missing.
    testing::NiceMock<NotEnoughOfTest> notEnough;
    std::shared_ptr<SegmentRecord> attraction = std::make_shared<SegmentRecord>();
};

TEST_F(RenovationTest, AsksOnlyWhatMatters) {
    using enum RenovationWish;
    const auto permit = [&](int count) { Get<FunctionalItemInventory>().Set(FunctionalItemKey(5), count); };
    const auto crystals = [&](bool isMissing) {
        // WillOnce makes a second call with 50 crystals fail the test. A later expectation takes
        // precedence over an earlier one, so the second case gets its own answer.
        EXPECT_CALL(notEnough, CheckAndAlertNotEnoughCrystal(Crystal(50))).WillOnce(testing::Return(isMissing));
    };
    const auto mannequins = [&](std::vector<PipoMannequinState> all) {
        Get<PipoMannequinRecordSet>().Update(attraction->Guid, std::move(all));
    };
    // The permit of the third case stays, so no later case asks for crystals. The signature
    // building stays too, which is why the essence case taps its button first. The mannequins of
    // the last but one case serve the last case as well, whose arrange does nothing. An empty wish
    // means that the question is still open after the taps.
    const struct {
        const char* name;
        std::function<void()> arrange;
        std::vector<const char*> taps;
        std::optional<RenovationWish> wish;
    } cases[] = {
        {"crystals", [&] { crystals(false); }, {"StartRenovationButton"}, Renovate},
        {"too few crystals", [&] { crystals(true); }, {"StartRenovationButton"}, Stay},
        {"a permit", [&] { permit(1); }, {"StartRenovationButton"}, Renovate},
        {"the signature building",
         [&] { Get<SegmentRecordSet>().Home = attraction; },
         {"RenovateSignatureSegmentButton", "StartRenovationButton"},
         Renovate},
        {"too little essence",
         [&] { Get<WalletRecord>().GreenEssence = {3, 0}; },
         {"RenovateSignatureSegmentButton", "StartRenovationButton", "StartRenovationButton"},
         std::nullopt},
        {"replacements", [&] { Build(BlockKey(3)); }, {"DisableRenovateByContainAltBlockButton"}, Stay},
        {"begun", [&] { attraction->State = SegmentState::UnderRenovation; }, {}, Renovate},
        {"mannequins", [&] { mannequins({PipoMannequinState()}); }, {"RenovateWithMannequinOK"}, PlacePipos},
        {"mannequins that stay", [] {}, {"Cancel"}, Stay},
    };
    for (const auto& [name, arrange, taps, wish] : cases) {
        SCOPED_TRACE(name);
        arrange();
        const Task<RenovationWish> answer = Get<RenovationQuestions>().AskAsync(attraction);
        // The frames give a popup time to appear before its button is tapped. In the essence case
        // the second tap on the same button proves that the first one has left the popup open.
        for (const char* button : taps) {
            Frames(6);
            Tap(button);
        }
        Frames(6);
        ASSERT_EQ(wish.has_value(), answer.IsCompleted());
        if (wish) EXPECT_EQ(*wish, answer.GetResult());
        // Closes the popup that the essence case leaves behind, so that its answer completes and
        // the next case begins without it.
        if (Get<Framework::PopupStack>().Count() > 0) PressBack();
        Frames(4);
        EXPECT_TRUE(answer.IsCompleted());
    }
}

}
