/*
 * Asks the game to lead the player to where a condition can be met, and checks that he arrives at
 * the right screen, from his village, from high above the island or from a neighbour's village. Go
 * hands over the condition, the tests then run frames until a text or an object shows, and GoHome
 * closes everything before the next round. GoUp and Visit set the place from which he starts. A
 * few tests interfere on the way, with taps, news, a slow server or a second request.
 */
#include "Game/Openers/Ways.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Guides/GuideTables.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Interface/Button.h"
#include "Features/BuildingCatalog/Detail/UIBuildingUnlockConditionsPresenter.h"
#include "Features/Dialogues/Triggers/CloseUIAndGoToRoamingModeService.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Interruptions/OneShotInterruptionHandler.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/VillageEdit.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Game/Travel/Focus/SegmentHighlightService.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/IIslandMap.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Camera/Tweens/CameraArmTweens.h"
#include "World/Land/CleanableSiteStorage.h"
#include "World/Streaming/WorldManager.h"
#include "World/Taps/TapHandlerChain.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// Somebody asks the player for something, and leads him to where he can do it.
class WaysToDeeds : public WholeGameTest {
protected:
    void SetUp() override {
        // A fatal failure in here keeps the test's body from running, so each test may count on a
        // village with no interruption reserved.
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<InterruptionManager>().AnyReserved(); }));
    }
    // The words are a kind, its keys if it has some, a comparison and a number, as in "UserLevel",
    // ">=", "99". The answer tells whether the move was accepted, not that he has arrived, so
    // callers wait for what they expect to see.
    static bool Go(const std::vector<std::string>& condition) {
        return Services().Resolve<IForceUIMoveService>().Move(Base::PlayCondition(condition), false);
    }
    static bool GoHome() {
        const Task<> way = Services().Resolve<CloseUIAndGoToRoamingModeService>().ExecuteAsync();
        // The task may be done while the village still has no activity, so both are waited for.
        // The task lives here until the wait is over.
        return StepUntil([&] { return way.IsCompleted() && IsIn(Base::GameModeKeys::MyVillage); });
    }
    static bool IsIn(const Base::GameModeKey& mode) {
        const auto& modes = Services().Resolve<GameModeManager>();
        return modes.CurrentGameModeKey() == mode && modes.HasActivity();
    }
    static bool IsAmongVillages() {
        return Services().Resolve<WorldManager>().CurrentWorldType() == WorldType::Roaming;
    }
    // To where he sees the island from above.
    static bool GoUp() {
        const Task<> way = Services().Resolve<IExploreWorldEnterFlow>().EnterAsync();
        return StepUntil([&] { return way.IsCompleted() && !IsAmongVillages(); });
    }
    // Somebody whom the player has not met yet, and who welcomes him.
    void Visit() {
        // A fresh player on each call, so repeated visits within one test are always first
        // meetings.
        TestPlayer owner = NewPlayer();
        owner.Enter();
        const WorldId world = Services().Resolve<Model::VillageRecord>().CellAddress().WorldId;
        // The visit's own task is not kept; the mode and the notice below tell how far it has
        // come.
        Services().Resolve<IImmediatelyVillageVisitService>().CheckAndGoAsync(Mid(owner.Mid()), world, {},
                                                                              ResetUI::Yes);
        ASSERT_TRUE(StepUntil([] { return IsIn(Base::GameModeKeys::SomeoneVillage); }));
        // The welcome is on the screen when this returns, and the tests begin their moves under
        // it.
        ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UINoticeFootprint"); }));
    }
    // False when there is none, or something lies before it.
    static bool TapButton(const char* name) {
        for (const Choice& choice : FindChoices()) {
            // Kinds are compared by their ending, as in "/UISpacePortButton/". A covered button
            // does not end the search, since another one of the same name may lie in front.
            if (!choice.Kind.ends_with(name) || !choice.IsInFront()) continue;
            SyntheticInput::Tap(choice.Place);
            return true;
        }
        return false;
    }
};

