/*
 * Turns what play rules do to a room into one line of text that a test can compare as a whole. A
 * test builds rules from packed actions with Rule(), Do() and OnEvent(), starts the room, calls
 * ListenToAll(), then raises events with Invoke() or lets time run with Pass(). Subscribers write
 * messages and storage changes into told, in the order in which they are reported. TakeTold() and
 * Pass() hand that text over and empty it, so an expectation covers only what came since the last
 * one.
 */
#pragma once

#include <fmt/format.h>

#include "Base/Collections/Lists.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Web/Tests/HttpServer.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleTypes.h"
#include "Features/MultiPlay/Room/Countdown/PlayMapCountdownStorage.h"
#include "Features/MultiPlay/Room/Leaderboard/PlayMapLeaderboardStorage.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"
#include "Features/MultiPlay/Room/Tests/PlayMapTest.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"

namespace Nimb::Game {

// In whole metres.
inline std::string Rounded(Vector3 place) {
    // Rounding hides small float errors from the expected texts: 14.9999 becomes 15. As whole
    // numbers know no negative zero, -0.2 is written as 0.
    return fmt::format("({}, {}, {})", std::lround(place.x), std::lround(place.y), std::lround(place.z));
}

// Writes what a message holds.
struct MessageText {
    std::string Text;

    // Meant as the visitor that a message's Exchange() calls with its fields, in one call or
    // several. The overload of Add() picks the form: an enum field and a string field give
    // something like: SystemMessage "words".
    template <class... Values>
    void operator()(const Values&... values) {
        (Add(values), ...);
    }

private:
    // The quotes keep an empty string visible and show where a text with spaces ends.
    void Add(const std::string& text) { Text += " \"" + text + "\""; }
    void Add(const std::vector<std::string>& texts) { Text += " [" + Join(" ", texts) + "]"; }
    void Add(const MemoryTransform& place) { Text += " " + Rounded(place.Position); }
    // Leaves no trace at all, not even a space, so expected texts do not depend on ids.
    void Add(const Guid&) {}
    template <class Value>
    void Add(Value value) {
        // The branch must be chosen at compile time, as EnumName() and the plain format each need
        // to compile only for the types they get.
        if constexpr (std::is_enum_v<Value>) {
            Text += " " + EnumName(value);
        } else {
            Text += fmt::format(" {}", value);
        }
    }
};

// A room that writes down whatever its rules do.
class PlayRulesTest : public PlayMapTest {
protected:
    PlayRulesTest() {
        filter.Answer("/filter/chat", {R"({"code":20000})"});
        // Requests to the end point now reach the local server, whose answer to the chat filter
        // was set just before.
        CorvishSDK::ServerEndPoint::Set(filter.Url(), "", "");
        // Actions name these constants by key, not by value: "ConstPropInstance", "7" leads to the
        // thing with key 2, and key 8 leads to -1, a thing that does not exist.
        map.Scenes[0].RuleSet = PlayRuleSetPacked{.Constants = {{ConstantKey(1), "", "Text", "Hello"},
                                                                {ConstantKey(2), "", "Number", "12"},
                                                                {ConstantKey(3), "", "Area", "1"},
                                                                {ConstantKey(4), "", "Prop", "2"},
                                                                {ConstantKey(5), "", "PropAppearance", "7"},
                                                                {ConstantKey(6), "", "AreaInstance", "1"},
                                                                {ConstantKey(7), "", "PropInstance", "2"},
                                                                {ConstantKey(8), "", "PropInstance", "-1"},
                                                                {ConstantKey(9), "", "Text", ""}}};
    }
    ~PlayRulesTest() override {
        // The room ends while the subscriptions and the filter server are still there. Members are
        // destroyed only after this body, so told can still be written to until then.
        EndRoom();
        news.Dispose();
        CorvishSDK::States::Reset();
    }

