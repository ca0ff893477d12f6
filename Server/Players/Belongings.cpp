/*
 * Books what a player gains and spends, in the player's record and in _changes at once. Pay and
 * Receive break a list of items down into the methods for single things, which check the balance,
 * write the record and note the result. Where there is a caller, gains and spending also count for
 * events and seasons. One object is meant to gather the changes of one request: currencies and
 * experience keep the balance from before their first change and the one after their last. Nothing
 * is saved to a store here.
 */
#include "Server/Players/Belongings.h"

#include <algorithm>

#include "Base/Records/RegenCurrencyState.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/EventCounts.h"
#include "Server/Players/SeasonCounts.h"
#include "Server/Players/Structures.h"
#include "Server/Players/VillageBuffs.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr const char* notEnough = "SVR_ERROR_51202_NOT_ENOUGH_ITEM";
constexpr const char* notEnoughTokens = "SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY";
constexpr int blocksInShard = 1024;
constexpr char lockedBlock = 'x', unlockedBlock = 'o';

// Free and bought crystals share one currency here; PartOf keeps them apart. Types not named,
// bought block pieces among them, fall to BlockPiece.
ProtoCurrencyType TypeOf(ItemCurrencyType type) {
    switch (type) {
        case ItemCurrencyType::GreenEssence: return ProtoCurrencyType::GreenEssence;
        case ItemCurrencyType::FreeCrystal:
        case ItemCurrencyType::PaidCrystal:
        case ItemCurrencyType::Crystal: return ProtoCurrencyType::Crystal;
        case ItemCurrencyType::TourToken: return ProtoCurrencyType::TourToken;
        case ItemCurrencyType::BlockMileage: return ProtoCurrencyType::BlockMileage;
        case ItemCurrencyType::CostumeMileage: return ProtoCurrencyType::CostumeMileage;
        default: return ProtoCurrencyType::BlockPiece;
    }
}

Belongings::Part PartOf(ItemCurrencyType type) {
    const bool isBought = type == ItemCurrencyType::PaidCrystal || type == ItemCurrencyType::PaidBlockPiece;
    return isBought ? Belongings::Part::Paid : Belongings::Part::Free;
}

// The client gets a separate list for each kind. Kinds without a list of their own go to the
// normal items, so a new kind that needs one has to be added here.
auto& ChangesOf(ProtoItemUpdateResult& changes, ProtoInventoryKind kind) {
    switch (kind) {
        case FUNCTIONAL: return *changes.mutable_functionalitemupdateresults();
        case SPECIAL_BLOCK: return *changes.mutable_specialblockitemupdateresults();
        case MANNEQUIN_BLOCK: return *changes.mutable_mannequinblockitemupdateresults();
        case COSTUME: return *changes.mutable_costumeitemupdateresults();
        case ACHIEVEMENT_BADGE: return *changes.mutable_badgeitemupdateresults();
        case MYPO_PROFILE_BACKGROUND: return *changes.mutable_mypoprofilebgitemupdateresults();
        default: return *changes.mutable_normalitemupdateresults();
    }
}

// The entry that matches, or a new one.
template <class List, class Match>
auto& FindOrAdd(List& list, Match matches) {
    const auto found = std::ranges::find_if(list, matches);
    return found == list.end() ? *list.Add() : *found;
}

// Never fails: a currency the player has not had yet gets an entry with zero amounts. The type is
// set each time because a new entry does not have it.
ProtoCurrencyInfo& CurrencyOf(Saves::Player& player, ProtoCurrencyType type) {
    auto& currency = FindOrAdd(*player.mutable_world()->mutable_currencyinfos(),
                               [&](const auto& entry) { return entry.currencytype() == type; });
    currency.set_currencytype(type);
    return currency;
}

// Looks up in two stages, first the inventory of the kind, then the slot of the item, and adds
// either when it is not there. Even a change that is refused afterwards can thus leave an empty
// slot.
ProtoItemInventoryInfo& SlotOf(Saves::Player& player, ProtoInventoryKind kind, int itemKey) {
    auto& inventory = FindOrAdd(*player.mutable_inventory()->mutable_inventories(),
                                [&](const auto& entry) { return entry.kind() == kind; });
    inventory.set_kind(kind);
    auto& slot =
        FindOrAdd(*inventory.mutable_slotitems(), [&](const auto& entry) { return entry.itemkey() == itemKey; });
    slot.set_itemkey(itemKey);
    return slot;
}