TEST_F(WaysToDeeds, LeadThereFromAnywhere) {
    const struct {
        std::vector<std::string> Condition;
        const char* Sight;
    } ways[] = {{{"ShopCount", ">=", "99"}, "Special buildings"},
                {{"RunningSegmentCountByBuildingKey", "rCottage", ">=", "99"}, "Cottage"},
                {{"UserLevel", ">=", "99"}, "What comes next"},
                {{"BuiltRoad", ">=", "999"}, "Erase"},
                {{"Home_SpendCurrencyItem", "GreenEssence", ">=", "99"}, "Restore"},
                {{"Achievement_CollectSpecialBlockKey", "237", ">=", "99"}, "Tracks, and with some luck a lift."},
                {{"RegisterCreator", ">=", "1"}, "How it works"}};
    for (const auto& [condition, sight] : ways) {
        // If the text were there already, finding it after the move would prove nothing.
        EXPECT_FALSE(Fingers::Find(sight)) << sight;
        EXPECT_TRUE(Go(condition)) << sight;
        EXPECT_TRUE(StepUntil([&] { return Fingers::Find(sight); })) << sight;
        EXPECT_TRUE(GoHome()) << sight;
    }
    // Here only the answer counts: the first condition has a way, the second has none and must be
    // refused.
    EXPECT_TRUE(Go({"OwnedChunk", ">=", "999"}));
    EXPECT_FALSE(Go({"OwnedInvitationScore", ">=", "9"}));
    // The outcome of the wait is left to the next line, which names the leftovers if there are
    // some.
    StepUntil([] { return FindLeftovers(Services()).empty(); });
    EXPECT_EQ("", FindLeftovers(Services()));
}

// The first Pipo comes through the gate, and the other is only met on tours.
TEST_F(WaysToDeeds, AreOnlyOfferedWhereTheyLead) {
    for (const auto& [pipo, isOffered] : {std::pair(12, true), std::pair(16, false)}) {
        const auto opening =
            Services().Resolve<PipoFullImageStoryInfoPopupOpener>().OpenAsync(Base::PerkKey(pipo), Base::Level::Zero);
        ASSERT_TRUE(StepUntil([&] { return opening.IsCompleted(); }));
        Rest();
        // The offer has to match in both directions: present for 12, absent for 16.
        EXPECT_EQ(isOffered, Fingers::Find("Show me where") != nullptr) << pipo;
        LeaveScreens();
    }
}

// Whoever looks at the island from above is brought home before he builds there.
TEST_F(WaysToDeeds, LeadHomeFromHighAbove) {
    for (const auto& [deed, sight] :
         {std::pair("BuiltRoad", "Erase"), {"CityTourComplete", "Tours"}, {"UserLevel", "What comes next"}}) {
        // The move ends among the villages, so each round has to go up again.
        ASSERT_TRUE(GoUp());
        EXPECT_TRUE(Go({deed, ">=", "999"}));
        EXPECT_TRUE(StepUntil([&] { return Fingers::Find(sight); })) << deed;
        EXPECT_TRUE(IsAmongVillages()) << deed;
        EXPECT_TRUE(GoHome());
    }
    ASSERT_TRUE(GoUp());
    Services().Resolve<IBuildingCatalogServant>().StartPlaceNewBuildingAsync(Base::BuildingKey("rCottage"), nullptr);
    // The way up may still keep him from the question.
    EXPECT_TRUE(StepUntil([] {
        // The question is answered whenever it shows, and the polling goes on until the building
        // can be placed. The comma ties the rest to the tap, so both happen only when there is a
        // question.
        if (Fingers::Find("Yes")) Fingers::Tap("Yes"), Rest();
        return Fingers::Find("Place");
    }));
    EXPECT_TRUE(IsAmongVillages());
    EXPECT_TRUE(GoHome());
}

// The catalog ends on the way.
TEST_F(WaysToDeeds, LeadFromALockedBuildingToTheHome) {
    // Made by hand and given to the presenter below, so the test does not depend on which
    // buildings are locked for this player.
    const BuildingUnlockConditionSummary locked{.State = BuildingUnlockState::LockedByLevel,
                                                .LockReason = BuildingLockReason::HomeLevel};
    for (const bool isAbove : {false, true}) {
        SCOPED_TRACE(isAbove);
        // From the village nothing has to be done; GoUp is called only in the second round.
        ASSERT_TRUE(!isAbove || GoUp());
        Services().Resolve<IBuildingCatalogOpener>().OpenAsync(Base::BuildingKeys::CoinFountain);
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Show it to me"); }));
        Rest();
        auto& conditions = *Scenes::FindObject("UIBuildingCatalogPanel")
                                ->GetComponentInChildren<UIBuildingUnlockConditionsPresenter>(Inactive::Included);
        conditions.LoadContents(locked, {});
        conditions.HandleClickGoToButton();
        EXPECT_TRUE(StepUntil([] { return Fingers::Find("What comes next"); }));
        EXPECT_TRUE(IsIn(Base::GameModeKeys::MyVillage));
        EXPECT_TRUE(StepUntil([] { return !Scenes::FindObject("UIBuildingCatalogPanel"); }));
        // Looked for once more after the catalog has gone, because closing it must not take the
        // new screen along.
        EXPECT_TRUE(Fingers::Find("What comes next"));
        EXPECT_TRUE(GoHome());
    }
}

