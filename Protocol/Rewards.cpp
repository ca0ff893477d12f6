/*
 * Turns the server's item update message into a flat list of rewards. Parse hands one vector
 * through the helpers and each of them appends to it, so the order of the calls is the order of
 * the result. Nothing is merged or sorted on the way: the same key from two lists gives two
 * entries.
 */
#include "Protocol/Rewards.h"

#include "Protocol/Conversions.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;

namespace {

using Rewards = std::vector<RewardPair>;

// Amounts below 1 leave no entry, so callers can pass the zeros of unchanged items without a
// check.
void AddAcquired(const ItemKey& key, std::int64_t amount, Rewards& rewards) {
    if (amount >= 1) rewards.emplace_back(key, static_cast<int>(amount));
}

void AddCurrencies(const ProtoItemUpdateResult& result, Rewards& rewards) {
    for (const auto& update : result.currencyupdateresult()) {
        // Currencies of a newer server may be listed although nothing came in.
        if (update.updateresult().acquireamount() < 1) continue;
        // The check above has to come before this conversion, which throws for an unknown currency
        // and would lose the whole answer.
        const CurrencyType currency = ToCurrencyType(update.currencytype());
        AddAcquired(CurrencyTypeParser::ToRepresentativeItemCurrencyType(currency),
                    update.updateresult().acquireamount(), rewards);
    }
    for (const auto& update : result.timecurrencyupdateresults()) {
        AddAcquired(static_cast<TimeCurrencyType>(update.timecurrencytype()), update.acquireamount(), rewards);
    }
}

void AddInventories(const ProtoItemUpdateResult& result, Rewards& rewards) {
    const auto add = [&](ItemType type, const auto& updates) {
        for (const auto& update : updates) AddAcquired({type, update.itemkey()}, update.acquireamount(), rewards);
    };
    // Both block lists become the same item type, mannequin blocks first.
    add(ItemType::Functional, result.functionalitemupdateresults());
    add(ItemType::Block, result.mannequinblockitemupdateresults());
    add(ItemType::Block, result.specialblockitemupdateresults());
    add(ItemType::Costume, result.costumeitemupdateresults());
    add(ItemType::Badge, result.badgeitemupdateresults());
    add(ItemType::ProfileCardBackground, result.mypoprofilebgitemupdateresults());
}

}

RewardGroup Parse(const ProtoItemUpdateResult& result) {
    Rewards rewards;
    AddCurrencies(result, rewards);
    AddInventories(result, rewards);
    for (const int key : result.unlockedblockkeylist()) rewards.push_back(RewardPair::One(BlockKey(key)));
    // The gain is the difference of two totals. It does not pass through AddAcquired, so a message
    // that is present with a gain of 0 still gives an entry.
    if (result.has_veskmasterexpupdateresult()) {
        const auto& exp = result.veskmasterexpupdateresult();
        rewards.push_back(VeskMasterExp(exp.afteraccumulatedexp() - exp.beforeaccumulatedexp()));
    }
    for (const auto& pipo : result.perkpipoaddresults())
        rewards.push_back(RewardPair::One(PerkKey(pipo.perkpipokey())));
    return RewardGroup(std::move(rewards));
}

}
