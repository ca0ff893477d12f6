/*
 * Checks how a guide, a list of places in order of preference, leads the player to the first place
 * that is open, and how the popup for the Pipo gate asks before it moves. Fake places and a fake
 * move service write each trip into one shared journal, which the tests take and compare. The same
 * fake also plays the feature lock, so a test can close the places, the lock or the way to the
 * gate by setting a flag.
 */
#include "Game/Openers/Guides.h"
#include "Engine/Interface/Button.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/Widgets/Tests/ShopOfTest.h"
#include "Game/Flows/Prompts/AcquisitionGuideService.h"
#include "Game/Flows/Prompts/ForceUIMovePopupOpener.h"
#include "Game/Hud/Widgets/UIAddCurrencyButton.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

namespace {

// A place that knows one type of guide. It writes to a journal that it does not own, so the string
// must outlive it.
struct PlaceOfTest : Object, IAcquisitionGuideActionProvider {
    PlaceOfTest(AcquisitionGuideType type, std::string& journal) : _type(type), _journal(journal) {}
    AcquisitionGuideType Type() const override { return _type; }
    TextKey ActionButtonTextKey() const override { return TextKey("To" + EnumName(_type)); }
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override {
        if (!IsOpen) return std::nullopt;
        // The entry is captured by copy, since the action may run after this call has returned.
        // The comma writes the journal first and then gives a completed task.
        return [this, entry] { return _journal += entry.Value + " ", Task<>(); };
    }

    bool IsOpen = true;

private:
    AcquisitionGuideType _type;
    std::string& _journal;
};

// One object stands for both the move service and the feature lock, and the fixture binds it under
// both interfaces.
struct MovesOfTest : Object, IForceUIMoveService, Framework::DumbFeatureLock {
    bool CanMove(const PlayCondition&) const override { return true; }
    bool Move(const PlayCondition&, bool) override { return true; }
    bool Move(PlayEventType playEventType, bool showAlertIfNotMove) override {
        // The exclamation mark records that the caller wants the service itself to alert the
        // player when the move fails.
        Journal += EnumName(playEventType) + (showAlertIfNotMove ? "! " : " ");
        return CanGo;
    }
    bool IsLocked(const ManagedFeature&) const override { return IsGuideLocked; }

    std::string Journal;
    bool CanGo = true;
    bool IsGuideLocked = false;
};

}

class GuideTest : public Framework::ShopTest {
protected:
    GuideTest() {
        // Gives GreenEssence a guide of its own, which the plus button follows in
        // APlusIsOnlyThereWithAWay.
        tables.Rows["ItemTable_Currency"] =
            R"([{"Key":"GreenEssence","AcquisitionGuide":[["PlaySquare","Room"],["Building","sBakery"]]}])";
        container.BindSingle<Framework::IFeatureLock>(ways);
        container.BindSingle<IForceUIMoveService>(ways);
        // Both places are bound under one interface, and the service has to choose between them by
        // type.
        container.BindSingle<IAcquisitionGuideActionProvider>(square);
        container.BindSingle<IAcquisitionGuideActionProvider>(building);
        container.BindInterfacesSingle<AcquisitionGuideService>().WithArguments(std::ref(container));
        container.BindSingle<CommonPopupOpener>();
        container.BindSingle<ForceUIMovePopupOpener>();
    }
    // Empties the journal as it reads it, so each check sees only what came after the last one.
    std::string TakeJournal() { return std::exchange(ways.Journal, {}); }

    // Must stay above the two places, which take a reference to its journal when they are
    // constructed.
    MovesOfTest ways;
    PlaceOfTest square{AcquisitionGuideType::PlaySquare, ways.Journal};
    PlaceOfTest building{AcquisitionGuideType::Building, ways.Journal};
    // Nobody knows events here.
    const AcquisitionGuide guide{{AcquisitionGuideType::Event, "spring"},
                                 {AcquisitionGuideType::PlaySquare, "Room"},
                                 {AcquisitionGuideType::Building, "sBakery"}};
};