// Flags lie in shards of 1024 characters, one for each block. Block 2050 is in shard 2 at place 2,
// as 2 * 1024 + 2 = 2050.
void SetUnlocked(Saves::Player& player, int block) {
    auto& shard = FindOrAdd(*player.mutable_unlockedblocks(),
                            [&](const auto& entry) { return entry.shardkey() == block / blocksInShard; });
    shard.set_shardkey(block / blocksInShard);
    std::string& flags = *shard.mutable_flags();
    // Fills a new or short string with locked flags; those already there keep their value.
    flags.resize(blocksInShard, lockedBlock);
    flags[static_cast<std::size_t>(block % blocksInShard)] = unlockedBlock;
}

// Gains and spending add up separately, both as positive numbers: after -3 and +5 the change shows
// 3 consumed and 5 acquired, not 2.
void Count(std::int64_t amount, auto& change) {
    if (amount < 0) {
        change.set_consumeamount(static_cast<int>(change.consumeamount() - amount));
    } else {
        change.set_acquireamount(static_cast<int>(change.acquireamount() + amount));
    }
}

}

Belongings::Belongings(Caller& caller) : Belongings(caller.Player, caller.Rules) { _caller = &caller; }

// Items are taken one after the other. A Refusal for a later one leaves the earlier ones taken, in
// the record and in the changes, as nothing is undone here.
void Belongings::Pay(const RewardItems& price, int times) { ChangeItems(price, -times); }

void Belongings::Receive(const RewardItems& reward, int times) {
    ChangeItems(reward, times);
    // Only the countable things went through ChangeItems. The rest has no counterpart in Pay,
    // which passes over it.
    for (const BlockKey block : reward.NormalBlocks()) Unlock(block);
    for (const PerkKey pipo : reward.Pipos()) Add(pipo);
    for (const BlueprintReward& blueprint : reward.Blueprints()) {
        // Each copy becomes an item of its own in the bag: an amount of 2 received 3 times gives 6
        // items.
        for (int i = 0; i < blueprint.Amount * times; ++i) Add(blueprint);
    }
    // Widened to 64 bits before the multiplication, so that large rewards do not overflow an int.
    if (reward.VeskMasterExp().GetValue() > 0) AddExp(std::int64_t{reward.VeskMasterExp().GetValue()} * times);
}

void Belongings::Receive(ItemCurrencyType currency, int amount) { Change(TypeOf(currency), amount, PartOf(currency)); }

// Serves both directions: times is negative for a price and positive for a reward, and the methods
// called tell gain from spending by the sign.
void Belongings::ChangeItems(const RewardItems& items, int times) {
    for (const auto& [type, amount] : items.CurrencyItems())
        Change(TypeOf(type), std::int64_t{amount} * times, PartOf(type));
    // The type is not looked at, since ChangeTokens knows a single kind of time currency.
    for (const auto& [type, amount] : items.TimeCurrencyItems()) ChangeTokens(amount * times);
    for (const ItemKeyAndAmount& item : items.FunctionalItems()) {
        const auto [key, amount] = item.ToFunctional();
        Change(FUNCTIONAL, key.GetValue(), amount * times);
    }
    for (const ItemKeyAndAmount& item : items.CostumeItems()) {
        const auto [key, amount] = item.ToCostume();
        Change(COSTUME, key.GetValue(), amount * times);
    }
    for (const auto& [key, amount] : items.SpecialBlocks()) Change(SPECIAL_BLOCK, key.GetValue(), amount * times);
    for (const auto& [key, amount] : items.MannequinBlocks()) Change(MANNEQUIN_BLOCK, key.GetValue(), amount * times);
    // Badges and card backgrounds come without an amount, so each counts as one for each time.
    for (const auto& badge : items.Badges()) Change(ACHIEVEMENT_BADGE, badge.GetValue(), times);
    for (const auto& card : items.ProfileCardBackgrounds()) Change(MYPO_PROFILE_BACKGROUND, card.GetValue(), times);
}

void Belongings::CountForEvents(PlayEventType gained, PlayEventType spent, std::int64_t amount,
                                const std::string& what) {
    // Nothing counts for somebody who is just being made.
    if (_caller) EventCounts::Add(*_caller, amount < 0 ? spent : gained, static_cast<int>(std::abs(amount)), what);
}