TEST_F(WaysToDeeds, ShowABuildingFromHighAbove) {
    ASSERT_TRUE(GoUp());
    const auto fountain = Services().Resolve<Model::SegmentRecordSet>().TryGetFirst(Base::BuildingKeys::CoinFountain);
    // The highlight itself has to bring him home first; no other call here does so.
    const Task<> shown = Services().Resolve<SegmentHighlightService>().HighlightAsync(*fountain);
    EXPECT_TRUE(StepUntil([&] { return shown.IsCompleted(); }));
    EXPECT_TRUE(IsIn(Base::GameModeKeys::MyVillage));
    EXPECT_EQ("", WaitForRest());
}

// The second one lands on the globe, on a village that is nearer than home.
TEST_F(WaysToDeeds, LeadHomeAlsoByTwoTaps) {
    ASSERT_TRUE(GoUp());
    const auto& coords = Services().Resolve<Base::ICoordTranslator>();
    const Base::GCell2 home = Services().Resolve<Model::VillageRecord>().CellCoord();
    int distance = 3;
    const auto away = [&] { return Base::GCell2(home.X.GetValue(), home.Z.GetValue() + distance); };
    while (!Services().Resolve<Network::IIslandMap>().IsVillage(away())) ++distance;
    const Base::FCell2 below = coords.ToFloating(away());
    const Task<> flight = CameraArmTweenerUtils::TweenAsync(Services().Resolve<CameraArmTweenerProvider>().Get(),
                                                            Base::XZ(below.Center().ToMeter()), 0.1f);
    // The camera must have reached that village before he is sent home, so that the flight does
    // not mix with the way back.
    ASSERT_TRUE(StepUntil([&] { return flight.IsCompleted(); }));
    EXPECT_TRUE(Go({"UserLevel", ">=", "999"}));
    // A tenth of a second lets the way home begin before the second tap falls into it.
    for (int i = 0; i < 5; ++i) FrameLoop::Run(0.02f);
    // The cell is handed straight to the handlers, so no screen position has to be worked out for
    // it.
    Services().Resolve<CellTapHandlerChain>().Invoke(below);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("What comes next"); }));
    // The tap must not divert him to the village he touched.
    EXPECT_TRUE(IsIn(Base::GameModeKeys::MyVillage));
    EXPECT_TRUE(GoHome());
}

TEST_F(WaysToDeeds, LeadToWhatIsAskedForLastOnTheWayHome) {
    for (const auto& [deed, sight] : {std::pair("CollectProfitFromShopSegment", "Team level"),
                                      // What stands nowhere would open at once, and close on the way.
                                      {"VeskMasterLevel", "Master level"}}) {
        ASSERT_TRUE(GoUp());
        // Holds back the island's data for two seconds, so that the first request is still under
        // way when the second one comes. It is set anew in each round.
        Post("/control/faults?path=GetWorldIsland&delay=2000");
        EXPECT_TRUE(Go({"BuiltRoad", ">=", "999"}));
        Rest();
        EXPECT_TRUE(Go({deed, ">=", "999"}));
        // Both have to hold in the same frame, since a screen that opened too early, before he is
        // home, does not count.
        EXPECT_TRUE(StepUntil([&] { return IsIn(Base::GameModeKeys::MyVillage) && Fingers::Find(sight); })) << deed;
        Rest();
        // Checked again after a rest, because a screen that opened during the change of modes
        // could be closed by its end.
        EXPECT_TRUE(Fingers::Find(sight)) << deed;
        EXPECT_TRUE(IsIn(Base::GameModeKeys::MyVillage)) << deed;
        EXPECT_TRUE(GoHome());
    }
}

TEST_F(WaysToDeeds, GoOnWhileANeighbourWelcomesThePlayer) {
    Visit();
    EXPECT_TRUE(Go({"BlueprintLikeCount", ">=", "999"}));
    // The guide has to appear while the neighbour's welcome is still around, so the test does not
    // close it first.
    EXPECT_TRUE(StepUntil([] { return Scenes::FindObject("TouchGuide:BlueprintLikeCount"); }));
    EXPECT_TRUE(GoHome());
}

