/*
 * Walks through the building menus of the running game by tapping button captions, and checks
 * where they lead: to a building site, to a kind of building that is still closed, or back home.
 * SetUp enters the village and waits until no interruption is reserved. The tests then write
 * levels, features and marks straight into the records behind Services() before the first tap, so
 * that the menus open with that state already in place.
 */
#include "Base/Types/KeySets.h"
#include "Data/Preferences/NewMarks.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/VillageEdit.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Protocol/Entities/Blueprint.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class ChoosingABuilding : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
    static bool WaitFor(const GameModeKey& mode) {
        const auto& modes = Services().Resolve<GameModeManager>();
        return StepUntil([&] { return modes.CurrentGameModeKey() == mode && modes.HasActivity(); });
    }
    static void Press(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
        // Twenty frames of 0.02 s let 0.4 s of game time pass between finding the button and
        // tapping it.
        for (int i = 0; i < 20; ++i) FrameLoop::Run(0.02f);
        Fingers::Tap(button);
    }
    static void ExpectRest() {
        // The result of this wait is dropped. If it runs out, the comparison below fails instead
        // and prints what is left over.
        StepUntil([] { return FindLeftovers(Services()).empty(); });
        EXPECT_EQ("", FindLeftovers(Services()));
    }
    static int CountCottages() {
        return Services().Resolve<SegmentRecordSet>().CountBuildingKey(BuildingKey("rCottage"));
    }
};

TEST_F(ChoosingABuilding, LeadsToItsBuildingSite) {
    const int before = CountCottages();
    const BlockPiece money = Services().Resolve<WalletRecord>().BlockPiece.Total();
    Press("Build");
    Press("Residences");
    Press("Cottage");
    // The same caption as the first button, but this tap comes after the cottage is chosen and
    // leads to placing it.
    Press("Build");
    ASSERT_TRUE(WaitFor(GameModeKeys::PlaceNewBuilding));
    Scenes::FindObject("Held")->GetComponent<HeldSegment>()->HandleConfirm();
    ASSERT_TRUE(StepUntil([&] { return CountCottages() > before; }));
    // Exactly 100 must be gone, measured against the total that was read before the menu opened.
    EXPECT_EQ(money - BlockPiece(100), Services().Resolve<WalletRecord>().BlockPiece.Total());
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    ExpectRest();
}

TEST_F(ChoosingABuilding, NeedsTheWishThatOpensItsKind) {
    using namespace Model;
    TransactorUtils::Commit(
        Services().Resolve<Transactor>(),
        Transaction::Of<SetManagedFeatureCommand>(TransactionType::LevelUp, ManagedFeatureKey("BuildShop"), false));
    EXPECT_FALSE(Services().Resolve<IForceUIMoveService>().CanMove(PlayCondition(PlayEventType::ShopCount)));
    // There is room for more of each.
    Services().Resolve<UserRecord>().Level = Base::Level(4);
    // With a new mark on the bakery, the hidden "New" below can only come from the closed kind,
    // not from a lack of news.
    Services().Resolve<Data::BuildingRedDotStateRegistry>().Add(BuildingKey("sBakery"), Data::DotFlagType::NewDot);
    Press("Build");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("0/4"); })) << "No shop is open.";
    EXPECT_FALSE(Scenes::FindObject("Shops")->GetTransform().Find("New")->Owner().IsActiveSelf());
    Press("Shops");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Opens after “Encore!”."); }));
}

TEST_F(ChoosingABuilding, ShowsNoWayThatLeadsNowhere) {
    UserRecord& user = Services().Resolve<UserRecord>();
    user.Level = Base::Level(4);
    // A fresh record set leaves the player without any of these Pipos, which gives the 0 in "0/3".
    Services().Resolve<PerkPipoRecordSet>() = PerkPipoRecordSet(user.Mid);
    Press("Build");
    Press("Special buildings");
    Press("Town square");
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("3 Pipos for Town square (0/3)"); }));
    EXPECT_FALSE(Scenes::FindObject("GoTo")) << "Pipos come by luck.";
}

TEST_F(ChoosingABuilding, EndsAtHomeWhenItsBlueprintIsUnknown) {
    Protocol::ProtoSimpleBlueprintInfo info;
    info.set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
    // Both guids are made on the spot, so no blueprint with them was ever bought or stored.
    const auto unknown = std::make_shared<Model::BlueprintItemRecord>(BlueprintItemGuid(Guid::New()), info);
    Services().Resolve<IBuildingCatalogServant>().StartPlaceNewBuildingAsync(BuildingKey("aAttraction2x2"), unknown);
    // Right after the call no mode is current. The wait below proves that the player is not
    // stranded there.
    EXPECT_FALSE(Services().Resolve<GameModeManager>().CurrentGameModeKey());
    ASSERT_TRUE(WaitFor(GameModeKeys::MyVillage));
    ExpectRest();
}

}