// The empty event type in a call below is never used: the check before it fixes the sign of the
// amount, and the sign picks the other one. Costumes are counted without telling which one it was.
void Belongings::CountForEvents(ProtoInventoryKind kind, int itemKey, int amount) {
    using enum PlayEventType;
    const std::string item = std::to_string(itemKey);
    if (kind == FUNCTIONAL) CountForEvents(Event_GetFunctionalItem, Event_SpendFunctionalItem, amount, item);
    if (kind == SPECIAL_BLOCK && amount < 0) CountForEvents({}, Event_SpendSpecialBlockItem, amount, item);
    if (kind == COSTUME && amount > 0) CountForEvents(Event_PipoCostumeItemCount, {}, amount, {});
}

// Special blocks count as spent whatever their source, but as collected only from elsewhere.
// Otherwise, placing a block and taking it back would count as collecting it again.
void Belongings::CountForSeason(ProtoInventoryKind kind, int itemKey, int amount, Source source) {
    using enum PlayEventType;
    if (!_caller) return;
    const auto add = [&](PlayEventType deed) {
        SeasonCounts::Add(*_caller, deed, std::abs(amount), std::to_string(itemKey));
    };
    if (kind == COSTUME && amount > 0) add(Achievement_CollectCostumeKey);
    if (kind == SPECIAL_BLOCK && amount < 0) add(Achievement_SpendSpecialBlockKey);
    if (kind == SPECIAL_BLOCK && amount > 0 && source == Source::Elsewhere) add(Achievement_CollectSpecialBlockKey);
}

// Prices take the bought part first, as the game shows them.
void Belongings::Change(ProtoCurrencyType type, std::int64_t amount, Part part) {
    ProtoCurrencyInfo& currency = CurrencyOf(_player, type);
    // A price in bought currency can use the bought part alone, any other price both parts. With
    // 30 free and 50 bought, 60 can be paid as Free but not as Paid.
    const std::int64_t available = currency.paidamount() + (part == Part::Paid ? 0 : currency.freeamount());
    if (available + amount < 0) throw Refusal(notEnough);
    // Has to be asked before FindOrAdd, which adds the entry. The balance from before is noted
    // only once, so that later changes of the same currency do not overwrite it.
    const bool isNew =
        std::ranges::find(_changes.currencyupdateresult(), type, &ProtoCurrencyUpdatePair::currencytype) ==
        _changes.currencyupdateresult().end();
    auto& pair = FindOrAdd(*_changes.mutable_currencyupdateresult(),
                           [&](const auto& entry) { return entry.currencytype() == type; });
    pair.set_currencytype(type);
    ProtoCurrencyUpdateResult& change = *pair.mutable_updateresult();
    if (isNew) {
        change.set_beforefreeamount(currency.freeamount());
        change.set_beforepaidamount(currency.paidamount());
    }
    const bool isBought = part == Part::Paid || amount < 0;
    // Paying 60 from 50 bought and 30 free takes max(-60, -50) = -50 from the bought part, and the
    // other 10 from the free one, leaving 0 and 20. A gain goes wholly to the part it was given
    // for.
    const std::int64_t toPaid = isBought ? std::max(amount, -currency.paidamount()) : 0;
    currency.set_paidamount(currency.paidamount() + toPaid);
    currency.set_freeamount(currency.freeamount() + amount - toPaid);
    // The total is stored as well, so it has to follow each change of the two parts.
    currency.set_totalamount(currency.freeamount() + currency.paidamount());
    change.set_afterfreeamount(currency.freeamount());
    change.set_afterpaidamount(currency.paidamount());
    Count(amount, change);
    CountForEvents(PlayEventType::Event_GetCurrencyItem, PlayEventType::Event_SpendCurrencyItem, amount,
                   ProtoCurrencyType_Name(type));
}

ProtoCurrencyUpdateResult Belongings::ChangeOf(ProtoCurrencyType type) const {
    for (const auto& pair : _changes.currencyupdateresult()) {
        if (pair.currencytype() == type) return pair.updateresult();
    }
    // Reached when this object has not touched the currency. Before and after are then the same,
    // and zero for a currency the player never had.
    const ProtoCurrencyInfo& currency = CurrencyOf(_player, type);
    ProtoCurrencyUpdateResult unchanged;
    unchanged.set_beforefreeamount(currency.freeamount());
    unchanged.set_afterfreeamount(currency.freeamount());
    unchanged.set_beforepaidamount(currency.paidamount());
    unchanged.set_afterpaidamount(currency.paidamount());
    return unchanged;
}

