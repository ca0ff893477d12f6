/*
 * Builds games in the map editor by tapping what is written on the screen, publishes them and
 * plays them in a room with two further players. Do turns each word into a tap, with Find looking
 * for its place, and the tests check scores, countdowns and the ranking. The order is fixed:
 * BeginMap opens the editor, Save keeps the map, and PublishAndPlay leaves the editor, so bob and
 * cat exist only after it. A failed assertion in a helper returns from that helper alone, which is
 * why the tests ask for fatal failures before they go on to the room.
 */
#include <regex>

#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Server/Tests/Choices.h"
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

// A player makes games by what he reads on the screen, and plays them with two others.
class HandMadeGames : public PlayTest {
protected:
    ~HandMadeGames() override {
        bob.reset();
        cat.reset();
    }

    // He taps one after the other what is written so, "#Settings" by its name, and "+" where another action can stand:
    // at the first place, or with "++" at the last one. "=Prize" is typed and confirmed, which sliders do not take, and
    // "<" leads back.
    static void Do(std::initializer_list<std::string> acts) {
        for (const std::string& act : acts) {
            // An assertion that fails in one act, or in the Do called within it, does not stop the
            // caller. Without this the remaining words would be tapped on the wrong page.
            if (HasFatalFailure()) return;
            SCOPED_TRACE(act);
            // The server may still read what he has typed.
            ASSERT_TRUE(StepUntil([] { return !Get<Framework::ILoadingFlag>().IsActive(); }));
            if (act == "<") {
                SyntheticInput::Strike(Key::Escape);
            } else if (act[0] == '#') {
                // Objects found by name are clicked directly, without the search, scrolling and
                // check for what lies in front that written words go through.
                ASSERT_TRUE(StepUntil([&] { return Scenes::FindObject(act.substr(1)); }));
                Scenes::FindObject(act.substr(1))->GetComponent<Button>()->Click();
            } else if (act[0] == '=') {
                SyntheticInput::Type(act.substr(1));
                // The confirmation goes through Do again, so it waits for loading to end and for
                // the button to stand still.
                Do({"OK"});
            } else {
                const std::optional<Vector2> place = Find(act);
                ASSERT_TRUE(place);
                SyntheticInput::Tap(*place);
            }
            Rest();
        }
    }
    static void BeginMap() {
        Get<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
        Do({"New map", "Empty map", "Create map"});
        WaitFor(GameModeKeys::PlayMapEditor);
    }
    // Drags it out of the list of things.
    static void Place(const char* thing) {
        // The thing must already be in sight, for nothing is scrolled here. The pointer moves in
        // three parts with frames between them, so that the game can see a drag: from (160, 550)
        // it goes to (400, 430), then (640, 310), then (960, 150).
        const Vector2 from = Fingers::PlaceOf(*Fingers::Find(thing)), to{960, 150};
        SyntheticInput::Press(from);
        for (const float way : {0.3f, 0.6f, 1.0f}) {
            Step(4);
            SyntheticInput::MoveTo(Lerp(from, to, way));
        }
        Step(4);
        SyntheticInput::Release(to);
        Rest();
    }
    // With a picture, without which it is not published.
    static void Save() { Do({"#Settings", "Take a picture", "#Shutter", "Use it", "<", "Save"}); }
    static void Try() {
        // The trial is left as soon as it has begun. It has to end in the editor again, because
        // PublishAndPlay starts with a step back from there.
        Do({"Test"});
        WaitFor(GameModeKeys::MultiPlay);
        Do({"<", "OK"});
        WaitFor(GameModeKeys::PlayMapEditor);
    }
    void PublishAndPlay() {
        Do({"<"});
        WaitFor(GameModeKeys::MyVillage);
        Do({"Publish", "Publish"});
        // The new player's first map is taken to be the one just made, and at() throws if there is
        // none. The reference is kept, so each step reads the current status of that record.
        const Model::PlayMapInfoRecord& map = *Get<Model::PlayMapInfoRecordSet>().List().at(0);
        ASSERT_TRUE(StepUntil([&] { return map.Status == Model::PlayMapStatus::Published; }));
        const Seat seat = TakeSeat(map.PlayMapGuid);
        // The player himself joins first, and the other two are invited to the same seat
        // afterwards.
        ASSERT_TRUE(Play(Join(seat)));
        bob = Invite(seat);
        cat = Invite(seat);
    }
    void ExpectRanking() const {
        // The ranking must show on the player's own screen and its message must reach bob as well.
        // Cat is left out, since the tests send her away before this.
        EXPECT_TRUE(
            StepUntil([&] { return Fingers::Find("Ranking") && !bob->Heard<OpenLeaderboardMessage>().empty(); }));
    }