// What stands there opens once he is home, and stays open.
TEST_F(WaysToDeeds, LeadHomeFromANeighbour) {
    // Gives back a function, so that the table can hold requests next to the last entry, which
    // taps a button instead.
    const auto goTo = [](const char* deed) { return [=] { return Go({deed, ">=", "999"}); }; };
    const struct {
        const char* Sight;
        std::function<bool()> Go;
    } ways[] = {{"Team level", goTo("CollectProfitFromShopSegment")},
                {"Build homes", goTo("CollectProfitFromCoinFountain")},
                {"Tours", goTo("CityTourComplete")},
                {"Tours", [] { return StepUntil([] { return TapButton("/UISpacePortButton/"); }); }}};
    for (const auto& [sight, go] : ways) {
        Visit();
        EXPECT_TRUE(go()) << sight;
        ASSERT_TRUE(StepUntil([&] { return Fingers::Find(sight); })) << sight;
        Rest();
        EXPECT_TRUE(Fingers::Find(sight)) << sight;
        EXPECT_TRUE(IsIn(Base::GameModeKeys::MyVillage)) << sight;
        EXPECT_TRUE(GoHome()) << sight;
    }
}

TEST_F(WaysToDeeds, KeepSecondTapsFromTheVillage) {
    int taps = 0;
    auto& chain = Services().Resolve<CustomTapHandlerChain>();
    // The handler counts a tap and returns true. The chain serves as the key for its own entry, by
    // which it is removed at the end.
    chain.Add(chain, 0, [&](const Ray&) { return ++taps, true; });
    const Vector2Int size = GraphicsDevice::Current().ScreenSize();
    // Taps at half the width and 0.4 of the height, then runs three frames so that the tap can
    // reach the chain.
    const auto tap = [=] {
        SyntheticInput::Tap({static_cast<float>(size.x) * 0.5f, static_cast<float>(size.y) * 0.4f});
        for (int i = 0; i < 3; ++i) FrameLoop::Run(0.02f);
    };
    tap();
    EXPECT_EQ(1, taps);
    EXPECT_TRUE(Go({"UserLevel", ">=", "99"}));
    tap();
    // This tap comes right after the request and must not get through to the village, so the count
    // stays at 1.
    EXPECT_EQ(1, taps);
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("What comes next"); }));
    EXPECT_TRUE(GoHome());
    Rest();
    tap();
    EXPECT_EQ(2, taps);
    // The handler refers to the local count, so it has to go before the test returns. The checks
    // above are not fatal ones, so a failure among them does not skip this.
    chain.Remove(chain);
}

TEST_F(WaysToDeeds, PayForNoLand) {
    const auto& robots = Services().Resolve<Model::CleanRobotRecordSet>();
    // The first layout in the storage will do; there has to be at least one.
    const int prop = Services().Resolve<CleanableSiteStorage>().GetSiteLayouts().begin()->PropKey.GetValue();
    // Asking repeatedly must not start work either: the screen for restoring is open, yet the
    // robots still have nothing to do.
    for (int i = 0; i < 3; ++i) {
        EXPECT_TRUE(Go({"GetEmptyProp", std::to_string(prop), ">=", "1"}));
        for (int rest = 0; rest < 3; ++rest) Rest();
        EXPECT_TRUE(Fingers::Find("Restore"));
        EXPECT_EQ(0, robots.GetWorkCount());
    }
}

TEST_F(WaysToDeeds, LetNoNewsInBetween) {
    // News that only counts how often it is played. The count is held by reference, which is why a
    // const method can raise it.
    struct News : IOneShotInterruptionEvent {
        explicit News(int& told) : Told(told) {}
        Task<> PlayAsync() const override { return ++Told, Task<>(); }
        int& Told;
    };
    int told = 0;
    EXPECT_TRUE(Go({"ShopCount", ">=", "99"}));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("Special buildings"); }));
    Rest();
    // Reserved while one screen is open, so the change to the next screen is a gap into which the
    // news could slip.
    Services().Resolve<InterruptionManager>().Reserve(InterruptionType::OneShot, std::make_shared<News>(told));
    EXPECT_TRUE(Go({"UserLevel", ">=", "99"}));
    ASSERT_TRUE(StepUntil([] { return Fingers::Find("What comes next"); }));
    EXPECT_EQ(0, told) << "They wait for the village.";
    EXPECT_TRUE(GoHome());
    // Played once he is back in the village, which also shows that the news was held back and not
    // lost.
    EXPECT_TRUE(StepUntil([&] { return told == 1; }));
}