    using Actions = std::vector<PlayRuleActionPacked>;
    // The actions are numbered from 0 on. Those that stand within others are not in the rule's own sequence.
    static PlayRulePacked Rule(PlayRuleConditionPacked condition, Actions actions) {
        PlayRulePacked rule{std::move(condition)};
        std::vector<int> within;
        // Has to come before the next loop, which moves the actions away. For a loop {1, 2}, a
        // wait, a set and a last action, within is {1, 2} and the rule's sequence becomes {0, 3}.
        for (const auto& action : actions) within.insert(within.end(), action.Sequence.begin(), action.Sequence.end());
        for (PlayRuleActionPacked& action : actions) {
            // The id equals the index in AllActions, which is what the numbers in within refer to.
            action.ActionId = static_cast<int>(rule.AllActions.size());
            if (!Contains(within, action.ActionId)) rule.Sequence.push_back(action.ActionId);
            rule.AllActions.push_back(std::move(action));
        }
        return rule;
    }
    // The id 0 is overwritten by Rule(). The numbers in within are positions in the list given to
    // Rule(), so inserting an action before them means renumbering them.
    static PlayRuleActionPacked Do(std::string type, PlayRuleParameter parameters = {}, std::vector<int> within = {}) {
        return {0, std::move(type), std::move(parameters), std::move(within)};
    }
    // Adds 1 to a global score, so the score afterwards tells how often this step was reached.
    static PlayRuleActionPacked Count(int score) {
        return Do("ChangeGlobalScore", {"GlobalVariable", "Int", std::to_string(score), "1", "Arithmetic", "Add"});
    }
    // This is the map's own list, not a copy. It relies on the rule set that the constructor has
    // put into the first scene.
    std::vector<PlayRulePacked>& SceneRules() { return map.Scenes[0].RuleSet->Rules; }
    // Runs when the test says so.
    void OnEvent(int event, Actions actions) {
        // The event number travels as text here and as a PlayEventKey in Invoke(); both must be
        // the same number for the rule to run.
        SceneRules().push_back(Rule({"OnEventOccured", {"Event", std::to_string(event)}}, std::move(actions)));
    }
    void Invoke(int event) { Storages().GlobalVariableStorage.SetInvokeEvent(PlayEventKey(event)); }

    // Reads the storage directly, so it also works for what happened before ListenToAll().
    int Score(int score) { return Storages().GlobalVariableStorage.GetScore(GlobalVariableKey(score)); }
    std::string Pass(double seconds) {
        // Time runs in frames of a tenth of a second: 1.3 gives 13 frames. Rounding makes up for
        // products that fall just short of a whole number; anything under 0.05 seconds runs no
        // frame at all.
        for (long i = std::lround(seconds * 10); i > 0; --i) FrameLoop::Run(0.1f);
        return TakeTold();
    }

    // Call it once, when the room exists, and after whatever should stay out of the text. A second
    // call would subscribe again and write each entry twice.
    void ListenToAll() {
        ListenToMessages<CommunicationMessage, CloseLeaderboardMessage, FlashDisplayMessage, InkDialogueMessage,
                         MypoUpdatePropSkinMessage, MypoUpdateTeamInfoMessage, MypoUpdateTransformMessage,
                         MypoUpdateVisibleUIMessage, OpenLeaderboardMessage, SetGlobalScoreUIMessage,
                         SetLockControlMessage, SetTrackingGuideMessage, SpawnPipoVfxMessage,
                         TryInteractionFromServerMessage, UpdateMypoScaleMessage>();
        ListenToVariables();
        ListenToThings();
    }
    template <class... Arguments>
    void Write(fmt::format_string<Arguments...> format, Arguments&&... arguments) {
        // The separator goes in only between entries, so a single entry stands alone and no events
        // give an empty string.
        told += (told.empty() ? "" : "; ") + fmt::format(format, std::forward<Arguments>(arguments)...);
    }
    std::string TakeTold() { return std::exchange(told, {}); }