    std::unique_ptr<ThinPlayer> bob, cat;

private:
    static void WaitFor(const GameModeKey& mode) {
        // The mode alone is not enough. While the back key is ignored, a "<" that follows would be
        // lost.
        ASSERT_TRUE(StepUntil([&] { return IsIn(mode) && !Get<Framework::BackKeyIgnoreFlag>(); }));
        Rest();
    }
    // Rolls the list that he is asked until he sees it, and back again.
    static std::optional<Vector2> Find(const std::string& act) {
        std::optional<Vector2> last;
        for (int look = 0; look < 100; ++look) {
            const std::optional<Vector2> place = TryFind(act);
            // A place counts only if it is the same as when the words were last seen, so that
            // nothing is tapped while it still moves. Seen at A, then at B, then at B again, it
            // returns B on the third look.
            if (place && place == std::exchange(last, place)) return place;
            // The first looks only wait, as the page may still be opening. From look 11 to 29 the
            // list rolls one way, from 30 to 59 the other way, and then it turns again every 30
            // looks.
            if (!place && look > 10) SyntheticInput::Scroll({1000, 300}, {0, look % 60 < 30 ? -4.0f : 4.0f});
            Step(15);
        }
        return std::nullopt;
    }
    static std::optional<Vector2> TryFind(const std::string& act) {
        // This takes in "++" as well, which differs only in the end of the sorted list that is
        // chosen.
        std::vector<Vector2> places = act[0] == '+' ? PlacesForActions() : PlacesOf(act);
        // Sorted from the largest y to the smallest. With places at 700, 400 and 150, "+" and
        // plain words take 700 and "++" takes 150.
        std::ranges::sort(places, std::ranges::greater(), &Vector2::y);
        if (places.empty()) return std::nullopt;
        return act == "++" ? places.back() : places.front();
    }
    static std::vector<Vector2> PlacesForActions() {
        std::vector<Vector2> places;
        for (const Choice& choice : FindChoices()) {
            const bool isOne = choice.Button->Name() == "UIPlayRuleAddActionRow";
            if (isOne && choice.IsInFront()) places.push_back(choice.Place);
        }
        return places;
    }
    // Sentences have colours, which nobody reads.
    static std::vector<Vector2> PlacesOf(const std::string& words) {
        // "<b>Points</b>" is read as "Points". The whole text must match, so "Points" does not
        // find "Points of today".
        static const std::regex markup("<[^>]*>");
        std::vector<Vector2> places;
        for (const Canvas* canvas : Canvas::Roots()) {
            for (const UIText* text : canvas->Owner().GetComponentsInChildren<UIText>()) {
                if (std::regex_replace(text->Text, markup, "") != words) continue;
                // The button is the nearest Selectable that the text belongs to. Text without one,
                // such as a heading with the same words, is passed over.
                const Choice choice{"", words, Fingers::PlaceOf(*text), text->GetComponentInParent<Selectable>()};
                if (choice.Button && choice.IsInFront()) places.push_back(choice.Place);
            }
        }
        return places;
    }
};

