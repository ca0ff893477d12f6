#pragma once

#include "Base/Records/RewardItems.h"
#include "Entities/ItemUpdateResult.pb.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// Changes what a player owns, and tells the client what has changed.
class Belongings {
public:
    explicit Belongings(Caller& caller);
    // For players who are just being made. They receive no blueprints.
    Belongings(Saves::Player& player, const GameRules& rules) : _player(player), _rules(rules) {}

    // Throws a Refusal when the player does not have so much.
    void Pay(const RewardItems& price, int times = 1);
    void Receive(const RewardItems& reward, int times = 1);
    void Receive(ItemCurrencyType currency, int amount);

    enum class Part { Free, Paid };
    // A negative amount is paid, from the bought part first.
    void Change(Protocol::ProtoCurrencyType currency, std::int64_t amount, Part part = Part::Free);
    // Blocks that come back while somebody builds were counted when he got them.
    enum class Source { Elsewhere, OwnBuilding };
    void Change(Protocol::ProtoInventoryKind inventory, int itemKey, int amount, Source source = Source::Elsewhere);
    int CountOf(Protocol::ProtoInventoryKind inventory, int itemKey) const;

    // For multiplayer maps.
    void ChangeTokens(int amount);

    void Unlock(BlockKey block);
    bool IsUnlocked(BlockKey block) const;
    // A Pipo that the player has already rises by a level, and pays once it can rise no more.
    void Add(PerkKey pipo);

    // Of the master level.
    void AddExp(std::int64_t exp);

    // All changes since the beginning.
    const Protocol::ProtoItemUpdateResult& Changes() const { return _changes; }
    // That of one currency, with the balance before and after even when nothing changed.
    Protocol::ProtoCurrencyUpdateResult ChangeOf(Protocol::ProtoCurrencyType currency) const;

private:
    void ChangeItems(const RewardItems& items, int times);
    void CountForEvents(PlayEventType gained, PlayEventType spent, std::int64_t amount, const std::string& what);
    void CountForEvents(Protocol::ProtoInventoryKind inventory, int itemKey, int amount);
    void CountForSeason(Protocol::ProtoInventoryKind inventory, int itemKey, int amount, Source source);
    void RecoverTokens(Protocol::ProtoTimeCurrencyInfo& tokens) const;
    void Welcome(PerkKey pipo);
    void Add(const BlueprintReward& blueprint);
    void AddBlocks(const StructureModel& structure);

    Saves::Player& _player;
    const GameRules& _rules;
    Caller* _caller = nullptr;
    Protocol::ProtoItemUpdateResult _changes;
};

}