// Shared by all kinds of items. A slot that falls to 0 stays in the inventory, and a block that is
// used up stays unlocked.
void Belongings::Change(ProtoInventoryKind kind, int itemKey, int amount, Source source) {
    ProtoItemInventoryInfo& slot = SlotOf(_player, kind, itemKey);
    if (slot.amount() + amount < 0) throw Refusal(notEnough);
    slot.set_amount(slot.amount() + amount);
    // Set once, with the first badge of a kind; further ones keep the earlier time. Without a
    // caller there is no clock to take it from.
    if (kind == ACHIEVEMENT_BADGE && _caller && !slot.has_createtime()) slot.set_createtime(_caller->Now.GetValue());
    // The client does the same without being told.
    const bool isBlock = kind == SPECIAL_BLOCK || kind == MANNEQUIN_BLOCK;
    if (isBlock && slot.amount() > 0) SetUnlocked(_player, itemKey);
    // Several changes of one item share an entry, whose final amount is that of the last change.
    auto& change = FindOrAdd(ChangesOf(_changes, kind), [&](const auto& entry) { return entry.itemkey() == itemKey; });
    change.set_itemkey(itemKey);
    change.set_finalamount(slot.amount());
    // The client would count what comes back once more.
    if (amount < 0 || source == Source::Elsewhere) Count(amount, change);
    CountForEvents(kind, itemKey, amount);
    CountForSeason(kind, itemKey, amount, source);
}

int Belongings::CountOf(ProtoInventoryKind kind, int itemKey) const {
    for (const auto& inventory : _player.inventory().inventories()) {
        for (const auto& slot : inventory.slotitems()) {
            if (inventory.kind() == kind && slot.itemkey() == itemKey) return slot.amount();
        }
    }
    return 0;
}

// Those that have come back since the last time count first.
void Belongings::RecoverTokens(ProtoTimeCurrencyInfo& tokens) const {
    const auto& currency = _rules.Get<Data::TimeCurrencyTable>()[TimeCurrencyType::MultiPlayToken];
    // The table gives the period in minutes, the state wants seconds.
    RegenCurrencyState state{UtcTime(tokens.lastupdatetimemillisec()), Seconds(currency.Recharge.PeriodMinutes * 60),
                             static_cast<int>(tokens.amount()), currency.MaxCount};
    // Needs the time of the caller, so ChangeTokens comes here only when there is one.
    state.Update(_caller->Now);
    tokens.set_amount(state.Remain);
    // A full purse begins to wait when something is taken out.
    const bool isFull = state.Remain >= state.Max;
    // Below the limit the time is taken from the state and not from now, or each change would
    // begin the wait for the next token anew.
    tokens.set_lastupdatetimemillisec((isFull ? _caller->Now : state.LastUpdateTime).GetValue());
}

void Belongings::ChangeTokens(int amount) {
    // The first entry has to be in the record already; unlike currencies, it is not added on
    // demand.
    ProtoTimeCurrencyInfo& tokens = *_player.mutable_world()->mutable_timecurrencyinfos(0);
    if (_caller) RecoverTokens(tokens);
    // Checked after the recovery, so that tokens which came back meanwhile can be spent at once.
    // There is no check against the maximum: a gift may lift the amount above it.
    if (tokens.amount() + amount < 0) throw Refusal(notEnoughTokens);
    tokens.set_amount(tokens.amount() + amount);
    // Each call adds a result of its own, where currencies and items merge theirs.
    ProtoTimeCurrencyUpdateResult& change = *_changes.add_timecurrencyupdateresults();
    change.set_finalamount(tokens.amount());
    change.set_lastupdatetimemillisec(tokens.lastupdatetimemillisec());
    Count(amount, change);
    CountForEvents(PlayEventType::Event_GetTimeCurrency, PlayEventType::Event_SpendTimeCurrency, amount,
                   EnumName(TimeCurrencyType::MultiPlayToken));
}

void Belongings::Unlock(BlockKey block) {
    SetUnlocked(_player, block.GetValue());
    _changes.add_unlockedblockkeylist(block.GetValue());
}

// Splits the key as SetUnlocked does. A block whose shard is not there, or whose flags end before
// its place, is locked.
bool Belongings::IsUnlocked(BlockKey block) const {
    const auto [shardKey, place] = std::div(block.GetValue(), blocksInShard);
    const auto& shards = _player.unlockedblocks();
    const auto shard = std::ranges::find(shards, shardKey, &ProtoBlockUnlockInfo::shardkey);
    return shard != shards.end() && place < std::ssize(shard->flags()) &&
           shard->flags()[static_cast<std::size_t>(place)] == unlockedBlock;
}

