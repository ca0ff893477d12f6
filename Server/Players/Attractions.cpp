/*
 * Keeps the player's named attractions, the special blocks they still lack and the blueprints made
 * from them. Register makes the entry that carries the mark for missing blocks, so it has to run
 * before RememberMissing for the mark to be set. Open reads that mark to choose which blocks pay,
 * and ForgetMissing clears it and mails the gifts left over.
 */
#include "Server/Players/Attractions.h"

#include <algorithm>
#include <map>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Records/Json.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Letters.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server::Attractions {

using namespace Protocol;

namespace {

ProtoAttractionInfo* FindIn(Saves::Player& player, const std::string& segment) {
    auto& attractions = *player.mutable_attractions();
    const auto found = std::ranges::find(attractions, segment, &ProtoAttractionInfo::segmentguidbytes);
    return found == attractions.end() ? nullptr : &*found;
}

// Those that came when their places were taken already.
bool SendLeftGifts(Caller& caller, const Saves::MissingBlocks& missing) {
    std::map<std::string, std::vector<std::vector<int>>> rewards;
    for (const auto& kind : missing.kinds()) {
        // Kinds without gifts are skipped, so that a record with none of them left over leads to
        // no mail at all.
        if (kind.giftblockcount() < 1) continue;
        // Each entry is a pair of key and amount: 3 gifts of block 7 become 7, 3 in the list.
        rewards["SpecialBlock"].push_back({kind.specialblockkey(), kind.giftblockcount()});
    }
    if (rewards.empty()) return false;
    SendMail(caller.Player, "Gifts", Json::Write(rewards), caller.Now);
    return true;
}

}

ProtoAttractionInfo* Find(Caller& caller, const std::string& segment) { return FindIn(caller.Player, segment); }

GreenEssence EssenceOf(const GameRules& rules, const StructureModel& structure) {
    return rules.Get<Data::GeneralSettings>().BlockPiece.ExchangeBlockPieceToGreenEssence(
        Structures::WorthOf(rules, structure));
}

// Essence is booked even when it is zero, which still puts its balance into the changes.
// Experience is booked only above zero.
void RewardFor(const GameRules& rules, const StructureModel& structure, Belongings& belongings) {
    belongings.Change(ProtoCurrencyType::GreenEssence, EssenceOf(rules, structure).GetValue());
    const auto exp = rules.Get<Data::GeneralSettings>().BlockPiece.ExchangeBlockPieceToVeskMasterExp(
        Structures::WorthOf(rules, structure));
    if (exp.GetValue() > 0) belongings.AddExp(exp.GetValue());
}

void Open(Caller& caller, ProtoSegment& segment, Belongings& belongings) {
    segment.set_state(Running);
    segment.set_level(1);
    segment.set_buildcompletetimemillisec(caller.Now.GetValue());
    const StructureModel structure = Structures::Of(segment);
    const bool isIncomplete = IsIncomplete(caller, segment.segmentguidbytes());
    RewardFor(caller.Rules, isIncomplete ? Structures::OtherBlocksOf(caller.Rules, structure) : structure, belongings);
    Deeds::Count(caller, PlayEventType::BuildAttraction);
}

bool IsIncomplete(Caller& caller, const std::string& segment) {
    const ProtoAttractionInfo* attraction = Find(caller, segment);
    // An attraction without an entry counts as complete, so Open pays for all its blocks.
    return attraction && attraction->hasanyalterblock();
}

// Counts the replacements by the block they stand for: two for block 7 and one for block 9 give
// the kinds 7 with 2 and 9 with 1. Each call adds a record, and ForgetMissing erases only the
// first one of a segment, so call this once until it is forgotten.
void RememberMissing(Saves::Player& player, const GameRules& rules, const ProtoSegment& segment) {
    const Data::ReplacementBlockTable replacements(rules.Get<Data::BlockDetailTable>());
    std::map<int, int> missing;
    for (const BlockNode& block : Structures::Of(segment)) {
        if (!replacements.IsReplacementBlock(block.BlockKey)) continue;
        ++missing[replacements.GetOriginalBlockKey(block.BlockKey).GetValue()];
    }
    if (missing.empty()) return;
    Saves::MissingBlocks& blocks = *player.add_missingblocks();
    blocks.set_segmentguid(segment.segmentguidbytes());
    for (const auto& [key, count] : missing) {
        ProtoAttractionAlterBlockInfo& kind = *blocks.add_kinds();
        kind.set_specialblockkey(key);
        kind.set_initialalterblockcount(count);
    }
    if (ProtoAttractionInfo* attraction = FindIn(player, segment.segmentguidbytes()))
        attraction->set_hasanyalterblock(true);
}

// The answer tells whether mail was sent, not whether a record was there. It is false as well when
// a record went without gifts.
bool ForgetMissing(Caller& caller, const std::string& segment) {
    auto& all = *caller.Player.mutable_missingblocks();
    const auto missing = std::ranges::find(all, segment, &Saves::MissingBlocks::segmentguid);
    if (missing == all.end()) return false;
    // The gifts are read before the record is erased, since missing points to nothing usable
    // afterwards.
    const bool isMailSent = SendLeftGifts(caller, *missing);
    all.erase(missing);
    if (ProtoAttractionInfo* attraction = Find(caller, segment)) attraction->set_hasanyalterblock(false);
    return isMailSent;
}

// Called again for the same segment, this renames the entry instead of adding a second one.
std::unique_ptr<Saves::Blueprint> Register(Caller& caller, const ProtoSegment& segment, const std::string& name,
                                           const ProtoBlueprint& steps) {
    ProtoAttractionInfo* known = Find(caller, segment.segmentguidbytes());
    ProtoAttractionInfo& attraction = known ? *known : *caller.Player.add_attractions();
    // An entry that exists keeps its first maker, who is compared with the caller below: nobody
    // publishes a blueprint of an attraction that began with somebody else.
    if (!known) attraction.set_originmakermid(caller.Mid);
    attraction.set_segmentguidbytes(segment.segmentguidbytes());
    attraction.set_attractionname(name);
    attraction.set_lastblockbytesupdatemillisec(caller.Now.GetValue());

    // Only blueprints on sale take up room; hidden ones do not count.
    const int published =
        static_cast<int>(std::ranges::count_if(caller.Players.BlueprintsOf(caller.Mid), Blueprints::IsOnSale));
    const bool hasRoom = !caller.Rules.Get<Data::BlueprintSettings>().IsMax(published);
    if (attraction.originmakermid() != caller.Mid || !hasRoom || steps.steps().empty()) return nullptr;
    auto blueprint = std::make_unique<Saves::Blueprint>(
        Blueprints::Publish(caller.Players, {caller.Mid, name, segment.buildingkey(), steps}, caller.Now));
    // Reached only when a blueprint was published. On the early return above, an earlier link
    // stays as it was.
    attraction.set_linkedblueprintguidbytes(blueprint->info().simpleblueprintinfo().blueprintguidbytes());
    return blueprint;
}

ProtoBlueprintItem TakeBlueprint(Caller& caller, const std::string& itemGuid) {
    auto& items = *caller.Player.mutable_blueprintitems();
    const auto found = std::ranges::find(items, itemGuid, &ProtoBlueprintItem::itemguidbytes);
    if (found == items.end()) throw Refusal();
    // Copied before the erase, after which found no longer points to this item.
    ProtoBlueprintItem item = *found;
    items.erase(found);
    return item;
}

}