// The guide names an event, the square and the building in that order. The event has no provider
// and is skipped, so the first trip goes to Room, and once the square is closed the second goes to
// sBakery.
TEST_F(GuideTest, LeadsToTheFirstPlaceThatIsOpen) {
    auto& guides = Get<IAcquisitionGuideService>();
    const auto go = [&] { return guides.ExecuteOrErrorAlertAsync(guide, TextKey("Closed")).GetResult(); };
    EXPECT_TRUE(go());
    square.IsOpen = false;
    EXPECT_TRUE(go());
    EXPECT_EQ("Room sBakery ", TakeJournal());
    EXPECT_EQ(AcquisitionGuideType::Building, guides.TryGetAction(guide)->Entry.Type);
    // The button's text comes from the square although it is closed: it goes by the first type
    // that has a provider, not by what is open.
    EXPECT_EQ(TextKey("ToPlaySquare"), guides.TryGetActionButtonTextKey(guide));
    building.IsOpen = false;
    // With both places closed the caller's own text is shown, not the one for a locked feature.
    EXPECT_FALSE(go());
    Frames(2);
    EXPECT_TRUE(Find("Closed"));
    EXPECT_FALSE(Find("AlertFeatureLocked"));
    building.IsOpen = ways.IsGuideLocked = true;
    // go() runs only because CanExecute gives false, so this line checks both. The building is
    // open again, which leaves the lock as the sole reason.
    EXPECT_FALSE(guides.CanExecute(guide) || go());
    Frames(2);
    EXPECT_TRUE(Find("AlertFeatureLocked"));
    EXPECT_EQ("", TakeJournal());
}

// With two providers for one type the one bound first leads, the other stays untouched, and the
// log names the type that is there twice.
TEST_F(GuideTest, TheFirstWhoKnowsAPlaceLeadsThere) {
    std::string other;
    PlaceOfTest second(AcquisitionGuideType::PlaySquare, other);
    container.BindSingle<IAcquisitionGuideActionProvider>(second);
    EXPECT_TRUE(Get<IAcquisitionGuideService>().TryExecuteAsync(guide).GetResult());
    EXPECT_EQ("Room ", TakeJournal());
    EXPECT_EQ("", other);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("AcquisitionGuideType PlaySquare"));
}

TEST_F(GuideTest, APlusIsOnlyThereWithAWay) {
    auto& plus = AddWidget<UIAddCurrencyButton>("Plus");
    Frames(1);
    auto& button = *plus.GetComponentInChildren<Button>();
    EXPECT_TRUE(button.IsEnabled());
    plus.HandleOnClick();
    EXPECT_EQ("Room ", TakeJournal());
    square.IsOpen = building.IsOpen = false;
    // Closing the places does not tell the button. Its state is checked after the owner has been
    // switched off and on again.
    plus.Owner().SetActive(false);
    plus.Owner().SetActive(true);
    Frames(1);
    EXPECT_FALSE(button.IsEnabled());
}

// Both questions lead to the same place but differ in who tells of a failed move: for the secret
// the move service is asked to alert, otherwise the opener shows its own alert.
TEST_F(GuideTest, AsksBeforeItLeadsToThePipoGate) {
    const struct {
        Task<> (ForceUIMovePopupOpener::*ask)();
        const char* question;
        const char* way;
        bool isTold;
    } cases[] = {
        {&ForceUIMovePopupOpener::AskAndGoToPipoGachaPanelForSecretUnlockAsync,
         "AskMovePipoGachaPanelForSecretUnlockDesc", "PipoGachaCount! ", false},
        {&ForceUIMovePopupOpener::AskAndGoToPipoGachaPanelAsync, "AskMovePipoGachaPanelDesc", "PipoGachaCount ", true},
    };
    // Each move fails, which is the case in which the two differ.
    ways.CanGo = false;
    for (const auto& [ask, question, way, isTold] : cases) {
        (Get<ForceUIMovePopupOpener>().*ask)();
        Frames(8);
        EXPECT_TRUE(Find(question));
        Tap("AskMovePipoGachaPanelButton");
        EXPECT_EQ(way, TakeJournal());
        // Where the journal has the exclamation mark the opener must stay silent, or the player
        // would be told twice.
        EXPECT_EQ(isTold, Find("AlertCanNotMovePipoGachaPanel") != nullptr) << question;
    }
}

}