TEST_F(WaysToDeeds, PointAtWhatComesNext) {
    const auto finger = [](const char* guide) { return Scenes::FindObject(std::string("TouchGuide:") + guide); };
    constexpr const char *category = "Home_BuyBlueprintMagazineCategoryKey", *talk = "Home_TalkToStreetPipoCount";
    EXPECT_TRUE(Go({category, "New", ">=", "99"}));
    EXPECT_TRUE(StepUntil([=] { return finger(category); }));
    EXPECT_TRUE(GoHome());

    const auto middle = [](SceneObject& object) {
        const auto corners = object.GetRectTransform().WorldCorners();
        // The first and third corners lie opposite each other, so halfway between them is the
        // middle.
        return (corners[0] + corners[2]) / 2;
    };
    // Each deed is paired with the name under which its target is registered.
    for (const auto& [deed, target] : {std::pair("EnterVeskCollectionBook", "CollectionBridgeBlocks"),
                                       {"CityTourComplete", "SpacePortTours"},
                                       {"RegisterNickname", "ProfileRename"},
                                       {"RegisterRepImage", "ProfilePicture"},
                                       {"AccountLinkingComplete", "AccountConnect"}}) {
        EXPECT_TRUE(Go({deed, ">=", "99"})) << deed;
        ASSERT_TRUE(StepUntil([&] { return finger(deed); })) << deed;
        Rest();
        // The guide is looked up again after the rest, when things have stopped moving. Its second
        // child is the marker that has to lie on the target, with the middles less than one unit
        // apart.
        SceneObject& marker = finger(deed)->GetTransform().GetChild(1).Owner();
        SceneObject& pointed = *Services().Resolve<Framework::SceneObjectRegistry>().TryGet(target);
        EXPECT_LT(Distance(middle(marker), middle(pointed)), 1) << deed;
        EXPECT_TRUE(GoHome());
    }

    const Base::PlayCondition toTalk(std::vector<std::string>{talk, ">=", "99"});
    // Asks whether there is a way without taking it, so the wait itself opens nothing.
    ASSERT_TRUE(StepUntil([&] { return Services().Resolve<IForceUIMoveService>().CanMove(toTalk); }))
        << "Residents come into the streets.";
    EXPECT_TRUE(Go({talk, ">=", "99"}));
    ASSERT_TRUE(StepUntil([=] { return finger(talk); }));
    Rest();
    // Clicking the marker has to work like clicking the resident: one popup opens, and the guide
    // goes away.
    finger(talk)->GetTransform().GetChild(1).Owner().GetComponentInChildren<Button>()->Click();
    EXPECT_TRUE(StepUntil([] { return Services().Resolve<Framework::PopupStack>().Count() == 1; })) << "He speaks.";
    EXPECT_FALSE(finger(talk));
}

// The shop opens with what is on sale in this season alone.
TEST_F(WaysToDeeds, ShowWhereClothesAreSold) {
    EXPECT_TRUE(Go({"PipoCostumeItemCount", ">=", "99"}));
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("UICostumeShopPanel"); }));
    Rest();
    EXPECT_FALSE(Fingers::Find("Costumes"));
    // Asked for while the shop is already open, and for one costume by its key. The open shop has
    // to change to the part that was not showing before.
    EXPECT_TRUE(Go({"Achievement_CollectCostumeKey", "2014", ">=", "1"}));
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Costumes"); }));
}

TEST_F(WaysToDeeds, HaveTheGuidesOfTheirKinds) {
    const auto& guides = Services().Resolve<Data::TouchGuideTable>();
    std::string missing;
    for (IWayProvider* provider : Services().ResolveAll<IWayProvider>()) {
        for (const Way& way : provider->GetWays()) {
            // Only ways that end with a guide for their kind need an entry in the table.
            if (way.AtItsEnd != Way::Guide::Kind) continue;
            for (const Base::PlayEventType kind : way.Kinds) {
                // Collects the names instead of stopping at the first, so one failure lists
                // whatever is missing.
                if (!guides.TryGetValue(EnumName(kind))) missing += EnumName(kind) + " ";
            }
        }
    }
    EXPECT_EQ("", missing);
}

}