// A Pipo the player does not have counts as level 0, so getting it and raising it are the same
// step.
void Belongings::Add(PerkKey key) {
    const auto& detail = _rules.Get<Data::PerkPipoDetailTable>()[key];
    auto& pipo = FindOrAdd(*_player.mutable_pipos()->mutable_perkpipolist(),
                           [&](const auto& entry) { return entry.perkpipokey() == key.GetValue(); });
    ProtoPerkPipoAddResult& change = *_changes.add_perkpipoaddresults();
    change.set_perkpipokey(key.GetValue());
    change.set_beforepipolevel(pipo.pipolevel());
    pipo.set_perkpipokey(key.GetValue());
    // The number of mastery points is the highest level. With 5 of them, level 4 rises to 5, and
    // level 5 stays and brings the reward instead.
    const bool isGrown = pipo.pipolevel() >= std::ssize(detail.MasteryPoint);
    if (!isGrown) pipo.set_pipolevel(pipo.pipolevel() + 1);
    change.set_afterpipolevel(pipo.pipolevel());
    // Through ChangeItems rather than Receive, so this reward cannot bring another Pipo and lead
    // back here.
    if (isGrown) ChangeItems(detail.MaxLevelRewardItems, 1);
    // Comes after the level is set, so that the buffs are renewed with the new Pipo in the record.
    if (change.beforepipolevel() == 0) Welcome(key);
}

// New Pipos have a first reward, which the player takes later. Some complete the team of a building.
void Belongings::Welcome(PerkKey pipo) {
    _player.add_newpipos(pipo.GetValue());
    for (const ProtoVillageBuff& buff : VillageBuffs::Renew(_player, _rules)) {
        *_changes.add_villagebuffupdateresults() = buff;
    }
}

void Belongings::Add(const BlueprintReward& blueprint) {
    // A preset needs the caller's store and clock, and the item the caller's bag, so this stops
    // before anything is changed.
    if (!_caller) throw InvalidOperationException("Only players who are there already receive blueprints.");
    const Saves::Blueprint preset = Blueprints::Preset(*_caller, blueprint.Key);
    ProtoBlueprintItemAddResult& change = *_changes.add_blueprintitemaddresults();
    change.set_blueprintitemguid(Blueprints::AddItem(*_caller, preset).itemguidbytes());
    *change.mutable_simpleblueprintinfo() = preset.info().simpleblueprintinfo();
    change.set_blueprintpresetkey(blueprint.Key.Text());
    if (blueprint.IsWithBlocks) AddBlocks(Structures::Of(preset.info().simpleblueprintinfo().blueprint()));
}

// Told one by one, so that the client does not have to count them in the blueprint.
void Belongings::AddBlocks(const StructureModel& structure) {
    for (const auto& [block, amount] : structure.GetBlockKeyAndAmounts()) {
        // Special blocks are used up and need amounts; others can be placed without limit once
        // unlocked, so their amount does not matter, and those unlocked already are not told
        // again.
        if (_rules.Get<Data::BlockDetailTable>()[block].IsSpecialBlock()) {
            Change(SPECIAL_BLOCK, block.GetValue(), amount);
        } else if (!IsUnlocked(block)) {
            Unlock(block);
        }
    }
}

void Belongings::AddExp(std::int64_t exp) {
    ProtoEnterWorld2Res& world = *_player.mutable_world();
    ProtoVeskMasterExpUpdateResult& change = *_changes.mutable_veskmasterexpupdateresult();
    // No experience after a change means that none was noted yet. Only then is the state from
    // before taken, so that several gains show as one rise.
    if (change.afteraccumulatedexp() == 0) {
        change.set_beforelevel(world.simpleuserinfo().veskmasterlevel());
        change.set_beforeaccumulatedexp(world.veskmasteraccumulatedexp());
    }
    world.set_veskmasteraccumulatedexp(world.veskmasteraccumulatedexp() + exp);
    const VeskMasterExp all(world.veskmasteraccumulatedexp());
    // Worked out from the whole sum and not step by step, so one large gain can bring several
    // levels.
    const Level level = _rules.Get<Data::VeskMasterLevelTable>().GetLevelFromExp(all);
    world.mutable_simpleuserinfo()->set_veskmasterlevel(level.GetValue());
    change.set_afterlevel(level.GetValue());
    change.set_afteraccumulatedexp(world.veskmasteraccumulatedexp());
}

}
