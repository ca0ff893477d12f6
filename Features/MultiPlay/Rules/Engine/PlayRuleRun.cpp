/*
 * Works out what the tokens of an action mean at the moment it runs. Each function tries the
 * token's possible types in turn and reads the value from the token, the rule's constants, the
 * room's storages or the context that the trigger and outer actions have filled. A type that none
 * of them handles throws an ArgumentOutOfRangeException. InvokeAllAsync goes the other way: it
 * extends the context and gives it to the executor for the actions within.
 */
#include "Features/MultiPlay/Rules/Engine/PlayRuleRun.h"

#include <cmath>

#include "Base/Types/PlayerTypes.h"
#include "Data/Texts/Localization.h"
#include "Engine/Core/Random.h"
#include "Features/MultiPlay/Room/Messages/CommunicationMessage.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/MultiPlay/Room/Variables/PlayMapGlobalVariableStorage.h"
#include "Features/MultiPlay/Room/Variables/PlayMapPlayerVariableStorage.h"

namespace Nimb::Game {

namespace {

// Null if the token is of another type, on which the chains of ifs below rely.
template <class Token, class Any>
const Token* As(const Any& token) {
    return dynamic_cast<const Token*>(&token);
}

int RandomNumber(const RandomSelectNumberToken& token) {
    // The two numbers may come in either order. With 5 and 2 the call is Range(2, 6), where the
    // added one lets 5 itself come up.
    const auto [least, most] = std::minmax({Need(token.NumberA).Value, Need(token.NumberB).Value});
    return least == most ? least : Random::Range(least, most + 1);
}

// A part of them is rounded, and halves to the even number.
std::vector<Mid> PickPlayers(std::vector<Mid> players, RandomSelectPlayerToken::SelectType type, int value) {
    // Half of 5 players is 2.5 and becomes 2, while half of 3 is 1.5 and becomes 2 as well. A type
    // that is neither a percentage nor a count picks nobody.
    const float share = static_cast<float>(players.size()) * static_cast<float>(value) / 100;
    const float count = type == RandomSelectPlayerToken::SelectType::Percentage ? std::nearbyint(share)
                        : type == RandomSelectPlayerToken::SelectType::Count    ? static_cast<float>(value)
                                                                                : 0;
    // Shuffled before it is cut, since resize keeps the front of the list and would otherwise pick
    // the same players each time.
    Random::Shuffle(std::span(players));
    // The limits matter because resize would fill up a longer list with empty ids: a count of 10
    // among 4 players gives all 4, and a negative one gives none.
    players.resize(static_cast<std::size_t>(std::clamp(count, 0.0f, static_cast<float>(players.size()))));
    return players;
}

// Without a team it lists everyone in the room.
std::vector<Mid> ListPlayers(const MultiPlayManager& room, const TeamToken* team = nullptr) {
    std::vector<Mid> players;
    for (const Handle<MultiPlayPipoController>& player : room.PlayerPipos()) {
        if (!team || player->Team() == team->Team) players.push_back(player->GetMid());
    }
    return players;
}

}

int PlayRuleRun::Evaluate(const INumberTypeToken& number) const {
    if (const auto* raw = As<RawNumberToken>(number)) return raw->Value;
    if (const auto* constant = As<ConstNumberToken>(number)) return GetConstant<PlayConstantNumber>(*constant).Number;
    if (const auto* score = As<NumberFromGlobalScoreToken>(number)) {
        return Globals().GetScore(Need(score->GlobalScoreToken).GlobalScoreKey);
    }
    if (const auto* score = As<NumberFromPlayerScoreToken>(number)) {
        // The token names a role, such as the player who caused the trigger, and the context tells
        // who that is in this run.
        const Mid& player = _context->Get<Mid>(Need(score->PlayerInContextToken).GetContextId());
        return Players().GetPlayerScore(player, Need(score->PlayerScoreToken).ScoreKey);
    }
    if (const auto* random = As<RandomSelectNumberToken>(number)) return RandomNumber(*random);
    if (const auto* offered = As<NumberInContextToken>(number)) return _context->Get<int>(offered->GetContextId());
    throw ArgumentOutOfRangeException("numberTypeToken");
}

bool PlayRuleRun::Evaluate(int number, const ComparisonOperatorToken& comparison) const {
    // The given number is on the left and the operand on the right. The operand is evaluated with
    // each call, so a random one may differ between two comparisons.
    return PlayConditionOperatorUtils::Evaluate(comparison.Operator, number, Evaluate(Need(comparison.Operand)));
}

std::vector<Mid> PlayRuleRun::IterateTargetMid(const IPlayerTypeToken& players) const {
    if (As<AllPlayersToken>(players)) return ListPlayers(Room());
    if (const auto* team = As<AllPlayersInTeamToken>(players)) return ListPlayers(Room(), &Need(team->Team));
    // Always exactly one player, or an exception if the context does not offer one. Unlike the
    // others, it does not go through the room's list.
    if (const auto* one = As<PlayerInContextToken>(players)) return {_context->Get<Mid>(one->GetContextId())};
    if (const auto* some = As<RandomSelectPlayerToken>(players)) {
        return PickPlayers(ListPlayers(Room()), some->Type, some->Value);
    }
    if (const auto* some = As<RandomSelectPlayerInTeamToken>(players)) {
        return PickPlayers(ListPlayers(Room(), &Need(some->Team)), some->Type, some->Value);
    }
    throw ArgumentOutOfRangeException("IPlayerTypeToken");
}

StockInstance* PlayRuleRun::TryEvaluate(const IStockInstanceTypeToken& instance) const {
    // A stock stands for all things made from it, so one of them is picked at random. Without a
    // stock id there is none.
    const auto anyOf = [this](const IPlayConstantStock& stock) {
        return stock.StockId ? Things().TryGetRandomStockInstance(*stock.StockId) : nullptr;
    };
    // None is chosen any more once its author has deleted it.
    const auto theOne = [this](const IPlayConstantInstance& constant) {
        // The key is looked up in the current scene only, even if the rule belongs to another one.
        return constant.InstanceKey ? Things().TryGetStockInstance(Things().CurrentSceneIndex, *constant.InstanceKey)
                                    : nullptr;
    };
    if (const auto* offered = As<IContextToken>(instance)) {
        // The Handle may be empty, which is tested before the thing is asked for its scene and
        // key.
        StockInstance* thing = _context->Get<Handle<StockInstance>>(offered->GetContextId()).Get();
        // It may be on its way out.
        return thing && Things().Exists(thing->SceneIndex(), thing->PlayInstanceKey()) ? thing : nullptr;
    }
    if (const auto* area = As<InstanceFromConstAreaStockToken>(instance)) {
        return anyOf(GetConstant<PlayConstantAreaStock>(Need(area->ConstAreaStockToken)));
    }
    if (const auto* prop = As<InstanceFromConstPropStockToken>(instance)) {
        return anyOf(GetConstant<PlayConstantPropStock>(Need(prop->ConstPropStockToken)));
    }
    if (const auto* area = As<InstanceFromConstAreaStockInstanceToken>(instance)) {
        return theOne(GetConstant<PlayConstantAreaStockInstance>(Need(area->ConstAreaStockInstanceToken)));
    }
    if (const auto* prop = As<InstanceFromConstPropStockInstanceToken>(instance)) {
        return theOne(GetConstant<PlayConstantPropStockInstance>(Need(prop->ConstPropStockInstanceToken)));
    }
    throw ArgumentOutOfRangeException("instanceTypeToken");
}

Task<> PlayRuleRun::InvokeAllAsync(const ContextObjectId& id, PlayRuleContext::Value value) const {
    // The current context becomes the parent and is left unchanged, so a loop can call this once
    // for each value without one round seeing the value of another.
    return _executor.InvokeAllAsync(
        std::make_shared<PlayRuleContext>(_context, PlayRuleContext::Entries{{id, std::move(value)}}));
}

void PlayRuleRun::Say(CommunicationType type, std::string text) const {
    auto message = std::make_shared<CommunicationMessage>();
    message->Type = type;
    message->Message = std::move(text);
    // The language is the one set on this machine, not that of each reader.
    message->Language = GetISOCode(LanguageProvider::Get(), Hyphen::With);
    Scope().Services.Tell(std::move(message));
}

}
