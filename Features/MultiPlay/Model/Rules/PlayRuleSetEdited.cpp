/*
 * Keeps the rules and constants of a set in step with the things they refer to. Four small
 * functions tell which constant, variable, score or event a token speaks of, and both Restore and
 * the Contains queries rest on them, so a new kind of token that refers to such a thing has to be
 * added there. The walks through rules start from ParameterHolders. A parameter whose target is
 * gone becomes null, while its rule stays.
 */
#include "Features/MultiPlay/Model/Rules/PlayRuleSetEdited.h"

#include "Base/Collections/ListEditing.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Model/Rules/PlayRuleIterator.h"
#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"
#include "Features/MultiPlay/Model/Tokens/StockTokens.h"

namespace Nimb::Game {

namespace {

// What a token speaks of, when it is something that authors can delete.
std::optional<ConstantKey> ConstantOf(const IPlayRuleParameterToken& token) {
    const auto* reference = dynamic_cast<const ConstantReference*>(&token);
    return reference ? std::optional(reference->ConstKey) : std::nullopt;
}
std::optional<GlobalVariableKey> VariableOf(const IPlayRuleParameterToken& token) {
    // Scores and switches share one key type, and Restore looks for both in the same list,
    // map.GlobalVariables.
    if (const auto* score = dynamic_cast<const GlobalScoreToken*>(&token)) return score->GlobalScoreKey;
    if (const auto* toggle = dynamic_cast<const GlobalSwitchToken*>(&token)) return toggle->GlobalSwitchKey;
    return std::nullopt;
}
std::optional<PlayerScoreKey> ScoreOf(const IPlayRuleParameterToken& token) {
    if (const auto* score = dynamic_cast<const PlayerScoreToken*>(&token)) return score->ScoreKey;
    if (const auto* toggle = dynamic_cast<const PlayerSwitchToken*>(&token)) return toggle->SwitchKey;
    return std::nullopt;
}
std::optional<PlayEventKey> EventOf(const IPlayRuleParameterToken& token) {
    if (const auto* event = dynamic_cast<const EventToken*>(&token)) return event->EventKey;
    if (const auto* menu = dynamic_cast<const HostMenuTypeToken*>(&token)) return menu->EventId;
    return std::nullopt;
}

template <class Key, class Item>
bool IsMissing(std::optional<Key> key, const std::vector<std::shared_ptr<Item>>& items, Key Item::* id) {
    // Without a key nothing is missing, so tokens that speak of something else are kept. With a
    // key and an empty list, the answer is true.
    return key && std::ranges::none_of(items, [&](const auto& item) { return (*item).*id == *key; });
}

// Adjusts scene indices after a scene was taken out. When scene 1 goes, a token for 0 stays, one
// for 1 becomes null and one for 2 becomes 1.
void MoveUpScenes(IPlayRuleParameterHolder& holder, int gone) {
    for (int i = 0; i < holder.Count(); ++i) {
        const auto token = holder.Get(i);
        if (!token) continue;
        auto* scene = dynamic_cast<SceneIndexToken*>(token.get());
        if (scene && scene->Value == gone) {
            holder.Set(i, nullptr);
        } else if (scene && scene->Value > gone) {
            --scene->Value;
        }
        // The local pointer still holds the token even if it was just cleared from its holder, so
        // going into it is valid.
        MoveUpScenes(*token, gone);
    }
}

// The type has to match as well: a key that now leads to a stock of another type counts as gone.
bool HasStock(const PlaySceneEdited& scene, PlayStockKey key, PlayStockType type) {
    const IPlayStockEdited* stock = scene.FindStock(key);
    return stock && stock->Type() == type;
}
// An instance counts only while the stock it was made from is still in the scene and has the
// wanted type.
bool HasInstance(const PlaySceneEdited& scene, PlayInstanceKey key, PlayStockType type) {
    const auto* instance = TryGet(scene.Instances, [&](const auto& other) { return other->InstanceId == key; });
    return instance && HasStock(scene, (*instance)->StockId, type);
}

}

// A rule that cannot be read throws out of here, so no set is made with some of its rules left
// out.
PlayRuleSetEdited::PlayRuleSetEdited(const PlayRuleSetPacked& packed) : Constants(packed.Constants) {
    for (const PlayRulePacked& rule : packed.Rules) Rules.push_back(std::make_shared<PlayRule>(rule));
}

PlayRuleSetPacked PlayRuleSetEdited::Serialize() const {
    PlayRuleSetPacked packed{.Constants = Constants.Serialize()};
    for (const auto& rule : Rules) packed.Rules.push_back(rule->Serialize());
    return packed;
}

// Compares with the map as it is now, so deletions have to be done before the call. Constants are
// looked up in this set, the rest in the map.
void PlayRuleSetEdited::Restore(const PlayMapEdited& map) {
    const auto isGone = [&](const IPlayRuleParameterToken& token) {
        const auto constant = ConstantOf(token);
        return (constant && !Constants.ContainsKey(*constant)) ||
               IsMissing(VariableOf(token), map.GlobalVariables, &PlayGlobalVariableEdited::VariableId) ||
               IsMissing(ScoreOf(token), map.PlayerScores, &PlayPlayerScoreEdited::ScoreId) ||
               IsMissing(EventOf(token), map.Events, &PlayEventEdited::EventId);
    };
    for (IPlayRuleParameterHolder* holder : ParameterHolders()) PlayRuleIterator::ClearParameters(*holder, isGone);
}

// Call it once for each scene removed, with the index it had at that moment, since each call moves
// the later ones down again.
void PlayRuleSetEdited::ForgetScene(int index) {
    for (IPlayRuleParameterHolder* holder : ParameterHolders()) MoveUpScenes(*holder, index);
}

// Resets only the keys inside the constants. The constants themselves stay, so tokens that refer
// to them remain valid for Restore.
void PlayRuleSetEdited::RestoreConstants(const PlaySceneEdited& scene) {
    for (const auto& constant : Constants.TryIterate<IPlayConstantStock>()) {
        const PlayStockType type = constant->StockType();
        if (constant->StockId && !HasStock(scene, *constant->StockId, type)) constant->StockId.reset();
        auto* placed = dynamic_cast<IPlayConstantInstance*>(constant.get());
        // Checked apart from StockId: the instance is judged by its own stock, so either key can
        // be reset while the other is kept.
        if (placed && placed->InstanceKey && !HasInstance(scene, *placed->InstanceKey, type)) {
            placed->InstanceKey.reset();
        }
    }
}

bool PlayRuleSetEdited::ContainsConst(ConstantKey key) const {
    // An empty optional never equals a key, so tokens of other kinds do not match. The three
    // queries below rely on this too.
    return ContainsToken([&](const auto& token) { return ConstantOf(token) == key; });
}
bool PlayRuleSetEdited::ContainsVariableId(GlobalVariableKey key) const {
    return ContainsToken([&](const auto& token) { return VariableOf(token) == key; });
}
bool PlayRuleSetEdited::ContainsScoreId(PlayerScoreKey key) const {
    return ContainsToken([&](const auto& token) { return ScoreOf(token) == key; });
}
bool PlayRuleSetEdited::ContainsEvent(PlayEventKey key) const {
    return ContainsToken([&](const auto& token) { return EventOf(token) == key; });
}

// Gathers the actions of each rule, at any depth, and then its condition. Although the method is
// const, callers can change the holders, because a shared_ptr does not pass constness on to its
// object.
std::vector<IPlayRuleParameterHolder*> PlayRuleSetEdited::ParameterHolders() const {
    std::vector<IPlayRuleParameterHolder*> holders;
    for (const auto& rule : Rules) {
        AddRange(holders, PlayRuleIterator::IterateActions(rule->Actions));
        holders.push_back(rule->Condition.get());
    }
    return holders;
}

bool PlayRuleSetEdited::ContainsToken(FunctionRef<bool(const IPlayRuleParameterToken&)> isMeant) const {
    return std::ranges::any_of(ParameterHolders(), [&](const IPlayRuleParameterHolder* holder) {
        // Parameters still to be chosen come as null and are skipped. Nested tokens are in the
        // list as well, so a reference deep inside another token is found.
        return std::ranges::any_of(PlayRuleIterator::IterateParameters(*holder),
                                   [&](const IPlayRuleParameterToken* token) { return token && isMeant(*token); });
    });
}

}