TEST_F(HandMadeGames, PayForHits) {
    BeginMap();
    Do({"#Add", "Thing", "#UIStockAppearanceSelectCell", "OK", "=Target", "Rules", "New rule",
        "When a player hits this"});
    Do({"+", "Change (Score) of (Player): (Sum) (Number)", "(Player)", "(This player)", "Who acts", "(Score)", "New",
        "=Points", "(Sum)", "plus", "(Number)", "(Number)", "=10", "<", "<"});
    Place("Target");
    Do({"Rules", "New rule", "When the countdown ends"});
    Do({"+", "Rank players by (Score)", "(Score)", "Points", "<"});
    Do({"+", "Open the ranking for (Player)", "(Player)", "(Everybody)", "<"});
    Do({"New rule", "When a player comes in"});
    Do({"++", "Start a countdown of (Number) s", "(Number)", "(Number)", "=5", "<", "<"});
    Save();
    Try();
    PublishAndPlay();
    ASSERT_FALSE(HasFatalFailure());

    // The key serves twice: to find the thing that the player walks up to, and in the message by
    // which the others hit it.
    constexpr PlayInstanceKey target(1);
    const Transform& place = Room().Resolve<PlayMapStockInstanceStorage>().GetStockInstance(0, target).GetTransform();
    PipoCharacterController& own = *Room().Resolve<PipoCharacterProvider>().GetCharacterController();
    own.ForcePosition(place.Position() - Vector3{0, 0, 1.2f}, Quaternion::Identity);
    Rest();
    own.Input().InputDown(CharacterControllerInput::InputType::Action);
    PipoStockActionMessage hit;
    hit.InstanceId = target.GetValue();
    // Bob stands here twice on purpose. At 10 points a hit he comes to 20, while cat and the
    // player himself, who hits by his own key press, have 10 each.
    for (ThinPlayer* player : {bob.get(), bob.get(), cat.get()}) player->Say(hit);
    const auto points = [](const Mid& mid) {
        return Room().Resolve<PlayMapPlayerVariableStorage>().GetPlayerScore(mid, PlayerScoreKey(0));
    };
    EXPECT_TRUE(StepUntil([&] {
        return points(Get<Model::UserRecord>().Mid) == 10 && points(Mid(bob->Mid)) == 20 && points(Mid(cat->Mid)) == 10;
    }));
    // She leaves before the ranking is checked, so it has to open although one who scored is gone.
    cat.reset();
    ExpectRanking();
}

TEST_F(HandMadeGames, TalkAndCount) {
    BeginMap();
    Do({"Rules", "New rule", "When the countdown ends"});
    Do({"+", "Rank players by (Score)", "(Score)", "New", "=Points", "<"});
    Do({"+", "Open the ranking for (Player)", "(Player)", "(Everybody)", "<", "#Arrow"});
    Do({"New rule", "When a player comes in"});
    Do({"+", "Talk with (This player):", "(This player)", "Who appeared", "<"});
    Do({"+", "Ask: (Text) or (Text)? Remember in (Switch of a player)", "(Text)", "New", "=Yes", "=Yes, go!", "(Text)",
        "New", "=No", "=No...", "(Switch of a player)", "New", "=Is ready", "<"});
    // The countdown goes to the last place, behind the question, so it starts only when the
    // question is settled for the player who came in.
    Do({"++", "Start a countdown of (Number) s", "(Number)", "(Number)", "=5", "<", "<"});
    Save();
    PublishAndPlay();
    ASSERT_FALSE(HasFatalFailure());

    const auto isAsked = [](const ThinPlayer& player) {
        const auto talks = player.Heard<InkDialogueMessage>();
        // The target is compared because being sent a talk does not mean that it is meant for this
        // player.
        return std::ranges::any_of(talks, [&](const auto& talk) { return talk.What->Target == player.Mid; });
    };
    ASSERT_TRUE(StepUntil([&] { return isAsked(*bob) && isAsked(*cat); }));
    const auto start = [] { return Room().Resolve<PlayMapCountdownStorage>().CurrentCountdownState().TimeStarted; };
    // Everybody has been asked and nobody has answered, so no countdown may have started yet.
    EXPECT_EQ(0, start());
    cat.reset();
    EXPECT_TRUE(StepUntil([&] { return start() > 0; })) << "The rule goes on without her.";
    const double first = start();
    // The rule runs for each player who comes in. The player's own answer lets his run go on and
    // start the countdown anew, which shows as a later start than the one that cat's leaving
    // brought about. Bob never answers.
    Do({"Yes, go!"});
    EXPECT_TRUE(StepUntil([&] { return start() > first; }));
    ExpectRanking();
}

}