    // Has nothing against any words.
    HttpServer filter;
    std::string told;
    Subscriptions news;

private:
    template <class... Message>
    void ListenToMessages() {
        // The type_identity argument carries nothing but the type, which lets one lambda be called
        // for each message type in the pack.
        const auto listen = [this]<class One>(std::type_identity<One>) {
            news += Room().Subscribe<One>([this](const One& message, const Mid&) {
                MessageText text;
                // The message comes in as const, so the fields are visited on a copy. The Mid that
                // comes with it is not written.
                One(message).Exchange(text);
                Write("{}{}", TypeName<One>(), text.Text);
            });
        };
        (listen(std::type_identity<Message>()), ...);
    }
    void ListenToVariables() {
        PlayMapStorageCollection& all = Storages();
        news += all.GlobalVariableStorage.OnGlobalScoreUpdate.Subscribe(
            [this](GlobalVariableKey key, int value) { Write("score {} = {}", key.GetValue(), value); });
        news += all.GlobalVariableStorage.OnGlobalSwitchUpdate.Subscribe(
            [this](GlobalVariableKey key, bool value) { Write("switch {} {}", key.GetValue(), value); });
        news += all.PlayerVariableStorage.OnPlayerScoreChange.Subscribe(
            [this](const Mid& mid, PlayerScoreKey key, int value) {
                Write("{}'s score {} = {}", mid.Text(), key.GetValue(), value);
            });
        news += all.PlayerVariableStorage.OnPlayerSwitchChange.Subscribe(
            [this](const Mid& mid, PlayerScoreKey key, bool value) {
                Write("{}'s switch {} {}", mid.Text(), key.GetValue(), value);
            });
        news += all.PlayerVariableStorage.OnPlayerScoreUIChange.Subscribe([this](const Mid& mid, const auto& info) {
            Write("{}'s gauge {}/{}", mid.Text(), info.ScoreKey, info.Max);
        });
        const auto describe = [](const CountdownState& state) {
            return std::to_string(state.Seconds) + (state.TimePaused ? " paused" : "");
        };
        // The lambda describe is a local of this function and must be captured by copy, because
        // the subscription lives on after the function has returned.
        news += all.CountdownStorage.OnSetCountdownRequested.Subscribe(
            [=, this](const auto& state) { Write("countdown {}", describe(state)); });
        news += all.CountdownStorage.OnSetHighlightCountdownRequested.Subscribe(
            [this](int seconds) { Write("highlight {}", seconds); });
        news += all.CountdownStorage.OnSetPlayerTimerRequested.Subscribe(
            [=, this](const Mid& mid, const auto& state) { Write("{}'s timer {}", mid.Text(), describe(state)); });
        news += all.LeaderboardStorage.OnLeaderboardSettingsChange.Subscribe([this](const auto& settings) {
            Write("board {} {} {}", EnumName(settings.Type), settings.RawPlayerScoreKey, settings.OrderByDescending);
        });
        news += all.LeaderboardStorage.OnTeamScoreChange.Subscribe([this](Team team, const auto& info) {
            // No info means that the team's score is not shown, which is written as "off".
            Write("{} {}", EnumName(team), info ? EnumName(info->Type) + " " + std::to_string(info->Value) : "off");
        });
    }
    void ListenToThings() {
        PlayMapStockInstanceStorage& things = Storages().StockInstanceStorage;
        const auto id = [](const StockInstance& instance) { return instance.PlayInstanceKey().GetValue(); };
        const auto describe = [](const StockInstanceModifier& modifier) {
            return EnumName(modifier.ModifierType) + " " + std::to_string(modifier.RuntimeKey);
        };
        news += things.AddStockInstance.Subscribe([=, this](auto& instance) { Write("made {}", id(instance)); });
        news += things.RemoveStockInstance.Subscribe([=, this](auto& instance) { Write("deleted {}", id(instance)); });
        news += things.OnStockInstanceMove.Subscribe([=, this](const StockInstance& instance) {
            const StockInstanceSyncedState state = instance.State();
            // The place is the one in ToPosition. The turn is written as the direction the thing
            // faces, so an unturned one gives (0, 0, 1); rounding makes slight turns invisible. Of
            // the scale only x is written.
            Write("{} to {} turned {} scale {}", id(instance), Rounded(state.ToPosition.Position),
                  Rounded(state.Rotation * Vector3::Forward), state.Scale.x);
        });
        news += things.OnStockInstanceModifierAdded.Subscribe([=, this](auto& what) { Write("+{}", describe(what)); });
        news +=
            things.OnStockInstanceModifierRemoved.Subscribe([=, this](auto& what) { Write("-{}", describe(what)); });
    }
};

}
